/*
 * Plays the host's part for the file inputs: requests go in as notices, answers come back by id,
 * and the events of the model are collected for comparison.
 */
import { expect, test } from "vitest";
import { createShell } from "../testing";
import { PokerWidgetFileInputController } from "./PokerWidgetFileInputController";
import { FILE_INPUT_CHANGE_IMAGE, PokerWidgetFileInputModel } from "./PokerWidgetFileInputModel";

test("a picked file reaches the input that asked last, and no other", () => {
  const { notify, getModel, messages } = createShell({
    models: [PokerWidgetFileInputModel],
    controllers: [PokerWidgetFileInputController],
  });
  const picked: unknown[] = [];
  getModel("POKER_WIDGET_FILE_INPUT_MODEL").on(FILE_INPUT_CHANGE_IMAGE, (event) => picked.push(event));
  const ask = (fileInputKey: string) =>
    notify("PW_SELECT_FILE", { fileInputKey, acceptFormats: ["image/*"], maxSize: 5 });
  ask("passport");
  ask("avatar");
  ask("passport");
  // The third request gets id 3 and takes the place of id 1, which had the same key.
  expect(messages()[2]).toEqual(["select-file", { data: { id: 3, acceptFormats: ["image/*"], maxSize: 5 } }]);

  // Only the first answer to id 3 counts: id 1 was replaced, and the second answer to 3 finds its
  // request gone.
  notify("PW_FILE_SELECTED", { id: 1, image: "former request" });
  notify("PW_FILE_SELECTED", { id: 3, image: "data:image", fileName: "me.png" });
  notify("PW_FILE_SELECTED", { id: 3, image: "answered already" });
  // The error ends request 2, so the image that follows it is ignored.
  notify("PW_FILE_SELECTED", { id: 2, error: "too large" });
  notify("PW_FILE_SELECTED", { id: 2, image: "too late" });
  ask("passport");
  // An answer without image or file sends no event, whereas the deletion below sends an empty one.
  notify("PW_FILE_SELECTED", { id: 4 });
  notify("PW_DELETE_FILE", "avatar");
  expect(picked).toEqual([
    { fileInputKey: "passport", fileData: { image: "data:image", file: "", fileName: "me.png" } },
    { fileInputKey: "avatar", fileData: { image: "", file: "", fileName: "" } },
  ]);
});
