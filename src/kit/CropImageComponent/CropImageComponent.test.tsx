/*
 * Drives the picture cropper in a real browser with mouse, touch and keyboard, and judges it by
 * the frame on the screen and by the pixels it cuts out. The test picture is painted on the spot
 * in two colours, so that the colours at the sides of the result tell both which part was kept and
 * which way it was turned. Most positions assume the 300 by 200 pixel box that `show` gives the
 * component.
 */
import { createRef } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { createKitPage, type KitPage } from "../testing";
import { drag } from "../testingDrag";
import type { CropImageComponent } from "./CropImageComponent";

let page: KitPage;
let crop: { current: CropImageComponent | null };

beforeEach(() => {
  page = createKitPage({ maxSizeAvatarImage: 100 });
  crop = createRef<CropImageComponent>();
});

afterEach(() => {
  page.remove();
});

/** Red above, blue below. */
function paintPicture(width = 300, height = 200): string {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width, height });
  const brush = canvas.getContext("2d")!;
  brush.fillStyle = "#f00";
  brush.fillRect(0, 0, width, height / 2);
  brush.fillStyle = "#00f";
  brush.fillRect(0, height / 2, width, height / 2);
  return canvas.toDataURL();
}

/** The size of what is cut out, and its colours at the middle of each side: upper, right, lower, left. */
async function readCrop() {
  const picture = new Image();
  picture.src = crop.current!.crop()!;
  await picture.decode();
  const { width, height } = picture;
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width, height });
  const brush = canvas.getContext("2d")!;
  brush.drawImage(picture, 0, 0);
  const getColor = (x: number, y: number) => {
    const [red = 0, , blue = 0] = brush.getImageData(x * width, y * height, 1, 1).data;
    // Neither colour means that the cut reaches a place where nothing was drawn.
    if (!red && !blue) return "none";
    return red > blue ? "red" : "blue";
  };
  // The samples lie at 0.45 instead of 0.5 because the two colours often meet exactly in the
  // middle. An upright square cut therefore reads red at its left and right, and a turned one
  // shows the colour of its left half above and below.
  const colors = [getColor(0.45, 0.05), getColor(0.95, 0.45), getColor(0.45, 0.95), getColor(0.05, 0.45)];
  return { size: [width, height], colors: colors.join(" ") };
}

async function show(props: object): Promise<void> {
  const Crop = page.get("CropImageComponent");
  await page.show(<Crop ref={crop} style={{ width: "300px", height: "200px" }} {...props} />);
}

async function showPicture(props: object = {}): Promise<void> {
  await show({ src: paintPicture(), ...props });
  // The frame is rendered only once the picture has loaded, so finding it means that the component
  // is ready for use.
  await vi.waitFor(() => [page.find("canvas"), page.find(".frame")]);
}

/** The frame's place inside the picture, in pixels of the screen. */
function getFrame(): number[] {
  const around = page.find(".image").getBoundingClientRect();
  const { left, top, width, height } = page.find(".frame").getBoundingClientRect();
  // Places are set in percent and may come out as fractions of a pixel, hence the rounding.
  return [left - around.left, top - around.top, width, height].map(Math.round);
}

test("the largest frame is cut out at first, never larger than allowed", async () => {
  await showPicture({ ratio: 1 });
  // A square in 300 by 200 has sides of 200 and is centred at (300 - 200) / 2 = 50. The cut is
  // then reduced to the 100 that the page's parameter allows.
  expect(getFrame()).toEqual([50, 0, 200, 200]);
  expect(await readCrop()).toEqual({ size: [100, 100], colors: "red red blue red" });
});

test.each(["mouse", "touch"] as const)("the frame is moved and resized by %s", async (pointer) => {
  await showPicture();
  await drag(page.find(".point-south-east"), { x: -100, y: -80 }, pointer);
  expect(getFrame()).toEqual([0, 0, 200, 120]);
  // The pull of 900 goes far beyond the picture; a frame 120 high can go down only to 200 - 120 =
  // 80.
  await drag(page.find(".frame"), { x: 60, y: 900 }, pointer);
  expect(getFrame()).toEqual([60, 80, 200, 120]);
  // Pulling the upper edge down by 40 moves it from 80 to 120 and leaves 80 of the height, all of
  // it below the border between the colours at 100.
  await drag(page.find(".line-north"), { y: 40 }, pointer);
  expect(getFrame()).toEqual([60, 120, 200, 80]);
  expect((await readCrop()).colors).toBe("blue blue blue blue");
});

