const HANDLER = /^NDGC_(\d+)$/;

/** The commands that a store takes. After each of them its event draws anew. */
export function commandsOf(store: (object & { readonly hears?: object }) | undefined): ReadonlySet<number> {
  const names = store ? Object.getOwnPropertyNames(Object.getPrototypeOf(store.hears ?? store)) : [];
  return new Set(names.map((name) => Number(HANDLER.exec(name)?.[1] ?? 0)).filter(Boolean));
}
