/*
 * Shows the simple button in its variants and colours, then in single states such as selected or
 * disabled.
 */
import { Looks, States } from "../kit";

/**
 * The examples have nothing to do when tapped, but still pass a handler as a real button would.
 */
const noop = () => {};

export default function Buttons() {
  return (
    <>
      <Looks
        name="SIMPLE_BUTTON"
        variants="default gradient outline text rounded small"
        colors="dark light primary success success_secondary_blue warning danger"
      />
      <States
        name="SIMPLE_BUTTON"
        text="Deposit"
        color="success"
        onTouchTap={noop}
        states={{
          "with an icon": { useIcon: true, icon: "star" },
          "an icon alone": { useIcon: true, useText: false, icon: "refresh", label: "Refresh" },
          selected: { selected: true },
          disabled: { disabled: true },
          focused: { tabIndex: 0, autoFocus: true },
        }}
      />
    </>
  );
}
