// The guide for new players: what the server asks for, and the finger that points the way.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { create } from '../../../proto';
import { JiangHuWarTest } from './JiangHuWarTest';
import './jumpStoryGm';
import './NewbieFinger';
import './NewbieMng';
import { PBnewbie } from '../../../state/newbie/PBnewbie';

feature({ stores: [PBnewbie], snapshot: ({ guideData }) => PBnewbie.NDGC_4241(guideData ?? create('GC_4241')) });

/** A war over a city, staged on paper. */
const openers = { JiangHuWarTestShow: JiangHuWarTest.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends GuideOpeners {}
}
type GuideOpeners = typeof openers;
addOpeners(openers);
