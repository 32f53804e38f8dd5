export type Attributes = Record<string, unknown>;
type Identity = { type: string; id: string };

export interface Resource extends Identity {
  attributes?: Attributes;
  relationships?: Record<string, { data: Identity | Identity[] }>;
}

/** A reply's body as it travels: a JSON:API document. */
export interface Document {
  data?: Resource | Resource[];
  included?: Resource[];
  meta?: Attributes;
  links?: Attributes;
  errors?: Problem[];
}

/** One entry of `errors`; the pointer names the field that the player has to correct. */
export interface Problem {
  status: number;
  title: string;
  detail?: string;
  code?: string;
  source?: { pointer: string };
}

export function resource(
  type: string,
  id: string | number,
  attributes?: object,
  relationships?: Record<string, Resource | Resource[]>,
): Resource {
  const result: Resource = { type, id: String(id), attributes: attributes as Attributes };
  if (relationships) {
    result.relationships = Object.fromEntries(
      Object.entries(relationships).map(([name, related]) => [name, { data: identities(related) }]),
    );
  }
  return result;
}

function identities(related: Resource | Resource[]): Identity | Identity[] {
  const identity = ({ type, id }: Resource) => ({ type, id });
  return Array.isArray(related) ? related.map(identity) : identity(related);
}

/** A single resource that only says how an action went. */
export const result = (attributes: object = { success: true }): Document => ({
  data: resource("result", 1, attributes),
});

/** Thrown by a route: the call ends with these errors. */
export class Refusal extends Error {
  constructor(readonly problems: Problem[]) {
    super(problems[0]?.title);
  }
}

export function refuse(title: string, problem: Partial<Problem> = {}): never {
  throw new Refusal([{ status: 422, title, detail: title, ...problem }]);
}

/** Refuses one field, named as in the code (`phoneNumber`); the pointer carries it with hyphens. */
export function refuseField(field: string, detail: string): never {
  refuseFields({ [field]: detail });
}

export function refuseFields(details: Record<string, string>): never {
  throw new Refusal(
    Object.entries(details).map(([field, detail]) => {
      const segment = field.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
      return {
        status: 422,
        title: detail,
        detail,
        code: "notValid",
        source: { pointer: `data/attributes/${segment}` },
      };
    }),
  );
}
