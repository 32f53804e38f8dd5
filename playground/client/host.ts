import * as WidgetMessageType from "#registry/WidgetMessageType";

/** A command URL of the widgets, taken apart. */
export interface Command {
  url: string;
  type: string;
  data: Record<string, string>;
}

/** What a person decides at a native client; tests decide it in advance. */
export interface HostAnswers {
  confirm(request: Record<string, string>): boolean | Promise<boolean>;
  /** Null when the player closed the picker without a choice. */
  selectFile(request: Record<string, string>): SelectedFile | null | Promise<SelectedFile | null>;
}

export interface SelectedFile {
  fileName: string;
  /** A data URL. */
  image: string;
}

/**
 * Plays the native client: notes the widgets' commands and answers those that want an answer. It lives outside
 * the widget page, in the page of the playground or in a test, and speaks with it through two functions.
 */
export class NativeHost {
  readonly commands: Command[] = [];
  private readonly storage = new Map<string, string>();
  private clipboard = "";

  constructor(
    private readonly send: (type: string, data?: object) => void,
    private readonly answers: HostAnswers,
    private readonly onCommand: (command: Command) => void = () => {},
  ) {}

  async receive(url: string) {
    const command = parseCommand(url);
    this.commands.push(command);
    this.onCommand(command);
    await this.answer(command);
  }

  private async answer({ type, data }: Command) {
    switch (type) {
      case WidgetMessageType.STORAGE_SET:
        this.storage.set(data.key ?? "", data.value ?? "");
        break;
      case WidgetMessageType.STORAGE_GET:
        this.send(WidgetMessageType.STORAGE_ITEM, {
          key: data.key,
          value: this.storage.get(data.key ?? "") ?? "",
        });
        break;
      case WidgetMessageType.COPY_TO_CLIPBOARD:
        this.clipboard = data.text ?? "";
        break;
      case WidgetMessageType.GET_CLIPBOARD_TEXT:
        this.send(WidgetMessageType.CLIPBOARD_TEXT, { text: this.clipboard });
        break;
      case WidgetMessageType.SHOW_CONFIRM: {
        const isConfirmed = await this.answers.confirm(data);
        this.send(WidgetMessageType.CONFIRM, { id: Number(data.id), value: isConfirmed ? 1 : 0 });
        break;
      }
      case WidgetMessageType.SELECT_FILE: {
        const file = await this.answers.selectFile(data);
        this.send(WidgetMessageType.FILE_SELECTED, {
          id: Number(data.id),
          ...(file ?? { error: "cancelled" }),
        });
        break;
      }
    }
  }
}

/** Values travel unencoded: one ends where "&" and a further key follow, but a stored text may hold that too. */
function parseCommand(url: string): Command {
  const [, type = "", rest = ""] = /^poker:\/\/([^/]*)\/?(.*)$/s.exec(url) ?? [];
  if (type === "alert") {
    const [text = "", title = "", kind = ""] = rest.split("/");
    return { url, type, data: { text: text.replaceAll("%2F", "/"), title, kind } };
  }
  if (type === WidgetMessageType.COPY_TO_CLIPBOARD) return { url, type, data: { text: rest } };
  const stored = /^\?key=(.*?)&value=(.*)&protect=(\w+)$/s.exec(rest);
  if (stored) return { url, type, data: { key: stored[1]!, value: stored[2]!, protect: stored[3]! } };
  const fields = rest.replace(/^\?/, "").split(/&(?=[\w-]+=)/);
  const pairs = fields
    .filter(Boolean)
    .map((field) => [field.split("=", 1)[0]!, field.slice(field.indexOf("=") + 1)]);
  return { url, type, data: Object.fromEntries(pairs) };
}
