/**
 * The named openers of all screens. Each feature adds the type of its openers by declaration merging and the openers
 * themselves when it loads. Code calls `UIOpen.BagShow?.()`; tables, the host and story steps name an opener as text and
 * get it from `findOpener`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Openers {}

export type Opener = (...args: unknown[]) => unknown;

// Without a prototype, so that a name from outside ("constructor") finds nothing that isn't an opener.
export const UIOpen: Partial<Openers> = Object.create(null);

export function addOpeners(openers: Partial<Openers>): void {
  Object.assign(UIOpen, openers);
}

/** The opener of a name that comes from a table, the host or the server. */
export function findOpener(name: string): Opener | undefined {
  const opener: unknown = (UIOpen as Record<string, unknown>)[name];
  return typeof opener === 'function' ? (opener as Opener) : undefined;
}
