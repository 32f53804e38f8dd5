/*
 * Draws the limits widget: a row of tabs, the limits in force, the fields of the chosen tab and a
 * Save button. It reads two mirrored models: the screen model gives the tab, readiness and money
 * type, the content model the values being edited and the server's limits. The view writes to
 * neither. Edits, toggles, tab changes and saving go out as scope notifications, and the fields
 * show what the content model holds at the next render. One pattern decides both the error under
 * an amount and whether Save is enabled.
 */
import type { VNode } from "preact";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { FieldsContainer, textOf } from "#shell/form/FieldsContainer";
import { WidgetRGPlayerLimitType, WidgetRGTabType } from "#widgets/responsible-gaming/codes";
import type { LimitValues, ServerLimit } from "#widgets/responsible-gaming/models";
import type { LimitsScreenModel } from "./models";

const mirrors = {
  screen: mirror<LimitsScreenModel>(ModelType.WIDGET_RESPONSIBLE_GAMING_SCREEN_MODEL),
  content: mirror(ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL),
};

/**
 * The keys travel as the page of PW_CHANGE_PAGE and are compared with currentTab to mark the
 * selected button.
 */
const tabs = {
  [WidgetRGTabType.DEPOSIT]: "Deposit",
  [WidgetRGTabType.WAGER]: "Wager",
  [WidgetRGTabType.EXCLUDE]: "Exclusion",
};

/**
 * Exclusion has no amount. Its lookup gives undefined, which isClear takes as an empty text, so
 * Save stays enabled on that tab.
 */
const amountKeys: Record<string, keyof LimitValues> = {
  [WidgetRGTabType.DEPOSIT]: "DEPOSIT_AMOUNT",
  [WidgetRGTabType.WAGER]: "WAGER_AMOUNT",
};

const limitTypes: Record<string, string> = {
  [WidgetRGTabType.DEPOSIT]: WidgetRGPlayerLimitType.DEPOSIT_LIMIT,
  [WidgetRGTabType.WAGER]: WidgetRGPlayerLimitType.WAGER_LIMIT,
  [WidgetRGTabType.EXCLUDE]: WidgetRGPlayerLimitType.SELF_EXCLUDE,
};

/**
 * NONE has an empty name so that describeLimit drops it and leaves the money alone.
 */
const periodNames: Record<string, string> = {
  NONE: "",
  DAY: "A day",
  WEEK: "A week",
  WEEKS_2: "Two weeks",
  MONTH: "A month",
  MONTHS_3: "Three months",
};

/** "10,000" and "10.000" may be ten or ten thousand. */
const isClear = (amount: unknown = "") => /^\d*\.?\d{0,2}$/.test(String(amount));

/** Shows the values of the three limit pages, and sends their notices. */
export class LimitsView extends FieldsContainer<object, Mirrored<typeof mirrors, "screen" | "content">> {
  override models() {
    return mirrors;
  }

  /**
   * Falls back to an empty object, so the fields can be drawn before any values have arrived.
   */
  private get values(): LimitValues {
    return this.state.content?.customLimits ?? {};
  }

  protected override isBusy(): boolean {
    return Boolean(this.state.content?.changeLimitsRequested);
  }

  /**
   * An empty customLimits object counts as values. Only a missing one keeps the spinner up once
   * the screen is ready and no change is under way.
   */
  protected override allowSpinner(): boolean {
    return !this.state.screen?.screenReady || !this.state.content?.customLimits || this.isBusy();
  }

  private change(key: keyof LimitValues, value: unknown): void {
    this.sendScopeNotification(NotificationType.RESPONSIBLE_GAMING_CHANGE_LIMIT_VALUE, { key, value });
  }

  /** Stays a text until it is saved: the number of "250." has lost its point. */
  private renderAmount(key: keyof LimitValues, label: string): VNode {
    // Zero and a missing value both give an empty field. A typed "0" is a non-empty text and
    // stays.
    const value = String(this.values[key] || "");
    // "1.234" has three digits after the point where two may follow, so the error shows. An empty
    // text passes.
    return this.renderInputField(
      { label, error: isClear(value) ? undefined : "Please enter an amount such as 250.50." },
      { value, inputMode: "decimal", onChange: (event) => this.change(key, textOf(event)) },
    );
  }

