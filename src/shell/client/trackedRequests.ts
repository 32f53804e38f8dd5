/** A long operation of the server whose result the player may come back for. */
export interface TrackedRequest {
  id: string | number;
  entityId: string | number;
  requestType: string | number;
  /** When it was last added, in milliseconds. */
  time: number;
  [field: string]: unknown;
}

export interface TrackedRequestNotice {
  entityId: TrackedRequest["entityId"];
  requestType: TrackedRequest["requestType"];
  statusResult: { id: TrackedRequest["id"]; [field: string]: unknown };
}

export function getLiveRequests(
  requests: TrackedRequest[],
  lifeTime: number,
  now = Date.now(),
): TrackedRequest[] {
  return requests.filter(({ time }) => time + lifeTime > now);
}

/** One request per entity and kind; the same one again only lives longer, which is no change of the list. */
export function addTrackedRequest(
  requests: TrackedRequest[],
  { entityId, requestType, statusResult }: TrackedRequestNotice,
  now = Date.now(),
): TrackedRequest[] {
  const added: TrackedRequest = { ...statusResult, entityId, requestType, time: now };
  const held = requests.find(
    (request) => request.entityId === entityId && request.requestType === requestType,
  );
  if (!held) return [...requests, added];
  if (held.id !== added.id) return requests.map((request) => (request === held ? added : request));
  held.time = now;
  return requests;
}
