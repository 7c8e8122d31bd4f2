/*
 * Adds the opener PeiyangViewShow when imported, and merges its type into Openers so that callers
 * see its signature.
 */
import { addOpeners } from '../../core/registry/openers';
import { MainFuncTrain } from './MainFuncTrain';
import './MainFuncTrainGuide';

const openers = {
  PeiyangViewShow: MainFuncTrain.create,
};

declare module '../../core/registry/openers' {
  interface Openers extends MainOpeners {}
}
type MainOpeners = typeof openers;
addOpeners(openers);
