/*
 * Turns widget messages into addresses for the native client. Loading is the exception: it starts
 * the reading of the configuration and sends no address. Nothing here goes through the emitter,
 * since the override doesn't call the base method.
 */
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { BasePokerWidgets } from "./BasePokerWidgets";
import { createAlertUrl, createCommandUrl } from "./commandUrl";

interface MessageBody {
  text?: string;
  data?: Record<string, unknown>;
}

/** The bridge to the native client: each message becomes an address that the client understands. */
export class QtPokerWidgets extends BasePokerWidgets {
  override send(messageType: string, body: MessageBody = {}): void {
    switch (messageType) {
      case WidgetMessageType.ON_LOAD:
        this.init();
        return;
      case WidgetMessageType.ON_ALERT:
        this.deliver(createAlertUrl(this.getLocalizedText("pw-info") || "info", body.text));
        return;
      case WidgetMessageType.ON_ERROR:
        this.deliver(createAlertUrl(this.getLocalizedText("pw-error") || "error", body.text));
        return;
      default:
        this.deliver(createCommandUrl(messageType, body));
    }
  }

  /**
   * The client is looked up anew for every message, so a function that it gains or loses later
   * counts from the next message on.
   */
  private deliver(url: string): void {
    const client = window.PokerInterface;
    if (typeof client?.sendPokerCommand === "function") client.sendPokerCommand(url);
    else window.open(url);
  }
}
