// One chunk: the container draws the others.
export { Canvas } from "./Canvas";
export { TimeComponent } from "./TimeComponent";
export { Timer } from "./Timer";
export { TimerContainer } from "./TimerContainer";
