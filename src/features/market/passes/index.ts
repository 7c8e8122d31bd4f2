// Passes: a present for each step, and a better one for who has lit the other side.

import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { EventPage } from '../../../kits/events/EventRecord';
import { event } from '../../../kits/events/event';
import { pass } from '../../../kits/kinds/pass';
import type { KaoShangInfo } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { ChengZJJHelp } from '../recharge/fund/ChengZJJHelp';
import { payoutOffer } from '../recharge/fund/ChengZJJView';
import { PBchengzjj } from '../recharge/fund/PBchengzjj';
import { PBkaoshangling } from './PBkaoshangling';
import { isDone, isReady, systemOf, tokenPass } from './passOf';

feature({
  stores: [PBkaoshangling],
  // A page left in the queue would be matched with the next answer, and the lists after it would
  // go to the wrong pages too.
  snapshot: () => PBkaoshangling.forgetAsked(),
  dots: {
    [SysId.ACTIVITY_KAOSHANGLING]: {
      after: [1640, 1641],
      // Until the page has asked, the server's own count stands: single passes get the same answer.
      count: () =>
        PBkaoshangling.knows()
          ? PBkaoshangling.listOf().filter(isReady).length
          : RedTipMng.redStatusCnt(SysId.ACTIVITY_KAOSHANGLING),
    },
  },
});

// ---- all open passes on one page ----

let chosen = 0;

/** Those that the window has shown: what is done stays there until it is opened again. */
const shown = new Set<number>();

/**
 * The table gives the order, and ids that the player has no record of drop out. Reading the list
 * also changes `shown`: a pass that is done when first read stays out, while one that gets done
 * later stays in.
 */
function open(): readonly KaoShangInfo[] {
  const known = new Map(PBkaoshangling.listOf().map((info) => [info.id, info]));
  const passes = idsOf(rows('rewardtoken')).flatMap((id) => known.get(id) ?? []);
  // With pass 1 done and pass 2 unfinished at the first reading, just 2 is listed. Once 2 is done
  // as well it remains, because its id is in `shown` by then.
  const listed = passes.filter((info) => shown.has(info.id) || !isDone(info));
  for (const { id } of listed) shown.add(id);
  return listed;
}

/** At first the one with something to claim; then it stays until the player chooses another. */
function current(): KaoShangInfo | undefined {
  const passes = open();
  const pass = passes.find(({ id }) => id === chosen) ?? passes.find(isReady) ?? passes[0];
  // Kept for the next call: without it, claiming the last present of a pass would make the page
  // jump to another that is ready. With no pass listed it falls back to 0, and the choice is made
  // anew once records come.
  chosen = pass?.id ?? 0;
  return pass;
}

event({
  name: 'KaoShangLingAct',
  folder: 'activity/kaoshangling',
  system: SysId.ACTIVITY_KAOSHANGLING,
  runs: 'always',
  time: () => '',
  texts: 'act2307',
  rules: 301,
  keepForBattle: false,
  begins: () => {
    // Emptying `shown` lets passes that were finished last time drop out, and 0 for `chosen` makes
    // `current` look for something to claim again.
    shown.clear();
    chosen = 0;
  },
  pages: [
    pass(
      {
        name: 'KaoShangLing',
        id: SysId.ACTIVITY_KAOSHANGLING,
        store: { ask: () => PBkaoshangling.reqData(), hears: PBkaoshangling },
        way: {
          text: () => Lang.v('act2307', 'pass_growth'),
          press: () => SysOpenMng.gInst().OpenSys(SysId.ACTIVITY_KAOSHANGLING_ZXFB),
          // The button leads to the window of single passes further down, and hides while that
          // system isn't valid.
          isShown: () => ActivityHelp.checkSysValid(SysId.ACTIVITY_KAOSHANGLING_ZXFB),
        },
      },
      {
        ...tokenPass(current),
        isKnown: () => PBkaoshangling.knows(),
        choices: {
          all: () =>
            open().map((info) => ({
              id: info.id,
              name: SysOpenMng.gInst().readTbValue(systemOf(info), 'name'),
              isRed: isReady(info),
            })),
          // Asks `current` instead of reading `chosen`, since `current` may have to pick a pass
          // first. So the marked entry and the steps on the page belong to the same pass.
          chosen: () => current()?.id ?? 0,
          choose: (id) => {
            chosen = id;
          },
        },
      },
    ),
  ],
});

