// One chunk: the one draws the other.
export { Slider } from "./Slider";
export { SliderComponent } from "./SliderComponent";
