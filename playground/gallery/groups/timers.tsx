/*
 * Shows timers at fixed points, in their colours, and running through warning intervals. The ones
 * for progress and colour are paused, with a full time of 100, so `timeLeft` reads as a
 * percentage. The others run down from a minute or just under.
 */
import { Example, Kit } from "../kit";

const MINUTE = 60_000;
/**
 * Both limits lie below `MINUTE`, so a full run passes through each of them.
 */
const intervals = { warning_1: 40_000, warning_2: 20_000 };
/**
 * Cuts minutes and seconds out of the ISO text: 54 gives "00:54". Hours are lost, so 3600 would
 * show as "00:00".
 */
const clock = ({ seconds }: { seconds: number }) => new Date(seconds * 1000).toISOString().slice(14, 19);

export default function Timers() {
  return (
    <>
      <Example title="progress">
        {[0, 40, 100].map((timeLeft) => (
          <div key={timeLeft} style="width: 100%">
            <Kit name="TIMER_CONTAINER" fullTime={100} timeLeft={timeLeft} paused />
          </div>
        ))}
      </Example>
      <Example title="bar through its intervals">
        <div style="width: 100%">
          <Kit name="TIMER_CONTAINER" fullTime={MINUTE} timeLeft={MINUTE} intervals={intervals} />
        </div>
      </Example>
      <Example title="colours">
        {["dark", "red", "yellow", "outline", "blue"].map((color) => (
          <div key={color} style="width: 100%">
            <Kit name="TIMER" color={color} fullTime={100} timeLeft={60} paused />
          </div>
        ))}
      </Example>
      <Example title="digital, radial, both">
        {["digital", "radial", "digital_radial"].map((variant) => (
          <Kit
            key={variant}
            name="TIMER_CONTAINER"
            variant={variant}
            fullTime={MINUTE}
            timeLeft={0.9 * MINUTE}
            {...{ intervals, formatTimeText: clock }}
          />
        ))}
      </Example>
    </>
  );
}