test("a new frame is drawn on the picture, and a mere tap on it leaves none", async () => {
  await showPicture();
  // At first the frame covers the whole picture. It has to shrink to 100 by 50 to leave bare
  // picture on which a new one can be started.
  await drag(page.find(".point-south-east"), { x: -200, y: -150 });
  await drag(page.find(".image"), { x: 60, y: 50 }, "mouse", { x: 200, y: 120 });
  expect(getFrame()).toEqual([200, 120, 60, 50]);
  await userEvent.click(page.find(".image"), { position: { x: 20, y: 20 } });
  await vi.waitFor(() => expect(page.element.querySelector(".frame")).toBeNull());
  expect(crop.current!.crop()).toBeNull();
});

test("the picture is turned by buttons of its owner and by dragging beside the frame", async () => {
  // A ratio of 2 makes the frame 100 wide and 200 high, which leaves 50 pixels free on either side
  // for the turning drag.
  await showPicture({ src: paintPicture(200, 200), ratio: 2, allowRotation: true });
  crop.current!.rotateToRight();
  // A quarter turn to the right brings the red upper half to the right side.
  await vi.waitFor(async () => expect((await readCrop()).colors).toBe("blue red blue blue"));
  crop.current!.rotateToLeft();
  await vi.waitFor(async () => expect((await readCrop()).colors).toBe("red red blue red"));
  // Half a turn around the picture's middle, from its left end over the top to the right one.
  await drag(page.find(".image"), { x: 180, y: 0 }, "mouse", { x: 10, y: 99 });
  await vi.waitFor(async () => expect((await readCrop()).colors).toBe("blue blue red blue"));
});

test("an oblong picture on its side fills its area and frame anew", async () => {
  await showPicture({ ratio: 1, allowRotation: true });
  crop.current!.rotateToRight();
  await vi.waitFor(async () => expect((await readCrop()).colors).toBe("blue red blue blue"));
  const { width, height } = page.find(".image").getBoundingClientRect();
  // The area changes from 300 by 200 to 200 by 300, so its width is now two thirds of its height.
  expect(width / height).toBeCloseTo(2 / 3);
});

test("the keyboard moves and resizes the frame", async () => {
  await showPicture();
  await userEvent.tab();
  // A key's step is 2% of the width, 300 * 0.02 = 6 pixels. Shrinking comes first because a frame
  // that fills the picture has nowhere to move.
  await userEvent.keyboard("-{ArrowRight}{ArrowDown}");
  expect(getFrame()).toEqual([6, 6, 294, 194]);
});

test("the owner hears whether the framing is a new one", async () => {
  const setChangeUploadedCroppedImage = vi.fn();
  const props = { src: paintPicture(), setChangeUploadedCroppedImage, allowRotation: true };
  await showPicture(props);
  // The first call comes on mounting, the second when the loaded picture has a framing that was
  // never saved.
  expect(setChangeUploadedCroppedImage.mock.calls).toEqual([[false], [true]]);

  setChangeUploadedCroppedImage.mockClear();
  // Saving makes the present framing the one to compare with, which reports false; the turn then
  // departs from it.
  await show({ ...props, isSavedCurrentImage: true });
  crop.current!.rotateToRight();
  await vi.waitFor(() => expect(setChangeUploadedCroppedImage.mock.calls).toEqual([[false], [true]]));

  setChangeUploadedCroppedImage.mockClear();
  await show({ ...props, src: paintPicture(100, 100) });
  // While the new picture loads there is nothing to be changed, hence false before true. The
  // colours after it show that the former turn is gone too.
  await vi.waitFor(() => expect(setChangeUploadedCroppedImage.mock.calls).toEqual([[false], [true]]));
  expect((await readCrop()).colors).toBe("red red blue red");
});

test("without a picture there is nothing to cut out, even after another one", async () => {
  const onError = vi.fn();
  await show({ onError });
  expect(crop.current?.crop() ?? null).toBeNull();
  await showPicture({ onError });
  // The good picture shown before must not linger when its successor fails to load.
  await show({ onError, src: "data:image/png,broken" });
  await vi.waitFor(() => expect(onError).toHaveBeenCalledOnce());
  expect(crop.current!.crop()).toBeNull();
  expect(page.find(".crop-image-component").className).toContain("empty");
});
