/** Whether two views were made to show the same. What they have made for themselves doesn't count. */
export function isSameSubject(before: object, now: object): boolean {
  return Object.entries(now).every(([field, value]) => {
    const isGiven = !(value instanceof Object) || (isData(value) && Object.keys(value).length > 0);
    return !isGiven || isSame((before as Record<string, unknown>)[field], value);
  });
}

/** Records and lists are compared by what they hold; nodes, stores and callbacks are nothing to compare. */
function isSame(before: unknown, now: unknown): boolean {
  if (!(now instanceof Object)) return Object.is(before, now);
  if (!isData(now)) return true;
  if (!(before instanceof Object) || Object.keys(before).length !== Object.keys(now).length) return false;
  return Object.entries(now).every(([key, value]) => isSame((before as Record<string, unknown>)[key], value));
}

/** Messages of the server have a prototype of their own. */
function isData(value: object): boolean {
  return Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype || '$typeName' in value;
}
