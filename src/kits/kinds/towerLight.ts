/** The cells of a tower from its top down, as [layer from 1, index from 0]. */
type Cell = readonly [layer: number, index: number];

const LAPS = 3;

const isSame = ([layer, index]: Cell, other: Cell) => layer === other[0] && index === other[1];
const range = (length: number) => Array.from({ length }, (_, index) => index);

/**
 * What a draw lights, step by step. A single prize, which may stand on several cells, is looked for along its layer, many
 * from layer to layer; then the light goes from cell to cell and stays on those that were won.
 */
export function towerLight(
  sizes: readonly number[],
  won: readonly Cell[],
  isSingle = won.length === 1,
): readonly (readonly Cell[])[] {
  if (won.length === 0) return [];
  const cellsOf = (layer: number) => range(sizes[layer - 1] ?? 0).map((index): Cell => [layer, index]);
  const layers = range(sizes.length).map((index) => sizes.length - index);
  const cells = isSingle ? cellsOf(won[0]![0]) : layers.flatMap(cellsOf);
  const lap = isSingle ? cells.map((cell) => [cell]) : [...layers.map(cellsOf), []];
  const last = Math.max(...won.map((prize) => cells.findIndex((cell) => isSame(cell, prize))));
  const sweep = cells
    .slice(0, last + 1)
    .map((cell, index) =>
      cells.filter((other, at) => at < index && won.some((prize) => isSame(other, prize))).concat([cell]),
    );
  return [...range(LAPS).flatMap(() => lap), ...sweep];
}
