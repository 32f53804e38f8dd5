import type { AriaAttributes, AriaRole, ComponentChildren, VNode } from "preact";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { BaseComponent } from "./BaseComponent";
import { classNames } from "./classNames";
import "./FileInputField.css";

export interface FileInputFieldProps {
  name?: string;
  /** What the file is for, to assistive technology. */
  label?: string;
  disabled?: boolean;
  tabIndex?: number;
  /** The owner's value of the field; emptying it clears the shown name. */
  value?: unknown;
  fileName?: string;
  emptyFileText?: string;
  buttonText?: string;
  /** Types of accepted files; "image/*" and "video/*" alone stand for all of their kind. */
  acceptFormats?: string[];
  /** In bytes. */
  maxFileSize?: number;
  onStartReadFile?: (file: File) => void;
  onChange?: (change: { fileName: string }) => void;
  /** Gets the file as a data address. */
  onCompleteReadFile?: (content: string) => void;
  onReadFileError?: (error: { text: string }) => void;
}

export interface FileInputFieldState {
  fileName: string | null;
}

const IMAGES = ["image/*", ".mock"];

/** Lets the player pick a file, checks its type and size, and reads it for the owner. */
export class FileInputField<
  Props extends FileInputFieldProps = FileInputFieldProps,
  State extends FileInputFieldState = FileInputFieldState,
