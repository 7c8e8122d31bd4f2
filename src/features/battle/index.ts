// Fights that the server has computed, replayed.

import { addOpeners } from '../../core/data/registry/openers';
import { feature } from '../../framework/feature';
import { BattleScene } from './BattleScene';
import { BattleQiangd } from './hud/BattleQiangd';
import { JiangHuWarBattleTeam } from './listwar/JiangHuWarBattleTeam';
import { ListWarMng } from './listwar/ListWarMng';
import { WarBanner } from './listwar/WarBanner';
import { PBbattle } from './PBbattle';
import { BattleResultFail } from './result/BattleResultFail';
import { BattleResultVictory } from './result/BattleResultVictory';
import { BattleTongji } from './result/BattleTongji';
import { RecorderManager } from './result/RecorderManager';
import './preview/WuXueYuLanMng';

feature({
  stores: [PBbattle, RecorderManager],
  snapshot: ({ douyinShareCnt }) => {
    RecorderManager.douyinShareCnt = douyinShareCnt;
  },
  entered: (isFresh) => {
    if (!isFresh) ListWarMng.gInst().resume();
  },
  scenes: { BattleScene: () => new BattleScene() },
});

const openers = {
  BattleResultVictoryShow: BattleResultVictory.create,
  BattleResultFailShow: BattleResultFail.create,
  /** A strong enemy is announced; the callback runs when the view goes. */
  BattleQiangDi: BattleQiangd.create,
  /** The statistics of the last fight. */
  BattleTongjiShow: BattleTongji.create,
  /** What goes on in a war over a place while nobody fights, for each of the wars. */
  JianghwarStatus: WarBanner.show,
  JiangHuWarStatus: WarBanner.show,
  WulinfzwarStatus: WarBanner.show,
  openTombwarStatus: WarBanner.show,
  /** Who stands in the queues of the war on the screen. */
  JiangHuWarBattleTeamShow: JiangHuWarBattleTeam.create,
};

declare module '../../core/data/registry/openers' {
  interface Openers extends BattleOpeners {}
}
type BattleOpeners = typeof openers;
addOpeners(openers);
