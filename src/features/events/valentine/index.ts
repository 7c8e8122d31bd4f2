// Twenty-four winds of flowers, and each of them carries a word.

import { EventMng } from '../../../core/data/registry/EventMng';
import { addOpeners } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { event } from '../../../kits/events/event';
import { charmPages } from '../../../kits/kinds/charm';
import { showFlowers } from '../../../kits/kinds/FlowerEffect';
import { PBact230214 as store } from './PBact230214';

/** The ranking, from which flowers are given. */
const PEOPLE_PAGE = 200;

declare module '../../../core/data/registry/openers' {
  interface Openers {
    Flower2302Tip: () => void;
    /** The event's page on which people give each other flowers. */
    LovePeopleShow: (sysId?: number) => void;
  }
}

addOpeners({
  /** News among others: the next ones needn't wait until the flowers have fallen. */
  Flower2302Tip: () => {
    showFlowers();
    EventMng.instance.event(EventMng.PopAniQueue);
  },
  LovePeopleShow: (sysId = SysId.ACT_QINGREN23) => SysOpenMng.gInst().OpenSys(sysId, PEOPLE_PAGE),
});

event({
  name: 'Act230214',
  folder: 'act2302/act230214',
  system: SysId.ACT_QINGREN23,
  store,
  texts: 'act2302',
  rules: 76,
  pages: charmPages({
    name: 'Act230214',
    prefix: 'xh',
    texts: 'act2302',
    flower: '111_3008627',
    question: Uncheck.ACT_2302_ZP,
    store,
    draw: store.req2302ZhuanPang,
    drawn: 5462,
    askRanks: store.req2302Rank,
    claimStep: store.req2302getXuBao,
    askFriends: store.req2302Friend,
    askRecords: store.req2302Report,
    give: store.req2302ZengSon,
    answers: [5464, 5467, 5468, 5470],
    best: 19,
    tabs: () => `${Lang.v('act2302', 'lb_xhmc')},${Lang.v('act2302', 'lb_shjl')}`,
    way: '花路',
  }),
});
