import { serviceGroup } from "../serviceGroup";
import { cleanMarkup } from "./cleanMarkup";

export class HtmlFilter {
  process(html: string): string {
    return cleanMarkup(html);
  }
}

/** For widgets that show texts of the server as markup; the sanitizer comes with them. */
export const markup = serviceGroup({ widgetsHtmlXssFilter: HtmlFilter });
