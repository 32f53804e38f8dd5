import { BaseSequencer } from "vitest/node";

type TestFiles = Parameters<BaseSequencer["sort"]>[0];

/** Tables make these files short to read and long to run. */
const isLong = ({ moduleId }: TestFiles[number]) => /\/(everyWidget|gallery)\.test\.ts$/.test(moduleId);

/** In a fresh clone the runner judges files by their size, and the longest would end the run alone on one core. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestFiles) {
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}
