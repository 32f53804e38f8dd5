import { createQueryFromObject } from "./serverValues";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    formHelper: FormHelper;
  }
}

/** Sends a form to another server and reads its answer, where a browser would leave the page. */
export class FormHelper {
  async sendRequest(url: string, contentType: string, method: string, fields: object): Promise<unknown> {
    const data = this.createUrlData(fields);
    const address = method === "get" && data ? url + (url.includes("?") ? "&" : "?") + data : url;
    const reply = await fetch(address, {
      method,
      headers: { "Content-type": contentType },
      ...(method === "post" && { body: data }),
    });
    return reply.json();
  }

  createUrlData(fields: object): string {
    return createQueryFromObject(fields);
  }
}
