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

  /** Brings the texts that are still missing: of each module, those of the first language that it has. */
  async fetch(languages: string[]): Promise<void> {
    await Promise.all(
      this.modules.map((loaders) => {
        const language = languages.find((name) => hasOwn(loaders, name));
        return language && this.fetchOnce(language, loaders[language]!);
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
