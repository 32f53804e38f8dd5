import { Component, createRef, type VNode } from "preact";
import { ThemeContext, type ThemeContextValue } from "#framework/view/contexts";
import { markup } from "#services/page/markup";
import { fitText } from "./fitText";
import "./ServerText.css";

interface ServerTextProps {
  html: string;
  /** Opens a link in the browser's place. */
  onOpenLink?(url: string): void;
}

/** Mails, calls and places on the page itself leave the widget where it is. */
const takesPlaceOfWidget = (link: HTMLAnchorElement) =>
  !link.target && !/^(#|mailto:|tel:)/i.test(link.getAttribute("href")!);

/** A text of the server with markup. It is cleaned when it changes, not with each key that is typed. */
export class ServerText extends Component<ServerTextProps> {
  static override contextType = ThemeContext;

  private readonly text = createRef<HTMLSpanElement>();
  private cleaned = "";

  override componentDidMount(): void {
    this.fit();
  }

  override componentDidUpdate(): void {
    this.fit();
  }

  /**
   * A Content-Security-Policy may keep out the styles of markup, but not those that a script sets. Firefox empties
   * them on the page; a template keeps them.
   */
  private fit(): void {
    const text = this.text.current!;
    const written = document.createElement("template");
    written.innerHTML = this.cleaned;
    const styled = written.content.querySelectorAll("[style]");
    for (const [index, element] of text.querySelectorAll<HTMLElement>("[style]").entries())
      element.style.cssText = styled[index]?.getAttribute("style") ?? "";
    fitText(text);
  }

  override shouldComponentUpdate({ html }: ServerTextProps): boolean {
    return html !== this.props.html;
  }

  /** A tap on a link is none on the check box whose label holds it, and takes nothing away that was typed. */
  private handleClick = (event: MouseEvent): void => {
    const link = (event.target as Element).closest<HTMLAnchorElement>("a[href]");
    if (!link) return;
    event.stopPropagation();
    if (this.props.onOpenLink) {
      event.preventDefault();
      this.props.onOpenLink(link.href);
    } else if (takesPlaceOfWidget(link)) {
      link.target = "_blank";
      link.rel = "noopener";
    }
  };

  override render(): VNode {
    this.cleaned = markup.widgetsHtmlXssFilter.process(this.props.html);
    // Another theme may bring back colours that could not be read on the former one.
    const key = (this.context as ThemeContextValue | null)?.themeVersion;
    return (
      <span
        key={key}
        ref={this.text}
        className="server-text"
        onClickCapture={this.handleClick}
        dangerouslySetInnerHTML={{ __html: this.cleaned }}
      />
    );
  }
}
