/*
 * Turns notices of the client's scope into messages for the host, all sent through one helper that
 * calls `pokerWidgetSend`. Each handler fixes the shape of its message and fills in defaults for
 * what the notice left undefined. Nothing is stored or returned, so a relay's only effect is the
 * message it sends.
 */
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { withScheme } from "#services/page/addressChecks";

/** What widgets ask the host to do. */
export function addHostRelays(client: PokerWidgetBaseController): void {
  const send = (type: string, body?: object) => client.pokerWidgetSend(type, body);
  // A missing url is passed on as it is, since `withScheme` only runs on one that has content.
  client.addScopeHandler(NotificationType.OPEN_LINK, ({ url, target = "_blank" }) =>
    send(WidgetMessageType.OPEN_LINK, { data: { url: url && withScheme(url), target } }),
  );
  client.addScopeHandler(NotificationType.OPEN_IFRAME, ({ url, className = null }) =>
    send(WidgetMessageType.OPEN_IFRAME, { data: { url, className } }),
  );
  // The options travel as JSON text, so a notice without any sends `opt` as "{}" and `pageType` as
  // null.
  client.addScopeHandler(
    NotificationType.SHOW_APPLICATION_PAGE,
    ({ deepLinkPageType = null, deepLinkOptions = {} }) =>
      send(WidgetMessageType.SHOW_APPLICATION_PAGE, {
        data: { pageType: deepLinkPageType, opt: JSON.stringify(deepLinkOptions) },
      }),
  );
  // Here the id stands at the top level of the body, not under `data` as in the relays above.
  client.addScopeHandler(NotificationType.W_B_HIDE_BANNER, ({ bannerId }) =>
    send(WidgetMessageType.W_B_HIDE_BANNER, { id: bannerId }),
  );
  client.addScopeHandler(NotificationType.PW_SHOW_WEB3_BINDING_SCREEN, () =>
    send(WidgetMessageType.SHOW_WEB_3_BINDING),
  );
}
