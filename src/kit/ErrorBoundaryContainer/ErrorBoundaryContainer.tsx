/*
 * Draws its children as they are until one of them fails, and an apology from then on. On a
 * failure Preact calls getDerivedStateFromError, whose flag switches render over, and
 * componentDidCatch, which sends the error on together with its component stack. That stack
 * depends on the hook installed in componentWillMount. Below the apology stands the owner's
 * content or, if the model allows it, a button that opens the bug report form.
 */
import type { ComponentChildren, ErrorInfo, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import * as InternalErrorType from "#registry/codes/InternalErrorType";
import * as NotificationType from "#registry/NotificationType";
import { recordComponentStacks } from "./componentStack";
import "./ErrorBoundaryContainer.css";

interface ErrorBoundaryProps {
  /** The apology; there is a general one. */
  text?: unknown;
  /** Stands below the apology in place of the way to report a bug. */
  content?: ComponentChildren;
}

interface ErrorBoundaryState {
  hasError: boolean;
  showBugReport: boolean;
  bugReportModel: { isBugReportingAllowed?: boolean } | null;
}

/** Shows an apology in place of content that fails to draw, and reports the failure. */
export class ErrorBoundaryContainer extends BaseContainer<ErrorBoundaryProps, ErrorBoundaryState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.ERROR_BOUNDARY_CONTAINER,
    baseClassName: "ErrorBoundaryContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  override models() {
    // The key is the name under which renderBugReport finds the model in the state, so the two
    // have to change together.
    return { bugReportModel: { model: "BUG_REPORT_MODEL", fields: ["isBugReportingAllowed"] } };
  }

  override createInitialState(): ErrorBoundaryState {
    return { ...super.createInitialState(), hasError: false, showBugReport: false };
  }

  override componentWillMount(): void {
    // Runs before the children are first drawn, so even a failure in the very first draw carries
    // its stack. Later boundaries may repeat the call, since only the first one installs the hook.
    recordComponentStacks();
  }

  static getDerivedStateFromError(): Partial<ErrorBoundaryState> {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, info?: ErrorInfo): void {
    this.sendNotification(NotificationType.INTERNAL_ERROR, {
      error,
      errorType: InternalErrorType.RENDERING,
      detailedInfo: info?.componentStack,
    });
  }

  private showBugReport = (): void => {
    this.setState({ showBugReport: true });
  };

  private renderText(): VNode {
    const { text } = this.props;
    // An empty text counts as none and brings the general apology.
    return (
      <div className="error-text-block">
        {text ? (
          String(text)
        ) : (
          <>
            Something went wrong on this page. Please try to reload it.
            <br />
            If the error still remains, please contact our support team.
          </>
        )}
      </div>
    );
  }

  private renderBugReport(): VNode | null {
    const { bugReportModel, showBugReport } = this.state;
    // Asked before the model, so a form that is already open stays even if the model then stops
    // allowing reports.
    if (showBugReport) {
      return this.createContainerByPrototype<AnyView>(ContainerType.BUG_REPORT_CONTAINER, {
        allowScreenshot: false,
      });
    }
    if (!bugReportModel?.isBugReportingAllowed) return null;
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      className: `${this.props.baseClassName}__action`,
      text: this.getLocalizedText("submit-bug"),
      tabIndex: 0,
      onTouchTap: this.showBugReport,
      ...this.getComponentTheme("actions"),
    });
  }

  override render(): ComponentChildren {
    // An open form takes the apology's place. The owner's content replaces both button and form
    // unless it is null or undefined, so an empty string still counts as content.
    const { hasError, showBugReport } = this.state;
    if (!hasError) return this.props.children;
    return (
      <div className={classNames("error-boundary", rootClassNames(this.props))}>
        <div className="error-boundary-content">
          {!showBugReport && this.renderText()}
          {this.props.content ?? this.renderBugReport()}
        </div>
      </div>
    );
  }
}
