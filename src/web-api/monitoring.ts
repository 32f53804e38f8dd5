/*
 * Asks for the state of a running operation and reads its progress from the reply. The address
 * comes from the client model's lobby options, so these must be there before the first request;
 * otherwise `getWebApiUrl` throws.
 */
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService } from "./BaseWebService";
import { type ReplyDocument, resourcesOf } from "./replyDocument";

/** Asks how far an operation is that the server goes on with after its reply; that server has its own address. */
export class SymfonyWebService extends BaseWebService {
  override getWebApiUrl(): string {
    const address = this.getClientModel()?.getLobbyOptions()?.customOptions?.symfonyApiUrl;
    if (!address) throw new Error("Symfony API URL is not defined");
    return String(address);
  }

  monitoringStatus(path: string): Promise<ReplyDocument> {
    return this.send(path, null, { method: "GET", useCaptcha: false });
  }
}

export interface MonitoringStatus {
  id?: string;
  progress?: number;
  success?: boolean;
}

export class SymfonyDataParser extends BaseDataParser {
  parseMonitoringStatus(document: ReplyDocument): MonitoringStatus {
    const { progress, success } = this.parseSuccessData<MonitoringStatus>(document);
    // The id belongs to the resource, not to its attributes, so it is read separately. With an
    // empty `data` list all three fields are undefined.
    return { id: resourcesOf(document)[0]?.id, progress, success };
  }
}

export const monitoring = serviceGroup({
  symfonyWebService: SymfonyWebService,
  symfonyDataParser: SymfonyDataParser,
});
