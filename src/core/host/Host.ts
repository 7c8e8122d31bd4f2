import { platform } from '../../engine';

type HostMembers = Record<string, unknown>;

const host = globalThis as unknown as HostMembers;

function call(owner: unknown, name: string, args: readonly unknown[]): unknown {
  const hook = (owner as HostMembers | undefined)?.[name];
  if (typeof hook !== 'function') return undefined;
  try {
    return hook.apply(owner, args);
  } catch (error) {
    // The host's faults are told, and stop nothing of the game.
    platform.reportError(error);
    return undefined;
  }
}

export function hasHook(name: string): boolean {
  return typeof host[name] === 'function';
}

/** Whether the phone app offers a function. */
export function hasNative(name: string): boolean {
  return typeof (host.native as HostMembers | undefined)?.[name] === 'function';
}

/** Calls a hook of the host page; one that the page lacks is skipped. */
export function callHost(name: string, ...args: readonly unknown[]): unknown {
  return call(host, name, args);
}

/** Calls a function of the object `native`, which the phone app puts into the page; a missing one is skipped. */
export function callNative(name: string, ...args: readonly unknown[]): unknown {
  return call(host.native, name, args);
}

/** A plain value that the host page keeps on the window. */
export function hostFlag(name: string): unknown {
  return host[name];
}
