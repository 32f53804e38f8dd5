import { composeStyleTable, type StyleRows } from "./styleTable";

/** The class that a theme's module exports: it hands out the style table made of the given rows. */
export function themeEntry(...tables: StyleRows[]) {
  return class ThemeEntry {
    static readonly _t = "ui-theme";

    private readonly data = Object.freeze(composeStyleTable(...tables));

    getData() {
      return this.data;
    }

    /** The colour word of a style key such as "v_small_flat_c_dark". */
    findColor(styleKey: string) {
      return findWord(styleKey, /(?:_|^)c_(.*?)(?:_\w_|$)/);
    }

    findVariant(styleKey: string) {
      return findWord(styleKey, /(?:_|^)v_(.*?)(?:_\w_|$)/);
    }
  };
}

const findWord = (styleKey: string, pattern: RegExp) => pattern.exec(styleKey)?.[1] || null;
