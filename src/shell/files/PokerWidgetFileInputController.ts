/*
 * Passes file requests from inputs to the host and hands the answers back to the input that asked.
 * The model gives each request an id, the host gets that id with the limits, and the answer is
 * matched by it. The result reaches the input as an event of the model.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { FileRequest, SelectedFile } from "#registry/notices";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { PokerWidgetFileInputModel } from "./PokerWidgetFileInputModel";

/** Lets the host pick files, where the page can't open the device's own dialog. */
export class PokerWidgetFileInputController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_FILE_INPUT_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_SELECT_FILE, (request) => this.selectFile(request));
    this.addScopeHandler(NotificationType.PW_FILE_SELECTED, (answer) => this.takeFile(answer));
    // Without a file argument the model sends empty strings, which clears the input.
    this.addScopeHandler(NotificationType.PW_DELETE_FILE, (fileInputKey) =>
      this.model.sendFileInputChangeImage(fileInputKey),
    );
  }

  private get model(): PokerWidgetFileInputModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_FILE_INPUT_MODEL);
  }

  private selectFile({ fileInputKey, acceptFormats, maxSize }: FileRequest): void {
    // Asking again drops the input's former request, so a late answer to the old id finds nothing.
    const id = this.model.addRequest(fileInputKey);
    this.pokerWidgetSend(WidgetMessageType.SELECT_FILE, { data: { id, acceptFormats, maxSize } });
  }

  /** After an error, or when the player picked nothing, the field keeps what it had. */
  private takeFile({ id, error, ...file }: SelectedFile): void {
    // The request is removed before the answer is judged, so an error or an empty answer uses it
    // up as well.
    const request = this.model.removeRequest(id);
    if (request && !error && (file.image || file.file))
      this.model.sendFileInputChangeImage(request.fileInputKey, file);
  }
}
