import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { SelectedFile } from "#registry/notices";

/** The event that brings a field the file that the player has picked. */
export const FILE_INPUT_CHANGE_IMAGE = "FILE_INPUT_CHANGE_IMAGE";

type PickedFile = Pick<SelectedFile, "image" | "file" | "fileName">;

const fields = {
  lastRequestId: 0,
  /** The file inputs that wait for the host's answer, by the ids of their requests. */
  requests: {} as Record<number, { fileInputKey: string }>,
};

/** What the file inputs have asked the host for. */
export class PokerWidgetFileInputModel extends modelWith(ModelType.POKER_WIDGET_FILE_INPUT_MODEL, fields) {
  /** A new request of an input takes the place of its former one. */
  addRequest(fileInputKey: string): number {
    const id = this.getLastRequestId() + 1;
    const others = Object.entries(this.getRequests()).filter(
      ([, other]) => other.fileInputKey !== fileInputKey,
    );
    this.setLastRequestId(id);
    this.setRequests({ ...Object.fromEntries(others), [id]: { fileInputKey } });
    return id;
  }

  removeRequest(id: number): { fileInputKey: string } | undefined {
    const { [id]: request, ...rest } = this.getRequests();
    this.setRequests(rest);
    return request;
  }

  /** Without a file the input empties itself. */
  sendFileInputChangeImage(fileInputKey: string, file: PickedFile = {}): void {
    const fileData = { image: "", file: "", fileName: "", ...file };
    this.emit(FILE_INPUT_CHANGE_IMAGE, { fileInputKey, fileData });
  }
}