  private renderPeriod(key: keyof LimitValues, items: string[]): VNode {
    return this.renderSelectBox(
      { label: "Period" },
      {
        items,
        value: String(this.values[key]),
        // A code without a name is shown as a blank item.
        formatItemText: (period) => periodNames[String(period)] ?? "",
        onChange: (event) => this.change(key, textOf(event)),
      },
    );
  }

  private renderSwitch(key: keyof LimitValues, text: string): VNode {
    // Sends the key without a new state. The box follows the content model, not the tap.
    const toggle = () =>
      this.sendScopeNotification(NotificationType.RESPONSIBLE_GAMING_TOGGLE_LIMIT_VALUE, { key });
    return this.renderCheckBox(text, { checked: Boolean(this.values[key]), onTouchTap: toggle });
  }

  /**
   * A WEEK limit with a currency reads as the formatted money followed by "a week"; without a
   * currency only "a week" is left.
   */
  private describeLimit({ amount = 0, currency, period }: ServerLimit): string {
    // The screen state is present here: without it the tab is empty, and renderLimitsInForce
    // returns before it describes a limit.
    const money = currency && amounts.dataFormatter.formatMoneyDigit(amount, this.state.screen!.moneyType);
    return [money, periodNames[period]?.toLowerCase()].filter(Boolean).join(" ");
  }

  /** What holds now, whatever the player is about to change. */
  private renderLimitsInForce(tab = ""): VNode | false {
    // A tab without an entry in serverLimits shows no line at all, while an empty list shows
    // "nothing yet". Two limits are joined as "first; second".
    const limits = this.state.content?.serverLimits?.[limitTypes[tab]!];
    if (!limits) return false;
    const texts = limits.map((limit) => this.describeLimit(limit));
    return <div className="description">In force: {texts.join("; ") || "nothing yet"}</div>;
  }

  private renderTab(tab?: string): VNode[] {
    if (tab === WidgetRGTabType.DEPOSIT)
      return [
        this.renderAmount("DEPOSIT_AMOUNT", "Dollars a week"),
        this.renderSwitch("DEPOSIT_ZERO_LIMIT", "No deposits at all"),
      ];
    if (tab === WidgetRGTabType.WAGER)
      return [
        this.renderAmount("WAGER_AMOUNT", "Dollars"),
        this.renderPeriod("WAGER_PERIOD", this.getScopeParam(ParamType.wagerPeriods)),
      ];
    // Reached by the exclusion tab, and by any other value that is neither deposit nor wager,
    // including no tab.
    const periods = this.getScopeParam(ParamType.selfExclusionPeriods);
    return [
      this.renderSwitch("SELF_EXCLUDE_ACTIVE", "Exclude me"),
      this.renderPeriod("SELF_EXCLUDE_PERIOD", periods),
    ];
  }

  /**
   * The block below the tabs is keyed by the tab, so Preact builds its fields anew on a change of
   * tab instead of reusing the inputs of the former one.
   */
  override render(): VNode {
    const Page = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetPageContainer);
    const Tabs = this.getPrototypeComponent(ContainerType.TAB_BUTTONS_ROW);
    const tab = this.state.screen?.currentTab;
    // Carries no values, as each edit has already been sent by change or by a switch.
    const save = () => this.sendScopeNotification(NotificationType.RESPONSIBLE_GAMING_SAVE_LIMIT);
    return (
      <Page
        className={`limits ${this.allowSpinner() ? "spinner-showed" : ""}`}
        scopeName={this.getScopeName()}
        width={564}
      >
        <div className="form-content">
          <div className="scroll-wrapper">
            <div className="field-block">
              <Tabs
                unlimited
                items={Object.entries(tabs).map(([value, text]) => ({
                  value,
                  text,
                  selected: value === tab,
                }))}
                onButtonClick={(page: string) =>
                  this.sendScopeNotification(NotificationType.PW_CHANGE_PAGE, { page })
                }
              />
            </div>
            <div key={tab}>
              {this.renderLimitsInForce(tab)}
              {this.renderTab(tab)}
            </div>
            {this.renderButtonRow(
              this.renderButton({
                className: "save",
                text: "Save",
                isMain: true,
                isEnabled: isClear(this.values[amountKeys[tab ?? ""]!]),
                onTap: save,
              }),
            )}
          </div>
          {this.renderLoading()}
        </div>
      </Page>
    );
  }
}
