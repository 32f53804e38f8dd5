/** What belongs to a widget can't live outside a scope: closing the widget would leave it behind. */
export function requireScope(owner: object, scopeName: string | null | undefined): void {
  if (!scopeName) throw new Error(`Scope name is not defined in "${owner.constructor.name}"!`);
}
