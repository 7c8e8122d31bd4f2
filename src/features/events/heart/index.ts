// Peonies in full bloom: who finds no words ties a knot.

import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { charmPages } from '../../../kits/kinds/charm';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { rows } from '../../../ui/widgets/rows';
import { PBact230520 as store } from './PBact230520';

// `charmPages` gives a list of pages, spread in front of the page with the packs. It gets the
// store's requests one by one, because their numbers belong to this event. `drawn` must be the
// number that answers `reqXuBao`, 5242, and `answers` holds the replies for records, gifts,
// friends and received gifts; if a number changes in the store, it changes here too.
event({
  name: 'Act230520',
  folder: 'act2305/act230520',
  system: SysId.ACT_HEATR,
  store,
  opener: 'heatr2023_SUI',
  texts: 'act2305',
  rules: 98,
  rewardsCloseAtOnce: true,
  pages: [
    ...charmPages({
      name: 'Act230520',
      prefix: 'xd',
      texts: 'act2305',
      flower: '111_3008637',
      question: Uncheck.ACT_230520_ZP,
      store,
      draw: store.reqXuBao,
      drawn: 5242,
      askRanks: store.reqCharmRank,
      claimStep: store.reqXunBaoRew,
      askFriends: store.reqFriends,
      askRecords: store.reqGiftRec,
      give: store.reqZengSong,
      answers: [5244, 5246, 5247, 5248],
      best: 16,
      way: '结绳',
    }),
    packs(
      { name: 'Act230520LiBao', id: 400 },
      {
        ...rows('xd_mllb'),
        freeStays: true,
        takesFree: true,
        // The entry is looked up in `giftList`, the list that the reply 5250 updates after a
        // claim.
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBao,
      },
    ),
  ],
});
