// The quiz of the jianghu: everybody stands on the side of his answer.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBdati } from '../../../state/quiz/PBdati';
import { DaTi } from './DaTi';
import { DaTiAutoEnter } from './DaTiAutoEnter';
import { DaTiMax } from './DaTiMax';
import { DaTiMaxRank } from './DaTiMaxRank';
import { DaTiMaxTip } from './DaTiMaxTip';
import { DaTiRank } from './DaTiRank';

feature({
  stores: [PBdati],
});

const openers = {
  /** Asks to be let in; the hall opens with the answer. */
  DaTiShow: () => PBdati.reqDati(),
  /** Offers to go there. */
  DaTiEnterShow: () => DaTiAutoEnter.create(),
  DaTiSceneShow: () => DaTi.create(),
  /** The weekly final. */
  DaTiMaxShow: () => DaTiMax.create(),
  DaTiMaxRankShow: () => DaTiMaxRank.create(),
  /** The player may take part in the final. */
  DaTiMaxTipShow: () => DaTiMaxTip.create(),
  DaTiRankShow: () => DaTiRank.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends QuizOpeners {}
}
type QuizOpeners = typeof openers;
addOpeners(openers);
