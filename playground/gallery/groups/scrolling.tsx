/*
 * Shows a scroll panel at rest, one that can be pulled to refresh, one held in the refreshing
 * state, and a pager of cards. Only the second has state: `Live` keeps its active flag, and the
 * pull handler switches it on and later off.
 */
import { Example, Kit, Live } from "../kit";

/**
 * Thirty lines, numbered 1204331 to 1204360, are more than the box can hold, so there is something
 * to scroll.
 */
const lines = Array.from({ length: 30 }, (_, index) => <p key={index}>Hand #{1_204_331 + index}</p>);
const cards = Array.from({ length: 9 }, (_, index) => (
  <div
    key={index}
    style="width: 104px; height: 72px; margin: 4px; border-radius: 10px; background: var(--raised); display: grid; place-items: center"
  >
    Method {index + 1}
  </div>
));

/**
 * The fixed height matters: with a height set by its content, the box would grow with the lines.
 */
const box = "width: 280px; height: 220px; padding: 8px; border-radius: 10px; background: var(--surface)";

export default function Scrolling() {
  return (
    <>
      <Example title="scroll panel">
        <div style={box}>
          <Kit name="ScrollPanel">{lines}</Kit>
        </div>
      </Example>
      <Example title="pulled down to refresh">
        <div style={box}>
          <Live start={false}>
            {(isActive, setActive) => (
              <Kit
                name="ScrollPanel"
                pullDownToRefresh
                pullDownActive={isActive}
                onPullDown={() => {
                  // Imitates a refresh of 1.5 seconds: the flag goes on at once, and the timer
                  // ends it.
                  setActive(true);
                  setTimeout(() => setActive(false), 1500);
                }}
              >
                {lines}
              </Kit>
            )}
          </Live>
        </div>
      </Example>
      <Example title="refreshing">
        <div style={box}>
          <Kit name="ScrollPanel" pullDownToRefresh pullDownActive>
            {lines}
          </Kit>
        </div>
      </Example>
      <Example title="pager">
        <div style="width: 100%">
          <Kit name="SnapScrollPanel_deprecated" items={cards} />
        </div>
      </Example>
    </>
  );
}
