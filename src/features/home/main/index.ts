import { addOpeners } from '../../../core/data/registry/openers';
import { MainFuncTrain } from './MainFuncTrain';
import '../../../state/newbie/MainFuncTrainGuide';

const openers = {
  PeiyangViewShow: MainFuncTrain.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends MainOpeners {}
}
type MainOpeners = typeof openers;
addOpeners(openers);
