/** Reads "top,right,bottom,left"; what is missing is 0. */
export function sides(text: string): [top: number, right: number, bottom: number, left: number] {
  const [top = 0, right = 0, bottom = 0, left = 0] = text.split(',').map((side) => Number(side) || 0);
  return [top, right, bottom, left];
}
