/*
 * Shows sliders with one value or a pair, in several variants, with steps and upright. `Slider`
 * supplies the common range of 0 to 100 and lets `Live` keep the value, so the handles can really
 * be moved. What an example passes comes last and replaces those defaults.
 */
import type { PropsOf } from "#framework/view/components";
import { Example, Kit, Live } from "../kit";

/**
 * `start` fixes the shape of the value for good: a number for one handle, an array of two for a
 * range.
 */
function Slider({ start, ...props }: { start: number | number[] } & Partial<PropsOf<"SLIDER">>) {
  return (
    <Live start={start}>
      {(value, onChange) => (
        <Kit name="SLIDER" label="Stake" min={0} max={100} step={1} {...{ value, onChange }} {...props} />
      )}
    </Live>
  );
}

const wide = "width: 100%";
/**
 * Replaces the default step of 1. The range then splits into five parts, and the starting values
 * 20, 40 and 60 used with it fall on step marks.
 */
const steps = { showSteps: true, step: 20 };

export default function Sliders() {
  return (
    <>
      <Example title="value, range, disabled">
        <div style={wide}>
          <Slider start={40} />
          <Slider start={[20, 70]} minDistance={1} />
          <Slider start={40} disabled />
        </div>
      </Example>
      <Example title="blur, double_slider, double_slider_progress">
        <div style={wide}>
          <Slider start={40} variant="blur" />
          <Slider start={[20, 70]} variant="double_slider" />
          <Slider start={[20, 70]} variant="double_slider_progress" />
        </div>
      </Example>
      <Example title="steps">
        <div style={wide}>
          <Slider start={40} {...steps} />
          <Slider
            start={[20, 60]}
            {...steps}
            formatStepText={({ value }: { value: number }) => `${value} €`}
          />
        </div>
      </Example>
      <Example title="vertical">
        <Slider start={40} orientation="vertical" invert />
        <Slider start={[20, 60]} orientation="vertical" invert {...steps} />
      </Example>
    </>
  );
}
