/*
 * Builds the event page that sells gifts singly or all in one bundle. What is already bought is
 * read from the store on each call: feedBackBuy lists single gifts, isPack stands for the bundle.
 * The buttons here only start a payment or show a message, and none of them marks anything as
 * bought.
 */
import { ask, say } from '../../../core/data/registry/prompts';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import type { EventPage, PageOptions } from '../../../kits/events/EventRecord';
import { CommonHelp } from '../../../state/CommonHelp';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact231123 as store } from './PBact231123';

// Three gifts, cheaper together. Whoever buys one of them alone can't have the bundle any more.

const GIFTS = rows('zn_gift');

const product = (): number => Number(setting('zn_const', 1));
const bought = (): readonly number[] => store.info?.feedBackBuy ?? [];
const isPacked = (): boolean => store.info?.isPack ?? false;
/**
 * With gift 2 bought alone this is true; once isPack is set it is false, whatever feedBackBuy
 * holds.
 */
const isSplit = (): boolean => bought().length > 0 && !isPacked();

/**
 * The first single purchase gives up the bundle, so the player is asked before it. Once the bundle
 * is lost there is nothing more to warn about, and payment starts at once.
 */
function buyOne(id: number): void {
  const pay = () => VexGlobal.Pay(numberOf(GIFTS, id, 'chongzhi'));
  if (isSplit()) {
    pay();
    return;
  }
  ask(null, Lang.v('act2311', 'lb_HLBuyTip'), () => pay());
}

function buyAll(): void {
  if (isSplit()) say(Lang.v('act2311', 'lb_packTip'));
  else VexGlobal.Pay(product());
}

export function bundle(page: PageOptions): EventPage {
  // The bundle counts for each gift, so isPacked closes them all, even those missing from
  // feedBackBuy.
  const claim = (id: number) => (isPacked() || bought().includes(id) ? Claim.done : Claim.open);
  return {
    tab: '合礼',
    sign: 'bag',
    ...page,
    way: {
      text: () => GameUtil.format(Lang.v('act2311', 'bundle'), CommonHelp.PayMoneyWithSym(product())),
      press: buyAll,
      isMain: true,
      // The button goes away only with the bundle bought. After a single purchase it stays,
      // dimmed, and buyAll answers with the reason.
      isShown: () => !isPacked(),
      isDim: isSplit,
    },
    make: async () =>
      new (await import('../../../kits/kinds/OfferPage')).OfferPage({
        ids: () => idsOf(GIFTS),
        claim,
        group: () => 0,
        offer: (id) => ({
          name: textOf(GIFTS, id, 'mingc'),
          rewards: textOf(GIFTS, id, 'reward'),
          claim: claim(id),
          product: numberOf(GIFTS, id, 'chongzhi'),
          ribbon: `${numberOf(GIFTS, id, 'fanli')}%`,
          press: () => buyOne(id),
        }),
      }),
  };
}
