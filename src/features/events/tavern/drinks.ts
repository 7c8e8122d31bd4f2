/*
 * Decides how bowls are paid for and drawn, and which prizes are shown beforehand. A draw bar
 * works through drinks, whose draw checks the player's coins, asks about larger counts and then
 * sends 5955 through the store. The price comes from one setting, shared by the check and the
 * shown cost.
 */
import { askOnce, say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import { chancesOf } from '../../../kits/kinds/kit/chances';
import { canDraw, type Drawing } from '../../../kits/kinds/kit/DrawBar';
import { type DrawCount, multiplied } from '../../../kits/kinds/kit/Draws';
import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { goodsIcon } from '../../../ui/widgets/goodsTexts';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact231010 as store } from './PBact231010';

const PRIZES = rows('jhxy_draw');
const ICON = 40;

/** Many bowls are asked about, with what the player has; the server takes what it takes. */
function drink(count: DrawCount): void {
  const coin = ItemCreateHelp.createItemByString(setting('jhxy_const', 5));
  const held = CommonHelp.getItemOrPropNum(coin.type, coin.id);
  if (held < 1) {
    say(Lang.v('act2310', 'noEnough'));
    return;
  }
  if (count === 1) {
    store.askDraw(count);
    return;
  }
  // With 7 coins and a count of 10 the question names 7, while the request still carries 10.
  const text = GameUtil.format(Lang.v('act2310', 'shifhouxiaohao'), goodsIcon(coin, ICON), Math.min(count, held));
  askOnce(Uncheck.ACT_231010_ZP, store, text, () => store.askDraw(count));
}

export const drinks: Drawing = {
  store,
  cost: (count) => multiplied(setting('jhxy_const', 5), count),
  draw: drink,
  words: (count) => GameUtil.format(Lang.v('act2310', 'changyin'), count),
  short: 'sends',
};

export const canDrink = () => canDraw(drinks);

/** The prizes of the highest band that the role has reached, with their chances. */
export function drinkPrizes(): PrizeGroup[] {
  const bands = [...new Set(idsOf(PRIZES).map((id) => numberOf(PRIZES, id, 'LV')))];
  // findLast needs the bands in rising order in the table. With bands 1, 40 and 60, a role of
  // level 50 gets 40; below the first band, or before the info, the first is used.
  const band = bands.findLast((level) => (store.info?.roleLv ?? 0) >= level) ?? bands[0];
  // This rows hides the imported function of that name. Rewards and chances both follow its order,
  // so they stay paired.
  const rows = idsOf(PRIZES).filter((id) => numberOf(PRIZES, id, 'LV') === band);
  return [
    {
      name: Lang.v('act2310', 'under'),
      rewards: rows.map((id) => textOf(PRIZES, id, 'reward')).join(),
      chances: chancesOf(rows.map((id) => numberOf(PRIZES, id, 'pro'))),
    },
  ];
}
