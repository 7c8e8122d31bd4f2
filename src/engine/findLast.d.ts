// Browsers have these methods as long as the rest of the language level that the client is built for; only its name says a
// later year.
declare global {
  interface ReadonlyArray<T> {
    findLast<S extends T>(fits: (value: T, index: number, array: readonly T[]) => value is S): S | undefined;
    findLast(fits: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
    findLastIndex(fits: (value: T, index: number, array: readonly T[]) => unknown): number;
  }
  interface Array<T> {
    findLast<S extends T>(fits: (value: T, index: number, array: T[]) => value is S): S | undefined;
    findLast(fits: (value: T, index: number, array: T[]) => unknown): T | undefined;
    findLastIndex(fits: (value: T, index: number, array: T[]) => unknown): number;
  }
}

export {};
