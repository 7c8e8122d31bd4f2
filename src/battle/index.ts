// Fights that the server has computed, replayed.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { registerScene } from '../ui/framework/SceneMng';
import { BattleScene } from './BattleScene';
import { PBbattle } from './PBbattle';
import { BattleResultFail } from './result/BattleResultFail';
import { BattleResultVictory } from './result/BattleResultVictory';
import { BattleTongji } from './result/BattleTongji';

const openers = {
  BattleResultVictoryShow: BattleResultVictory.create,
  BattleResultFailShow: BattleResultFail.create,
  /** The statistics of the last fight. */
  BattleTongjiShow: BattleTongji.create,
};

declare module '../core/registry/openers' {
  interface Openers extends BattleOpeners {}
}
type BattleOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBbattle);
registerScene('BattleScene', () => new BattleScene());
