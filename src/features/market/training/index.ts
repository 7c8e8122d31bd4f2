// Packs for how far heroes and manuals have grown.

import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { whenFetched } from '../../../framework/whenFetched';
import { event } from '../../../kits/events/event';
import { rungs } from '../../../kits/kinds/rungs';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { PBbreakgift } from './PBbreakgift';
import { PBgongfadclb } from './PBgongfadclb';

feature({ stores: [PBbreakgift, PBgongfadclb] });

/**
 * Maps the roles that the rung page works with to the columns of this table. It is spread into the
 * page's description below and also serves the lookups by numberOf.
 */
const MERIDIANS = rows('tupodali', {
  goal: 'jingmaics',
  free: 'mianfeilb',
  paid: 'zhuanshulb',
  product: 'czId',
  worth: 'fanli',
});
const MANUALS = rows('gongfadcl2', {
  goal: 'gongfasl',
  free: 'mianfeijl',
  paid: 'zhuanshujl',
  product: 'libaoid',
  worth: 'libaofl',
});
/**
 * Values of buyState. A pack without a record counts as 0, which is neither, and so goes on to the
 * product check.
 */
const [SOLD, TAKEN] = [1, 2];

/**
 * The leading 0 keeps the result at 0 for a player without heroes, where Math.max of nothing would
 * be -Infinity. Heroes with 3, 7 and 5 give 7.
 */
const bestMeridian = () => Math.max(0, ...[...PBxiake.allGenDict.values()].map(({ jingmai }) => jingmai));
/**
 * One hero who is far enough suffices; the values aren't added up.
 */
const hasMeridian = (id: number) => bestMeridian() >= numberOf(MERIDIANS, id, 'goal');
/**
 * Unlike the meridians, this progress isn't worked out here: it comes with the record of each pack
 * and is 0 until that is there.
 */
const manuals = (id: number) => PBgongfadclb.getInfo(id)?.curProgress ?? 0;
const paidItems = (id: number) => TableMng.v_s('gongfadcl2', id, 'zhuanshujl').split(',').length;

const tellMeridian = () => say(Lang.v('activity', 'jimaionfish'));

event({
  name: 'PeiYangDaChengAct',
  folder: 'activity/peiyangdacheng',
  system: SysId.ACTIVITY_TUPO,
  runs: 'always',
  texts: 'act2307',
  rules: 37,
  tabs: 'systems',
  pages: [
    rungs(
      {
        name: 'BreakGiftSys',
        id: SysId.ACTIVITY_TUPO,
        tab: '经脉',
        sign: 'flame',
        isListed: () => ActivityHelp.checkSysValid(SysId.ACTIVITY_TUPO),
        store: PBbreakgift,
      },
      {
        ...MERIDIANS,
        text: () => Lang.v('gongfdclb', 'jingmai'),
        isKnown: () => PBbreakgift.isKnown,
        progress: bestMeridian,
        reached: hasMeridian,
        // Tells only taken from not taken. Whether the goal is met is left to reached.
        free: (id) => (PBbreakgift.freeIdList.includes(id) ? Claim.done : Claim.ready),
        paid: (id) => {
          const taken = PBbreakgift.takenOf(id);
          // Packs are counted, not flagged. With goumaics 3 and a product to pay for, bought 2 and
          // taken 1 is ready, bought 2 and taken 2 is for sale again, and taken 3 ends it.
          if (taken >= TableMng.v_n('tupodali', id, 'goumaics')) return 'taken';
          // A product of 0 or less means that there is nothing to pay, so the pack is ready
          // without a purchase until the limit above is reached.
          return PBbreakgift.boughtOf(id) > taken || numberOf(MERIDIANS, id, 'product') <= 0 ? 'ready' : 'sale';
        },
        // Free and paid packs go out as two different requests here, whereas the manuals send one
        // request with the flag in it.
        claim: (id, isFree) => (isFree ? PBbreakgift.askGetFree(id) : PBbreakgift.askGetPay(id)),
        early: tellMeridian,
        earlyFree: tellMeridian,
      },
    ),
    rungs(
      {
        name: 'GongFadclbSys',
        id: SysId.GONGFA_TUPOLIBAO,
        tab: '功法',
        sign: 'book',
        rules: 41,
        isListed: () => ActivityHelp.checkSysValid(SysId.GONGFA_TUPOLIBAO),
        time: () => ActivityHelp.closingTime(SysId.GONGFA_TUPOLIBAO),
        store: PBgongfadclb,
      },
      {
        ...MANUALS,
        text: () => Lang.v('gongfdclb', 'gongfa'),
        isKnown: () => PBgongfadclb.isKnown,
        progress: manuals,
        reached: (id) => manuals(id) >= numberOf(MANUALS, id, 'goal'),
        free: (id) => (PBgongfadclb.getInfo(id)?.receivedFree ? Claim.done : Claim.ready),
        paid: (id) => {
          const state = PBgongfadclb.getInfo(id)?.buyState ?? 0;
          // Must be tested before the product, or a pack without a price would turn ready again
          // after it was taken.
          if (state === TAKEN) return 'taken';
          return state === SOLD || numberOf(MANUALS, id, 'product') <= 0 ? 'ready' : 'sale';
        },
        claim: PBgongfadclb.recReward,
        // Leads the player on to another system, where the meridian packs only show a message.
        early: () => SysOpenMng.gInst().OpenSys(SysId.CANGJINGGE),
        earlyLabel: () => Lang.v('gongfdclb', 'btn_0'),
        choice: {
          // The choice is offered just for packs whose paid cell lists two items, as "a,b" does.
          isOn: (id) => paidItems(id) === 2,
          // The import is started by the tap, and the popup is created once its module is there.
          choose: () => whenFetched(import('./GongFadclbSel'), ({ GongFadclbSel }) => GongFadclbSel.create()),
        },
      },
    ),
  ],
});
