// The inn: recruiting heroes and the draw of recruit orders.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { afterMissed } from '../tip/afterMissed';
import { KeZhan } from './KeZhan';
import { KeZhanLing } from './KeZhanLing';
import { KeZhanMain } from './KeZhanMain';
import { KeZhanNewXiaKeTip } from './KeZhanNewXiaKeTip';
import { PBkezhan } from './PBkezhan';

feature({
  stores: [PBkezhan],
  // Only stores the arrivals; the tip waits for entered. The test for a fresh entry matters
  // because arrive appends its keys without looking for duplicates.
  snapshot: ({ hotelWindow }, isFresh) => {
    if (isFresh) PBkezhan.arrive(hotelWindow);
  },
  entered: (isFresh) => {
    if (isFresh) PBkezhan.openGuanQiaTip();
  },
});

const openers = {
  KeZhanShow: KeZhanMain.create,
  KeZhanXiaKeShow: KeZhan.create,
  KeZhanLingShow: KeZhanLing.create,
  KeZhanNewXiaKeTipShow: afterMissed(() => KeZhanNewXiaKeTip.create()),
};

declare module '../../../../core/data/registry/openers' {
  interface Openers extends InnOpeners {}
}
/**
 * Derived from the object above, so an opener added there is known to UIOpen without a second
 * list.
 */
type InnOpeners = typeof openers;
addOpeners(openers);
