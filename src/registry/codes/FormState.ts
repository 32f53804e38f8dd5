// How far the server has come with a form of several acts.
export const START = "start";
export const PROGRESS = "progress";
export const COMPLETED = "completed";
