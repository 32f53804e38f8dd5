import { cleanMarkup } from "#services/page/cleanMarkup";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    widgetsHtmlXssFilter: HtmlFilter;
  }
}

/** Cleans texts of the server that widgets show as markup. */
export class HtmlFilter {
  process(html: string): string {
    return cleanMarkup(html);
  }
}
