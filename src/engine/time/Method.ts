/** Any method; it is called with its owner as `this`. */
export type Method = (...args: never[]) => unknown;

type AnyMethod = (this: unknown, ...args: readonly unknown[]) => unknown;

/** Calls a method with bound arguments. */
export function callMethod(owner: object | null, method: Method, args: readonly unknown[] | null | undefined): unknown {
  const call = method as unknown as AnyMethod;
  return args && args.length > 0 ? call.apply(owner, args as unknown[]) : call.call(owner);
}
