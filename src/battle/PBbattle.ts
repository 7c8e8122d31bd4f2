/*
 * Receives fight records from the server and decides by the present state whether each is played,
 * handed on or dropped. Data goes into the shared BattleMng before a scene or a result window
 * opens, since these start from it.
 */
import { ResRelease } from '../core/ResRelease';
import { provide, use } from '../core/registry/helpers';
import { UIOpen } from '../core/registry/openers';
import { Store } from '../core/Store';
import { SceneType } from '../defs/GameEnum';
import type { GC_1801, GC_1806, GC_1807 } from '../proto';
import { SceneMng } from '../ui/framework/SceneMng';
import { UILayerMng } from '../ui/framework/UILayerMng';
import { BattleFlowMng } from './BattleFlowMng';
import { FightType } from './FightType';
import { BattleMng } from './model/BattleMng';

/** Takes the fights that the server has computed, and leads each to where it is played. */
export const PBbattle = new (class PBbattle extends Store {
  /** One fight plays at a time; what fits nowhere is dropped. */
  NDGC_1801(record: GC_1801): void {
    const { warType } = record;
    const fight = BattleMng.gInst();
    const isListWar = FightType.isListWarRunning();
    if (FightType.isSolo(warType) && !isListWar) {
      console.log('不在江湖战中不单挑');
      return;
    }
    // A running list war claims this message for itself: records of its own types are handed on,
    // all others are dropped.
    if (isListWar) {
      if (FightType.isListWarType(warType)) use('ListWarMng')?.gInst().setFightData(record);
      return;
    }
    // This asks about the fight already loaded, the next condition about the new record; both must
    // be of the tower, with the battle scene open, for the next fight to follow on.
    if (FightType.isTower(fight.fightType)) {
      const isInScene = SceneMng.gInst().activityScene?.configureName === 'BattleScene';
      if (FightType.isTower(warType) && isInScene) BattleFlowMng.gInst().toNextWar(record);
      return;
    }
    if (fight.isFighting || FightType.isListWarType(warType)) return;
    ResRelease.releaseByFight();
    fight.initData(record);
    SceneMng.OpenBattleScene();
  }

  NDGC_1806(record: GC_1806): void {
    BattleMng.gInst().initDataJustResult(record);
    if (!record.result) return;
    if (record.result.win) UIOpen.BattleResultVictoryShow?.();
    else UIOpen.BattleResultFailShow?.();
  }

  /** A fight of several waves may follow another in the open scene. */
  NDGC_1807(record: GC_1807): void {
    ResRelease.releaseByFight();
    const isInScene = SceneMng.gInst().activityScene?.sceneType === SceneType.Battle;
    // Read before the new record is loaded, so it tells of the earlier fight. If that one runs
    // under another scene, the data is replaced but no scene opens.
    const isUnderOther = !isInScene && BattleMng.gInst().isFighting;
    if (isInScene) UILayerMng.gInst().removeAll(true);
    BattleMng.gInst().initDataMult(record);
    if (isInScene) BattleFlowMng.gInst().replay();
    else if (!isUnderOther) SceneMng.OpenBattleScene();
  }
})();

declare module '../core/registry/helpers' {
  interface Helpers {
    PBbattle: typeof PBbattle;
  }
}
provide('PBbattle', PBbattle);