> extends BaseComponent<Props, State> {
  /** Reads the newest pick; an older one that ends later reports nothing, even when the newest was refused. */
  private reader: FileReader | undefined;
  /** Safari 14 and 15 report a file that a script sets, too. */
  private isNaming = false;

  constructor(props: FileInputField<Props, State>["props"], context?: unknown) {
    super(props, context);
    this.state = this.createInitialState();
  }

  createInitialState(): State {
    return { fileName: null } as State;
  }

  override componentDidUpdate({ value: previous }: Props): void {
    const { value } = this.props;
    if (!value && value !== previous) this.resetFile();
  }

  override onComponentUnmounting(): void {
    this.reader = undefined;
  }

  resetFile(): void {
    this.setState({ fileName: null });
  }

  /** For subclasses that pick the file in another way. */
  onUploadButtonClick(): void {}

  // Picking

  handleChange = ({ currentTarget: input }: { currentTarget: HTMLInputElement }): void => {
    if (this.isNaming) return;
    const name = input.value.split(/[\\/]/).pop() ?? "";
    const file = input.files?.[0];
    // iPhones send nothing of a form that holds a file as they gave it.
    if (file) this.readFile(new File([file], name, file), name);
    this.nameFile(input);
  };

  /**
   * Browsers say themselves which file their input has, and report only another one. So it gets an empty file of the
   * shown name: the player can pick the same again.
   */
  private nameFile(input: HTMLInputElement | null): void {
    if (!input) return;
    const name = this.state.fileName || this.props.fileName;
    this.isNaming = true;
    try {
      const files = new DataTransfer();
      if (name) files.items.add(new File([], name));
      input.files = files.files;
    } catch {
      // Safari 14.0 can't make a list of files, and goes on saying that there is none.
      input.value = "";
    }
    this.isNaming = false;
  }

  readFile(file: File, name: string): void {
    this.reader = undefined;
    if (!this.checkFileType(file) || !this.checkFileSize(file)) return;
    const { onStartReadFile, onChange } = this.props;
    this.setState({ fileName: name });
    this.startReading(file);
    onStartReadFile?.(file);
    onChange?.({ fileName: name });
  }

  private startReading(file: File): void {
    const reader = new FileReader();
    this.reader = reader;
    const whenNewest = (report: () => void) => () => {
      if (this.reader === reader) report();
    };
    const fail = whenNewest(() => this.onError({ text: this.getLocalizedText("common-file-read-failed") }));
    reader.onload = whenNewest(() => this.props.onCompleteReadFile?.(reader.result as string));
    reader.onerror = fail;
    reader.onabort = fail;
    reader.readAsDataURL(file);
  }

  checkFileType({ type }: File): boolean {
    const formats = this.getAcceptArray().filter((format) => format !== ".mock");
    const isKind = formats.length === 1 && (formats[0] === "image/*" || formats[0] === "video/*");
    const isAccepted = isKind ? type.includes(formats[0]!.slice(0, 5)) : formats.includes(type);
    if (!isAccepted) this.onError({ text: this.getLocalizedText("common-file-type-not-allowed") });
    return isAccepted;
  }

  checkFileSize({ size }: File): boolean {
    const isAccepted = size <= this.getMaxFileSize();
    if (!isAccepted) this.onError({ text: this.getLocalizedText("common-file-too-large") });
    return isAccepted;
  }

  onError(error: { text: string }): void {
    this.resetFile();
    this.props.onReadFileError?.(error);
  }

  // Settings

  allowChange(): boolean {
    return !this.isDisabled() && Boolean(this.props.onChange);
  }

  activeFocusTrap(): boolean {
    return this.context.activeFocusTrap;
  }

  getTabIndex(): number | undefined {
    return this.activeFocusTrap() ? this.props.tabIndex : -1;
  }

  isDisabled(): boolean {
    return this.props.disabled ?? false;
  }

  getMaxFileSize(): number {
    return this.props.maxFileSize || this.getParam<number>(ParamType.maxFileSize) || Number.POSITIVE_INFINITY;
  }

  getFileName(): string {
    const { fileName, emptyFileText } = this.props;
    return this.state.fileName || (fileName ?? (emptyFileText || "No file selected"));
  }

  getButtonText(): string {
    return this.props.buttonText || "Upload";
  }

  getSpokenName(): string {
    return [this.getButtonText(), this.props.label].filter(Boolean).join(": ");
  }

  /** What the whole field is to assistive technology. */
  getSemantics(): AriaAttributes & { role?: AriaRole } {
    return {};
  }

  getAcceptArray(): string[] {
    return this.props.acceptFormats ?? IMAGES;
  }

  getAccept(): string {
    return this.getAcceptArray().join(", ");
  }

  showIcon(): boolean {
    return this.getParam(ParamType.showIconInsteadOfNameInFileInput) === true;
  }

  showName(): boolean {
    return !this.showIcon();
  }

  isSelected(): boolean {
    return Boolean(this.state.fileName || this.props.value);
  }

  // Drawing

  getUploadButtonClassName(): string {
    return "upload-button-block";
  }

  renderInput(): ComponentChildren {
    return (
      <input
        ref={(input) => this.nameFile(input)}
        className="file-input"
        type="file"
        name={this.props.name}
        aria-label={this.getSpokenName()}
        accept={this.getAccept()}
        tabIndex={this.getTabIndex()}
        disabled={this.isDisabled()}
        onChange={this.allowChange() ? this.handleChange : undefined}
      />
    );
  }

  renderFileName(): VNode {
    return (
      <div className="file-name-block">
        <div className="file-name-content">
          <div className="file-name">
            <div className="file-name-text">{this.getFileName()}</div>
          </div>
        </div>
      </div>
    );
  }

  renderUploadIcon(): VNode {
    return (
      <div className={classNames("file-upload-icon-block", this.isSelected() && "selected")}>
        <div className="file-upload-icon-content">
          <div className="icon" role="img" aria-label={this.getFileName()} />
        </div>
      </div>
    );
  }

  renderUploadButtonContentChildren(): ComponentChildren {
    return <div className="upload-button-text">{this.getButtonText()}</div>;
  }

  renderUploadButton(): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.SimpleButton_deprecated);
    const input = this.renderInput();
    // The browser's own input lies over the button, and takes its taps and its focus.
    return (
      <div className={this.getUploadButtonClassName()}>
        <div aria-hidden={input ? "true" : undefined}>
          <Button
            className="upload-button"
            label={this.getSpokenName()}
            tabIndex={input ? undefined : (this.props.tabIndex ?? 0)}
            disable={this.isDisabled()}
            onTouchTap={() => this.onUploadButtonClick()}
          >
            <div className="upload-button-content">{this.renderUploadButtonContentChildren()}</div>
          </Button>
        </div>
        {input}
      </div>
    );
  }

  renderContentChildren(): ComponentChildren {
    return [
      this.showName() && this.renderFileName(),
      this.showIcon() && this.renderUploadIcon(),
      this.renderUploadButton(),
    ];
  }

  override render(): ComponentChildren {
    const className = classNames(
      "file-input-field",
      this.props.className,
      this.isDisabled() && "disabled",
      this.showIcon() ? "use-icon" : "use-name",
    );
    return (
      <div className={className} {...this.getSemantics()}>
        <div className="file-input-field-content">{this.renderContentChildren()}</div>
      </div>
    );
  }
}
