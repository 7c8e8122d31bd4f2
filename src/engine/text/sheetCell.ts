import { Rectangle, Texture } from '../display/pixi';

const cut = new WeakMap<Texture, Map<number, Texture>>();

/** One of so many equal cells that stand side by side in a picture. All texts of a sheet share them. */
export function sheetCell(sheet: Texture, count: number, index: number): Texture {
  let cells = cut.get(sheet);
  if (!cells) {
    cells = new Map();
    cut.set(sheet, cells);
  }
  const key = count * 1000 + index;
  let cell = cells.get(key);
  if (!cell) {
    const { x, y, width, height } = sheet.frame;
    const frame = new Rectangle(x + (index * width) / count, y, width / count, height);
    cell = new Texture({ source: sheet.source, frame });
    cells.set(key, cell);
  }
  return cell;
}
