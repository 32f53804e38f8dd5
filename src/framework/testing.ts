import { Facade } from "./Facade";

/** A new hub with what the launcher registers before any widget; `params` adds or replaces. */
export function createFacade(params: Record<string, unknown> = {}): Facade {
  const facade = new Facade();
  const defaults = {
    pokerWidgetScopeName: "PokerWidgets",
    throttleModelChangesDelay: 50,
    registerParamUtil: facade,
    designType: "phone",
    mobileDetect: { phone: () => "phone", tablet: () => false, mobile: () => "phone", os: () => "AndroidOS" },
    ...params,
  };
  for (const [name, value] of Object.entries(defaults)) facade.registerParam(name, value);
  return facade;
}

/** The bodies that arrive under a notification name from now on. */
export function listenTo(facade: Facade, name: string): unknown[] {
  const bodies: unknown[] = [];
  facade.addNotificationListener(name, (body) => bodies.push(body));
  return bodies;
}

/** Until the browser has drawn what was changed, and has told its observers and ended its animations. */
export async function drawn(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
}
