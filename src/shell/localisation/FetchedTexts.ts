import { hasOwn } from "#framework/utils";
import type { LocaleTable, Texts } from "#registry/notices";

type TextsLoader = () => Promise<Texts>;

export type TextLoaders = Record<string, TextsLoader>;

/**
 * The texts of a widget with a file per language, `texts/de.ts`. English comes with the widget and fills the gaps:
 * `textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]))`.
 */
export function textFiles(en: Texts, files: Record<string, () => Promise<unknown>>): LocaleTable {
  const table: LocaleTable = { en };
  for (const [path, load] of Object.entries(files)) {
    const locale = path.slice(path.lastIndexOf("/") + 1, path.lastIndexOf("."));
    table[locale] = async () => ((await load()) as { default: Texts }).default;
  }
  return table;
}

/** The texts that modules keep in a file per language: only the languages that are spoken get fetched. */
export class FetchedTexts {
  private readonly modules: TextLoaders[] = [];
  private readonly fetches = new Map<TextsLoader, Promise<void>>();

  constructor(private readonly onTexts: (locale: string, texts: Texts) => void) {}

  add(loaders: TextLoaders): void {
    this.modules.push(loaders);
  }

  /** Brings the texts that are still missing; a module that lacks the language gives those of the fallback. */
  async fetch(locale: string, fallback: string): Promise<void> {
    await Promise.all(
      this.modules.map((loaders) => {
        const source = hasOwn(loaders, locale) ? locale : fallback;
        const load = loaders[source];
        return load && this.fetchOnce(source, load);
      }),
    );
  }

  private fetchOnce(locale: string, load: TextsLoader): Promise<void> {
    const started = this.fetches.get(load);
    if (started) return started;
    const fetch = load().then((texts) => this.onTexts(locale, texts));
    this.fetches.set(load, fetch);
    fetch.catch(() => this.fetches.delete(load));
    return fetch;
  }
}
