/*
 * Picks a file in one of two ways. Where the wrapper param is not QT, the inherited file input is
 * drawn and does the work. On QT no input is drawn: a click sends a notification with the field's
 * key, and the answer comes back as a model event that carries a key too. A matching answer sets
 * the file name and calls the callbacks. The listener is bound on mounting and removed on
 * unmounting.
 */
import type { AriaAttributes, AriaRole, ComponentChildren } from "preact";
import * as ScopeUtil from "#framework/ScopeUtil";
import {
  FileInputField,
  type FileInputFieldProps,
  type FileInputFieldState,
} from "#framework/view/FileInputField";
import { describeGroup, FieldContext, type FieldLink } from "#kit/base/FieldContext";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { FILE_INPUT_CHANGE_IMAGE } from "../files/PokerWidgetFileInputModel";

interface FileFieldProps extends FileInputFieldProps {
  /** Where the requests to the host go: the scope of all widgets. */
  scopeName: string;
  /** Ties the host's answer to this field. */
  fileInputKey?: string;
}

interface FileFieldState extends FileInputFieldState {
  fileInputKey: string;
}

interface FileEvent {
  fileInputKey: string;
  fileData?: { image?: string; file?: string; fileName?: string } | null;
}

let lastKeyTime = 0;

/** Fields that are drawn together still have keys of their own. */
function createFileInputKey(): string {
  // The clock alone would give two fields made in the same millisecond one key. With the last time
  // at 1000 and the clock still at 1000, this takes 1001.
  lastKeyTime = Math.max(Date.now(), lastKeyTime + 1);
  return `${lastKeyTime}-file-input`;
}

/** A file field that lets the native client pick the file, where there is one. */
export class PokerWidgetFileInputFieldContainer extends FileInputField<FileFieldProps, FileFieldState> {
  private field: FieldLink | null = null;

  override createInitialState(): FileFieldState {
    // The key is settled once, when the state is created, so that a request and its answer carry
    // the same one.
    const { fileInputKey = createFileInputKey() } = this.props;
    return { ...super.createInitialState(), fileInputKey };
  }

  private getFileModel() {
    return this.getModel(ScopeUtil.getName(this.props.scopeName, ModelType.POKER_WIDGET_FILE_INPUT_MODEL));
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.getFileModel()?.on(FILE_INPUT_CHANGE_IMAGE, this.onFileEvent);
  }

  override onComponentUnmounting(): void {
    this.getFileModel()?.off(FILE_INPUT_CHANGE_IMAGE, this.onFileEvent);
    super.onComponentUnmounting();
  }

  useNative(): boolean {
    const { scopeName } = this.props;
    // A scope without a parent is asked for the param itself.
    const parentScope = ScopeUtil.getParentScope(scopeName) || scopeName;
    return this.getParam<string>(ScopeUtil.getName(parentScope, ParamType.wrapper)) !== PlatformType.QT;
  }

  override onUploadButtonClick(): void {
    if (this.isDisabled() || this.useNative()) return;
    this.sendNotification(ScopeUtil.getName(this.props.scopeName, NotificationType.PW_SELECT_FILE), {
      fileInputKey: this.state.fileInputKey,
      acceptFormats: this.getAcceptArray(),
      maxSize: this.getMaxFileSize(),
    });
  }

  private onFileEvent = ({ fileInputKey, fileData }: FileEvent): void => {
    // Fields of the same scope share the model, so an answer with another key belongs to another
    // field. An answer without data leaves the file name as it was.
    if (fileInputKey !== this.state.fileInputKey || !fileData) return;
    const { image, file = "", fileName = "" } = fileData;
    this.props.onCompleteReadFile?.(image || file);
    this.setState({ fileName });
    this.props.onChange?.({ fileName });
  };

  override getSemantics(): AriaAttributes & { role?: AriaRole } {
    const mark = this.field?.isRequired && this.getLocalizedText("common-required");
    return describeGroup(this.field, [this.props.label, mark].filter(Boolean).join(" "));
  }

  override render(): ComponentChildren {
    return (
      <FieldContext.Consumer>
        {(field: FieldLink | null) => {
          // Stored before super.render(), so that getSemantics() finds the current link if it is
          // asked for during that render.
          this.field = field;
          return super.render();
        }}
      </FieldContext.Consumer>
    );
  }

  override renderInput(): ComponentChildren {
    return this.useNative() ? super.renderInput() : null;
  }
}
