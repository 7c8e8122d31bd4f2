/** The small icon of a resource or attribute. */
export function resourceIcon(id: number | string): string {
  return `res/common/resicon/${id}.png`;
}
