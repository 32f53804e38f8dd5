/*
 * Reads the products of the in-app store with their prices, and sends purchases. The reads fill
 * `<product>` in their paths, whereas a purchase has a fixed path.
 */
import { serviceGroup } from "#services/serviceGroup";
import { BaseWebService, type RequestData } from "./BaseWebService";
import { withPromise } from "./operations";
import type { ReplyDocument } from "./replyDocument";

export class InternalStoreWebService extends BaseWebService {
  getStoreItems = withPromise("GET in-app-purchases/products");
  getStoreItem = withPromise("GET in-app-purchases/products/<product>");
  getStoreItemPrices = withPromise("GET in-app-purchases/products/<product>/prices");

  /** The first argument is the store's affair; the server needs only the data. */
  purchase(_product: unknown, data: RequestData = {}): Promise<ReplyDocument> {
    // Goes out as POST: `purchase({ id: 3 }, { priceId: 8 })` sends `priceId` alone.
    return this.send("in-app-purchases/store/internal/purchase", data, { repeatable: false });
  }
}

export const store = serviceGroup({
  internalStoreWebService: InternalStoreWebService,
});
