/**
 * Whether an owner has ended: nodes say `destroyed`, views `isdelete`. Timers, tweens and listeners end with their owner
 * by this.
 */
export function isGone(owner: object): boolean {
  const { destroyed, isdelete } = owner as { destroyed?: unknown; isdelete?: unknown };
  return destroyed === true || isdelete === true;
}
