/*
 * Gives the slider its themed class names and leaves all behaviour to the registered
 * `SliderComponent`. Variant, colour, orientation and inversion become classes on the root, and
 * the handle, bar and track classes are built from `baseClassName`.
 */
import type { Ref, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { Container } from "../base/Container";
import type { SliderComponent, SliderSettings } from "./SliderComponent";
import "./Slider.css";

interface SliderProps extends SliderSettings {
  sliderRef?: Ref<SliderComponent>;
}

/** The slider in the theme's look. */
export class Slider extends Container<SliderProps> {
  static override defaultProps = {
    t: ContainerType.SLIDER,
    baseClassName: "Slider",
    className: "",
    variant: "default",
    color: "dark",
    withBars: true,
    orientation: "horizontal",
  };

  override renderView(): VNode {
    // `variant`, `color` and `className` are taken out because they end up in the combined class.
    // `baseClassName`, `orientation` and `invert` stay among the settings, as the component also
    // needs them for its marks and its geometry.
    const { sliderRef, variant, color, className, ...settings } = this.props;
    const { baseClassName, orientation, invert } = settings;
    return this.createContainerByPrototype(BaseContainerType.SliderComponent, {
      ...settings,
      ref: sliderRef,
      className: classNames(
        `${baseClassName}_v_${variant}`,
        `${baseClassName}_c_${color}`,
        `${baseClassName}_o_${orientation}`,
        className,
        invert && "invert",
      ),
      handleClassName: `${baseClassName}__handle`,
      barClassName: `${baseClassName}__bar`,
      contentClassName: `${baseClassName}__content`,
    });
  }
}
