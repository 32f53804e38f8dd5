/*
 * Draws a picture, a text or a drawing from the icon set, whichever the props call for first.
 * Flags are loaded on demand: mounting and each change of `value` start loadFlag, which puts the
 * address into the state and so causes another draw. renderView wraps the result in a plain
 * element, or in a panel once a tap or a tooltip has to be handled.
 */
import type { AriaRole, ComponentChildren } from "preact";
import { hasOwn } from "#framework/utils";
import { Component } from "#framework/view/Component";
import { rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { loadFlagUrl } from "../icons/flags";
import { icons } from "../icons/icons";
import type { Place } from "../logic/placement";
import "./Icon.css";

export interface IconProps {
  /** The icon's name; with `renderValue` the text to show. */
  value?: string;
  renderValue?: boolean;
  /** The address of a picture to show in the icon's place. */
  url?: string;
  /** What it says to assistive technology; without it the icon is an ornament. */
  label?: string;
  visible?: boolean;
  hideContent?: boolean;
  tooltip?: ComponentChildren;
  tooltipPlace?: Place;
  useTooltipArrow?: boolean;
  onTouchTap?: (event: MouseEvent) => void;
}

/** "flag_icon_mt" is the flag of Malta. */
const FLAG = "flag_icon_";

/** A drawing from the icon set, in the colour of the text around it, or a country's flag. */
export class Icon extends Component<IconProps, { flagUrl?: string }> {
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.ICON,
    baseClassName: "Icon",
    variant: "default",
    visible: true,
    hideContent: false,
    renderValue: false,
    tooltipPlace: "bottom",
    useTooltipArrow: false,
  };

  override onComponentMounted(): void {
    this.loadFlag();
  }

  override componentDidUpdate({ value: previous }: IconProps): void {
    // The comparison keeps the update that loadFlag itself causes from starting another load.
    if (this.props.value !== previous) this.loadFlag();
  }

  private async loadFlag(): Promise<void> {
    const { value } = this.props;
    if (!value?.startsWith(FLAG)) return;
    // Only what follows the prefix is asked for: "mt" for "flag_icon_mt".
    const flagUrl = await loadFlagUrl(value.slice(FLAG.length));
    // The value may have changed during the wait; a late answer for an earlier flag is dropped.
    if (value === this.props.value) this.setState({ flagUrl });
  }

  private renderContent(): ComponentChildren {
    const { value = "", renderValue } = this.props;
    // A given address wins over a flag. The prefix is checked again because the state may still
    // hold the address of a flag shown earlier.
    const url = this.props.url || (value.startsWith(FLAG) && this.state.flagUrl);
    if (url) return <img src={url} alt="" />;
    if (renderValue) return value;
    // hasOwn keeps inherited names such as "constructor" from passing for icons. An unknown name
    // draws nothing, as does a flag that is still loading.
    const path = hasOwn(icons, value) && icons[value as keyof typeof icons];
    if (!path) return null;
    return (
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={path} />
      </svg>
    );
  }

  override renderView(): ComponentChildren {
    const { visible, hideContent, value, onTouchTap, tooltip, tooltipPlace, useTooltipArrow } = this.props;
    if (!visible) return null;
    const className = rootClassNames(this.props, value && `icon_${value}`);
    // Unlike `visible`, which removes the icon altogether, this leaves the empty frame with its
    // classes and handlers.
    const content = hideContent ? null : this.renderContent();
    const { label } = this.props;
    // A label makes the icon a button if it can be tapped and an image if not; without a label no
    // role is set.
    const role: AriaRole | undefined = label ? (onTouchTap ? "button" : "img") : undefined;
    const aria = { "aria-label": label };
    // Here the label becomes an attribute of the element itself, while the panel below takes it
    // bundled in its `aria` prop.
    if (!onTouchTap && !tooltip) return <i {...{ className, role, ...aria }}>{content}</i>;
    const props = { className, role, aria, onTouchTap, tooltip, tooltipPlace, useTooltipArrow };
    return this.createContainerByPrototype(BaseContainerType.Panel, props, content);
  }
}
