/*
 * Supplies the conditions for three red dots of the main view and the opener of the training menu;
 * both are registered as a side effect of importing it.
 */
import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import { MainFuncTrain } from './MainFuncTrain';
import { isMoreEntryOpen, moreSystems } from './moreMenu';
import '../../../state/newbie/MainFuncTrainGuide';

feature({
  under: {
    img_red_more: () => moreSystems().filter(isMoreEntryOpen).some(RedTipMng.getRedStatusAndChild),
    img_red_biaoju: () => RedTipMng.getRedStatus(SysId.BIAOJU),
    img_red_fight: () => RedTipMng.getRedStatus1([SysId.JIANGHU, SysId.LING_DI]),
  },
});

const openers = {
  PeiyangViewShow: MainFuncTrain.create,
};

declare module '../../../core/data/registry/openers' {
  // Openers takes its signature from the object below, so a change to MainFuncTrain.create's
  // parameters reaches the callers' types.
  interface Openers extends MainOpeners {}
}
type MainOpeners = typeof openers;
addOpeners(openers);
