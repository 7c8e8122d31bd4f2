import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import type { GC_1801, GC_1806, GC_1807, TongjiInfo, WarResult } from '../../../proto';
import { SideType } from '../../../state/battle/battleTypes';
import { FightType } from '../FightType';
import { lastPastStep } from './catchUp';
import { FightData } from './FightData';

const USUAL_MAP = 2000011;
/** The only one while a store reviews the game. */
const REVIEWED_MAP = 2100001;
const NOBODY = '-1';

/** What the server says about a fight. */
export class FightRecord {
  fightData: FightData | null = null;
  /** Several fights in a row; their driver puts in the data of each. */
  warData1807: GC_1807 | null = null;
  fightType = 0;
  entrance = 0;
  roundTotal = 0;
  sysguanQia = 0;
  roleLevel = 0;
  /** A strong enemy who is introduced before the fight. */
  qiangDLX = 0;
  atkRid = NOBODY;
  defRid = NOBODY;
  result: WarResult | null = null;
  tongjiInfo: TongjiInfo | null = null;
  mapId = 0;
  /** Effect under every unit on this map. */
  bottomeff = 0;
  /** The last step that is applied without being played; -1 for none. */
  pastStep = -1;
  /** When the server began a queued fight; it doesn't wait for those who watch. */
  private begunAt: number | null = null;
  /** The player defends and stands on the left all the same. */
  private isTurned = false;
  private isOwnDefence = false;

  static of(record: GC_1801): FightRecord {
    const fight = new FightRecord();
    const data = new FightData(record.initdata, record.attackdata, record.juqingdata, record.juqingdataAft ?? null);
    fight.fightData = data;
    fight.takeCommon(record);
    fight.sysguanQia = record.sysguanQia;
    fight.tongjiInfo = record.tongjiInfo ?? null;
    fight.qiangDLX = record.qdlx;
    fight.atkRid = record.atkRid;
    fight.defRid = record.defRid;
    const { fightType, defRid } = fight;
    if (FightType.isListWarType(fightType) && !FightType.isSolo(fightType)) {
      fight.begunAt = record.beginTime;
      fight.catchUp();
    }
    fight.isOwnDefence = defRid !== '' && defRid === PBrole.getRid();
    fight.isTurned = fight.isOwnDefence && FightType.is(fightType, 'isSelfLeft');
    if (fight.isTurned) {
      data.changeDirect();
      const sums = fight.tongjiInfo?.gInfo;
      if (sums) [sums.att, sums.def] = [sums.def, sums.att];
    }
    return fight;
  }

  static ofWaves(record: GC_1807): FightRecord {
    const fight = new FightRecord();
    fight.warData1807 = record;
    fight.takeCommon(record);
    return fight;
  }

  /** A result without a replay. */
  static ofResult({ initdata, result }: GC_1806): FightRecord {
    const fight = new FightRecord();
    fight.fightData = new FightData(initdata);
    fight.result = result ?? null;
    return fight;
  }

  /** A map with nobody on it. */
  static ofPlace(mapId: number): FightRecord {
    const fight = new FightRecord();
    fight.mapId = mapId || USUAL_MAP;
    return fight;
  }

  /** Steps that the server has played by now are past. */
  catchUp(): void {
    if (this.begunAt !== null) this.pastStep = lastPastStep(this.fightData?.attackdata ?? [], this.begunAt);
  }

  get isDuolun(): boolean {
    return this.warData1807 !== null;
  }

  get mapPicture(): string {
    return `resself/map/${VexGlobal.shangshiCgUI() ? REVIEWED_MAP : this.mapId}.jpg`;
  }

  /** What a map has besides its picture; most have nothing. */
  terrain(): { bottomeff: number; eff: string } {
    const rows = TableMng.getTB('terrain');
    if (!rows.has(this.mapId)) return { bottomeff: 0, eff: '' };
    return { bottomeff: rows.v_n(this.mapId, 'bottomeff'), eff: rows.v_s(this.mapId, 'eff') };
  }

  /** The side that wins, as it stands on the field. The server says whether the attacker has won. */
  get winner(): SideType {
    return Boolean(this.result?.win) !== this.isTurned ? SideType.ATK : SideType.DEF;
  }

  /** Whether the player has won, also as the defender; who only watches is on the attacker's side. */
  get isWon(): boolean {
    return Boolean(this.result?.win) !== this.isOwnDefence;
  }

  private takeCommon({ roleLevel, result, mapid, warType }: GC_1801 | GC_1807): void {
    this.roleLevel = roleLevel;
    this.result = result ?? null;
    this.mapId = mapid || USUAL_MAP;
    this.bottomeff = this.terrain().bottomeff;
    this.fightType = warType;
    if (warType === 0) return;
    this.roundTotal = TableMng.v_n('fight', warType, 'huihexianshi');
    this.entrance = TableMng.v_n('fight', warType, 'appearType');
  }
}
