import type { Texts } from "#registry/notices";

export type TextLoaders = Record<string, (() => Promise<Texts>) | null>;

/** The texts that modules keep in a file per language: only the languages that are spoken get fetched. */
export class FetchedTexts {
  private readonly modules: TextLoaders[] = [];

  constructor(private readonly onTexts: (locale: string, texts: Texts) => void) {}

  add(loaders: TextLoaders): void {
    this.modules.push(loaders);
  }

  /** Brings the texts that are still missing; a module that lacks the language gives those of the fallback. */
  async fetch(locale: string, fallback: string): Promise<void> {
    await Promise.all(
      this.modules.map(async (loaders) => {
        const source = locale in loaders ? locale : fallback;
        const texts = await loaders[source]?.();
        loaders[source] = null;
        if (texts) this.onTexts(source, texts);
      }),
    );
  }
}
