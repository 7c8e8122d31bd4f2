import { PBrole } from '../../../../core/data/PBrole';
import { use } from '../../../../core/data/registry/helpers';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item } from '../../../../proto';

/** The things of a reward text; experience with the bonus that a role behind the world's level gets. */
export function stageReward(text: string): Item[] {
  const items = text ? (use('ItemHelp')?.randAndSurely(text) ?? []) : [];
  if (!PBrole.haveExpUp) return items;
  return items.map((item) => (item.type === AttrId.Exp ? { ...item, num: PBrole.expCheckWorld(item.num) } : item));
}
