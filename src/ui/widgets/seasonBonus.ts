/*
 * Lays a ribbon with the player's season bonus over those goods cells whose type is one of two
 * season point ids. Nothing here takes an earlier ribbon away, so a second call on the same cells
 * adds another.
 */
import { PBrole } from '../../core/data/PBrole';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import { Image, Label } from '../../engine';
import type { GoodsItem } from './GoodsItem';

const WIDTH = 132;
const POINTS: readonly number[] = [AttrId.SaiJiRankJiFen, AttrId.SaiJiRankJiFen2];

/** Tells on the cells with season points how many more the player gets than they say. */
export function showSeasonBonus(cells: readonly GoodsItem[]): void {
  const bonus = PBrole.getSeasonVipAdd();
  // Without a bonus the cells stay untouched.
  if (bonus <= 0) return;
  for (const cell of cells.filter(({ goodsType }) => POINTS.includes(goodsType))) {
    const ribbon = cell.body.addChild(new Image('res/common/element/vq_skillbg_01.png')).size(WIDTH, 30);
    // The label is as wide as its ribbon, so centring the text centres it there.
    const label = ribbon.addChild(new Label(GameUtil.format(Lang.v('common', 'baifenbijiacheng'), bonus)));
    Object.assign(label, { width: WIDTH, align: 'center', fontSize: 26, color: '#ffffff' });
  }
}
