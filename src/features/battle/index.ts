// Fights that the server has computed, replayed.

import { addOpeners } from '../../core/data/registry/openers';
import { ProtoReg } from '../../core/net/ProtoReg';
import { registerScene } from '../../ui/framework/SceneMng';
import { BattleScene } from './BattleScene';
import { BattleQiangd } from './hud/BattleQiangd';
import { PBbattle } from './PBbattle';
import { BattleResultFail } from './result/BattleResultFail';
import { BattleResultVictory } from './result/BattleResultVictory';
import { BattleTongji } from './result/BattleTongji';
import { RecorderManager } from './result/RecorderManager';
import './preview/WuXueYuLanMng';

const openers = {
  BattleResultVictoryShow: BattleResultVictory.create,
  BattleResultFailShow: BattleResultFail.create,
  /** A strong enemy is announced; the callback runs when the view goes. */
  BattleQiangDi: BattleQiangd.create,
  /** The statistics of the last fight. */
  BattleTongjiShow: BattleTongji.create,
};

declare module '../../core/data/registry/openers' {
  interface Openers extends BattleOpeners {}
}
type BattleOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBbattle);
ProtoReg.reg(RecorderManager);
registerScene('BattleScene', () => new BattleScene());
