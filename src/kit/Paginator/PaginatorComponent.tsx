/*
 * Draws the same pager as Paginator, but from single buttons instead of a row of tabs. pageSteps
 * and pageWindow supply the targets, and both steps and page entries go through renderButton,
 * which holds the one tap handler. The current page belongs to the owner here too: a tap calls
 * onChange and changes nothing by itself.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import { type PageEntry, pageSteps, pageWindow, STEP_SIGNS } from "../logic/pageWindow";
import type { PaginatorProps } from "./Paginator";
import "./Paginator.css";

/** Turns the pages of a list in the older screens. */
export class PaginatorComponent extends BaseComponent<PaginatorProps> {
  /**
   * props are spread after the defaults, so a caller can replace the tabIndex and the tap handler
   * given here; the gaps in renderPage depend on that.
   */
  private renderButton(key: string, text: string, page: number, props: PropsOf<"Button_deprecated">): VNode {
    const { currentPage = 0, onChange } = this.props;
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        key={key}
        tabIndex={0}
        onTouchTap={() => {
          // A tap on the current page is dropped. Both values are those of the render that drew
          // the button.
          if (page !== currentPage) onChange?.(page);
        }}
        {...props}
      >
        <div className="button-text">{text}</div>
      </Button>
    );
  }

  /**
   * The sign alone says little when read aloud, so a localized label goes with it; a missing or
   * empty text becomes undefined rather than an empty label.
   */
  private renderStep(name: keyof typeof STEP_SIGNS): VNode {
    const { currentPage = 0, pageCount = 0 } = this.props;
    const { page, disabled } = pageSteps({ currentPage, pageCount })[name];
    return this.renderButton(name, STEP_SIGNS[name], page, {
      className: `paginator-button pg-nav ${name} takes-each-click`,
      disable: disabled,
      aria: { "aria-label": this.getLocalizedText(`common-${name}-page`) || undefined },
    });
  }

  private renderPage = ({ page, text, key, active }: PageEntry): VNode => {
    if (page < 0) {
      // onTouchTap has to be present as undefined: the spread in renderButton then removes the
      // handler, which would otherwise report the gap's negative page. The tabIndex of -1 takes
      // the gap out of the tab order.
      const gap = {
        className: "paginator-button item dots",
        tabIndex: -1,
        silent: true,
        onTouchTap: undefined,
      };
      return this.renderButton(key, text, page, gap);
    }
    // aria-current tells assistive technology what the "active" class shows to the eye.
    return this.renderButton(key, text, page, {
      className: classNames("paginator-button item pg-num", active && "active"),
      aria: { "aria-current": active ? "page" : undefined },
    });
  };

  override render(): VNode {
    // This class declares no defaultProps of its own, so the fallbacks stand here. edges falls
    // back to 2, while Paginator uses 4.
    const { className, currentPage = 0, pageCount = 0, maxItems = -1, edges = 2, children } = this.props;
    return (
      <div className={classNames("paginator-component", className)}>
        <div className="items">
          {this.renderStep("first")}
          {this.renderStep("prev")}
          {pageWindow({ currentPage, pageCount, maxItems, edges }).map(this.renderPage)}
          {this.renderStep("next")}
          {this.renderStep("last")}
        </div>
        {children}
      </div>
    );
  }
}