// ---- single passes, and the growth fund ----

function single(name: string, system: SysId, tab: string, sign: string): EventPage {
  // The system id serves as the page's id, as the `openId` of its question and as the key of its
  // list in the store. While that list is empty there is no record, and `tokenPass` gives no
  // steps.
  return pass(
    {
      name,
      id: system,
      tab,
      sign,
      isListed: () => ActivityHelp.checkSysValid(system),
      store: { ask: () => PBkaoshangling.reqData(system), hears: PBkaoshangling },
    },
    { ...tokenPass(() => PBkaoshangling.listOf(system)[0]), isKnown: () => PBkaoshangling.knows(system) },
  );
}

/**
 * Read anew at each use, because the default type can change when one fund follows another.
 */
const fundRows = () => ChengZJJHelp.getAllData(ChengZJJHelp.DefaultType());

const fund: EventPage = {
  name: 'ChengZhangFund',
  id: SysId.CHENG_ZHENG_JI_JIN,
  tab: '基金',
  sign: 'coin',
  bar: '105_0',
  isListed: () => ActivityHelp.checkSysValid(SysId.CHENG_ZHENG_JI_JIN),
  store: { ask: PBchengzjj.reqCZJJInfo, hears: PBchengzjj },
  red: () => fundRows().some(({ receive }) => receive),
  way: {
    text: () => CommonHelp.PayMoneyWithSym(ChengZJJHelp.getPayId()),
    press: () => VexGlobal.Pay(ChengZJJHelp.getPayId()),
    isMain: true,
    isShown: ChengZJJHelp.isForSale,
  },
  // The page class is loaded when the page is made, not together with this module.
  make: async () => {
    const { OfferPage } = await import('../../../kits/kinds/OfferPage');
    // The id must belong to the current fund, as those from `ids` do; there is no fallback for
    // another.
    const rowOf = (id: number) => fundRows().find((row) => row.id === id)!;
    return new OfferPage({
      // After its last payout a fund makes way for the next, with rows of its own.
      movesAtOnce: true,
      head: () => {
        // The type is fetched once, so that the total and the rebate in the headline speak of the
        // same fund. A type without awards shows a total of 0.
        const type = ChengZJJHelp.DefaultType();
        const total = ChengZJJHelp.getAwardNumByType(type)[0]?.num ?? 0;
        return GameUtil.format(Lang.v('act2307', 'fund_worth'), total, ChengZJJHelp.getRebate(type));
      },
      ids: () => fundRows().map(({ id }) => id),
      // A payout whose offer names no claim state counts as locked.
      claim: (id) => payoutOffer(rowOf(id)).claim ?? Claim.locked,
      rank: (id) => rowOf(id).sort,
      offer: (id) => payoutOffer(rowOf(id)),
    });
  },
};

event({
  name: 'ChengZhangFuLiAct',
  folder: 'activity/chengzhangfuli',
  system: SysId.ACTIVITY_KAOSHANGLING_ZXFB,
  runs: 'always',
  time: () => '',
  texts: 'act2307',
  rules: 301,
  pages: [
    single('KaoShangLingZxfb', SysId.ACTIVITY_KAOSHANGLING_ZXFB, '主线', 'map'),
    single('KaoShangLingQbt', SysId.ACTIVITY_KAOSHANGLING_QBT, '登塔', 'tower'),
    fund,
  ],
});
