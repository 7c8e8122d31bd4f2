// The wheat is ripe; whoever cuts it eats as much as he can.

import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { wheatRunner } from '../../../kits/games/runner/runners';
import { runner } from '../../../kits/kinds/game';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { idsIn, numeral, shop } from '../../../kits/kinds/shop';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { earsFor, hasFieldNews } from './harvest';
import { PBact230501 as store } from './PBact230501';

/**
 * Here price and limit are tied to the columns payID and num. The table also has a column that is
 * itself called limit, which isKept below reads.
 */
const GOODS = rows('mayshop', { price: 'payID', limit: 'num' });
const INK = '#0b8940';

/** A layer opens with a purchase in the one before it. */
const isLocked = (layer: number): boolean => layer > 1 && (store.info?.nowLayor ?? 0) < layer - 1;
/**
 * Takes a plain number or a ready numeral, as the refusal and the hint write the layer
 * differently.
 */
const opensWith = (layer: number | string): string => GameUtil.format(Lang.v('act2305', 'unluckask'), layer);

// The call stands at the top level, so importing this module is enough to register the event.
event({
  name: 'Act230501',
  folder: 'act2305/act230501',
  system: SysId.ACT_WUYI,
  store,
  opener: 'WuYi2023_SUI',
  texts: 'act2305',
  rules: 96,
  pages: [
    runner(
      { name: 'Act230501Fuli', id: 1, tab: '赶麦' },
      {
        run: wheatRunner,
        // Before the store has its info there are no runs left.
        left: () => store.info?.gameTime ?? 0,
        report: store.reqWiYiMinGame,
        says: (score) => {
          const green = (number: number) => HtmlText.font(number, INK);
          // The score comes first and the ears second, as the text fills its places in that order.
          return GameUtil.format(Lang.v('act2305', 'maisuizh'), green(score), green(earsFor(score)));
        },
      },
    ),
    {
      name: 'Act230501Jinka',
      id: 200,
      tab: '金镰',
      sign: 'crown',
      // The same condition as for the dot on the page itself: the card is owned and the reward of
      // today is still there.
      red: () => (store.info?.card ?? false) && !store.info?.cardTodayReward,
      // Imported only when the page is made, so its code isn't loaded with the event's entry.
      make: async () => new (await import('./CardPage')).CardPage(),
    },
    {
      name: 'Act230501Foison',
      id: 300,
      tab: '麦田',
      sign: 'flower',
      red: hasFieldNews,
      // As above, the page waits for its first use; hasFieldNews comes from harvest, so the dot
      // works without it.
      make: async () => new (await import('./FieldPage')).FieldPage(),
    },
    packs(
      { name: 'Act230501LiBao', id: 400 },
      {
        ...rows('maypackage'),
        freeStays: true,
        takesFree: true,
        record: (id) => boughtPack(store.find('gift', id)),
        claim: store.reqWiYiGift,
      },
    ),
    shop(
      { name: 'Act230501Shop', id: 500, bar: '111_3008704' },
      {
        ...GOODS,
        // The goods on offer depend on openSerDay, which counts as 0 until the info is there.
        ids: () => idsIn(GOODS, 'kfts', store.info?.openSerDay ?? 0),
        record: (id) => ({ bought: store.find('shop', id)?.num }),
        // Asks the table without the renaming in GOODS, where limit would mean num.
        isKept: (id) => numberOf(rows('mayshop'), id, 'limit') === 1,
        layers: {
          of: (id) => numberOf(GOODS, id, 'layer'),
          isLocked,
          // Names the layer that needs a purchase, not the locked one. With nowLayor 1, layer 3 is
          // locked because 1 < 3 - 1, and the text speaks of layer 2.
          refusal: (layer) => opensWith(layer - 1),
          hint: (layer) => (isLocked(layer) ? opensWith(numeral(layer - 1)) : ''),
        },
        buy: store.reqWiYiShop,
        answers: [5557],
      },
    ),
  ],
});
