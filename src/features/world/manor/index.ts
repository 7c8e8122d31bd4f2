// The cities of the player's guild, and its offices.
import { addOpeners } from '../../../core/data/registry/openers';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuManor, ManorTab } from './JiangHuManor';

const openers = {
  /** The cities of the player's guild. */
  JiangHuManorShow: (tab: number = ManorTab.Info) => PBjianghu.openManor(tab),
  /** The same, when the server has told who holds which city. */
  JiangHuManorPage: (tab: number) => JiangHuManor.create(tab),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ManorOpeners {}
}
type ManorOpeners = typeof openers;
addOpeners(openers);
