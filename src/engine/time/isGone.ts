/**
 * Whether an owner has ended: nodes say `destroyed`, views `isdelete`. Timers, tweens and listeners end with their owner
 * by this.
 */
export function isGone(owner: object): boolean {
  const { destroyed, isdelete } = owner as { destroyed?: unknown; isdelete?: unknown };
  return destroyed === true || isdelete === true;
}

/** Whether an owner ends at all: stores and helpers are always there. */
export const canGo = (owner: object): boolean => 'destroyed' in owner || 'isdelete' in owner;
