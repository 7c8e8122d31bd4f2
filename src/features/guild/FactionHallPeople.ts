import { TableMng } from '../../core/data/TableMng';
import type { Node } from '../../engine';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import type { MemberShortInfo } from '../../proto';
import { FactionHallPersonUI } from './FactionHall.ui';

const FIGURE_SCALE = 0.33;
/** Where people stand in the hall: the leader before his seat, the others on both sides, those in front last. */
const PLACES = [
  [450, 640],
  [280, 640],
  [620, 640],
  [110, 710],
  [790, 710],
  [236, 826],
  [664, 826],
] as const;

/** Those of the highest positions meet in the hall. */
export function showHallPeople(parent: Node, members: readonly MemberShortInfo[]): void {
  parent.destroyChildren();
  const rankOf = ({ position }: MemberShortInfo) => position || Number.POSITIVE_INFINITY;
  const present = [...members].sort((a, b) => rankOf(a) - rankOf(b)).slice(0, PLACES.length);
  for (const [index, { avatar, name }] of present.entries()) {
    const [x, y] = PLACES[index]!;
    const person = parent.addChild(new FactionHallPersonUI()).pos(x, y);
    person.lb_name.text = name;
    SkeletonMng.addXiaKeZS(TableMng.v_n('toux', avatar, 'touxid'), person.spr_model, 0, 0, FIGURE_SCALE);
  }
}
