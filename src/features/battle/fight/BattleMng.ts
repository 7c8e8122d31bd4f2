import { provide } from '../../../core/data/registry/helpers';
import { EffectResMng } from '../../../gfx/effect/EffectResMng';
import type { GC_1801, GC_1806, GC_1807 } from '../../../proto';
import { SideType } from '../../../state/battle/battleTypes';
import { FightType } from '../FightType';
import type { BattleUnit } from '../unit/BattleUnit';
import { BattleSpeed } from './BattleSpeed';
import { Fight } from './Fight';
import { FightRecord } from './FightRecord';

/** The fight on the screen, or the last one. */
export class BattleMng {
  private static inst: BattleMng | null = null;

  fight = new Fight();
  private fighting = false;

  static gInst(): BattleMng {
    BattleMng.inst ??= new BattleMng();
    return BattleMng.inst;
  }

  get isFighting(): boolean {
    return this.fighting;
  }

  /** The outcome is known before it has been seen. A war over a place goes on for long, and has many. */
  get hidesOutcome(): boolean {
    return this.fighting && !FightType.isListWarRunning();
  }

  get record(): FightRecord {
    return this.fight.record;
  }

  /** Where people have lined up for the fight, they stay until its own take their places. */
  initData(record: GC_1801, isLinedUp = false): void {
    this.start(FightRecord.of(record), isLinedUp);
  }

  /** Several fights in a row. */
  initDataMult(record: GC_1807): void {
    this.start(FightRecord.ofWaves(record));
    console.log('initDataMult', record.warType);
  }

  /** A result without a replay. */
  initDataJustResult(record: GC_1806): void {
    this.replace(FightRecord.ofResult(record));
  }

  /** Nobody fights any more; the map is seen where the scene stays. */
  reset(mapId = 0): void {
    this.replace(FightRecord.ofPlace(mapId));
    this.setFighting(false);
  }

  getUnitBySysId(sid: number, side: SideType = SideType.ATK, anySide = false): BattleUnit | undefined {
    return this.fight.units.bySysId(sid, side, anySide);
  }

  private start(record: FightRecord, isLinedUp = false): void {
    this.replace(record, isLinedUp);
    this.setFighting(true);
  }

  private replace(record: FightRecord, isLinedUp = false): void {
    const next = new Fight(record);
    if (isLinedUp) next.follow(this.fight);
    this.fight.end();
    this.fight = next;
    BattleSpeed.isFastest = record.isDuolun || FightType.isListWarRunning();
  }

  /** During an ordinary fight no texture ages. */
  private setFighting(fighting: boolean): void {
    this.fighting = fighting;
    if (!this.record.isDuolun && !FightType.isListWarRunning()) EffectResMng.notCheckRes = fighting;
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    BattleMng: typeof BattleMng;
  }
}
provide('BattleMng', BattleMng);
