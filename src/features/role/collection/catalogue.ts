import { TableMng } from '../../../core/data/TableMng';
import { TujianType } from '../../../state/heroes/PBtujian';

/** Something that can be collected: `id` is its row. */
export interface Piece {
  readonly type: TujianType;
  readonly id: number;
  readonly quality: number;
}

/** Everything of a kind: heroes and manuals by their first forms. */
function piecesOf(type: TujianType): Piece[] {
  const toPiece = (id: string | number, quality: number): Piece => ({ type, id: Number(id), quality });
  if (type === TujianType.heroes) {
    return TableMng.getTB('xktj').aIds.map((id) => toPiece(id, TableMng.v_n('xiake', id, 'pinzhi')));
  }
  if (type === TujianType.weapons) {
    const weapons = TableMng.getTB('shenb');
    return weapons.aIds.map((id) => toPiece(id, weapons.v_n(id, 'zbpz')));
  }
  const manuals = TableMng.getTB('xkgongfa');
  return manuals.aIds
    .filter((id) => manuals.v_n(id, 'chusgongf') === Number(id))
    .map((id) => toPiece(id, manuals.v_n(id, 'pinz')));
}

/** The same by quality, the rarest first. */
export function groupsOf(type: TujianType): [quality: number, pieces: Piece[]][] {
  const groups = new Map<number, Piece[]>();
  for (const piece of piecesOf(type)) groups.set(piece.quality, [...(groups.get(piece.quality) ?? []), piece]);
  return [...groups].sort(([a], [b]) => b - a);
}
