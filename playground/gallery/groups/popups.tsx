/*
 * Shows popups opened by buttons, and tooltips on three sides of a panel. Each popup keeps its own
 * open flag and is drawn into the page's `.portals` element, outside the button's own box. The
 * tooltips are set by properties alone and need no state here.
 */
import { useRef, useState } from "preact/hooks";
import type { PropsOf } from "#framework/view/components";
import { Example, Kit, States } from "../kit";

/**
 * `props` is spread after the default target, so `target="screen"` replaces the button's element,
 * while the popups without a target keep it.
 */
function Popup({ label, ...props }: { label: string } & PropsOf<"PopupComponent">) {
  const [isOpen, setOpen] = useState(false);
  // Still empty on the first render. That does no harm, because the popup is drawn only after a
  // press, when the element is mounted.
  const target = useRef<HTMLDivElement>(null);
  const close = () => setOpen(false);
  return (
    <div ref={target}>
      <Kit name="SIMPLE_BUTTON" text={label} onTouchTap={() => setOpen(true)} />
      {isOpen && (
        <Kit name="PortalComponent" target={document.querySelector(".portals")}>
          <Kit name="PopupComponent" target={target.current} {...props}>
            <Kit name="Panel" onClickOutside={close} onTouchTap={close} style={{ padding: "16px" }}>
              Press here or outside to close
            </Kit>
          </Kit>
        </Kit>
      )}
    </div>
  );
}

export default function Popups() {
  return (
    <>
      <Example title="popup">
        <Popup label="Below" showArrow offsetY={8} />
        <Popup label="Above" place="top" showArrow offsetY={8} />
        <Popup label="On the screen" target="screen" place="center" />
      </Example>
      <States
        name="Panel"
        tooltip="The bonus is paid out as you play."
        tooltipOnClick
        useTooltipArrow
        className="button"
        children="Press for a tooltip"
        states={{
          "tooltip above": { tooltipPlace: "top" },
          "tooltip below": { tooltipPlace: "bottom" },
          "tooltip at the end": { tooltipPlace: "right" },
        }}
      />
    </>
  );
}
