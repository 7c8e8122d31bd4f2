/**
 * Stores and helpers of higher layers and of other groups of features, by class name. The module of a helper adds its type
 * by declaration merging and provides the class when it loads; lower layers ask for it here and treat a missing one as
 * "not open".
 *
 *   declare module '../core/data/registry/helpers' { interface Helpers { FuBenHelp: typeof FuBenHelp } }
 *   provide('FuBenHelp', FuBenHelp);
 *   use('FuBenHelp')?.maxPassGkID() ?? 0
 */
// biome-ignore lint/suspicious/noEmptyInterface: the modules of the helpers fill it
export interface Helpers {}

const helpers = new Map<keyof Helpers, unknown>();

export function provide<K extends keyof Helpers>(name: K, helper: Helpers[K]): void {
  helpers.set(name, helper);
}

export function use<K extends keyof Helpers>(name: K): Helpers[K] | undefined {
  return helpers.get(name) as Helpers[K] | undefined;
}
