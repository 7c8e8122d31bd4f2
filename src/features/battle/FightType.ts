import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import type { FieldOf } from '../../defs/Tables';
import { activeListWar } from '../../kits/wars/ListWar';

const CAMPAIGN = [3, 30, 31];
const TOWER = [5, 29];

/** What the kinds of fights have in common; the rest stands in table `fight`. */
export class FightType {
  static readonly MAIN_FUBEN = 3;
  static readonly MAIN_FUBEN_JY = 30;
  static readonly MAIN_FUBEN2 = 31;
  static readonly tower = 5;
  static readonly tower_elite = 29;
  /** The climb of the relic tower. */
  static readonly climb = 46;

  static isMainFuben(type: number): boolean {
    return CAMPAIGN.includes(type);
  }

  static isTower(type: number): boolean {
    return TOWER.includes(type);
  }

  /** Queued fights over a place, shown one after another. */
  static isListWarType(type: number): boolean {
    return FightType.is(type, 'guozhanlx');
  }

  static isSolo(type: number): boolean {
    return FightType.is(type, 'issolo');
  }

  /** Fights that come in numbers go without the effects behind the units, unless the device is a strong one. */
  static isShowAllEff(type: number): boolean {
    if (VexGlobal.shangshiCgUI()) return false;
    return VexGlobal.isHighQuality || !(FightType.isListWarType(type) || FightType.isTower(type));
  }

  static is(type: number, column: FieldOf<'fight'>): boolean {
    return type !== 0 && TableMng.v_n('fight', type, column) === 1;
  }

  /** A list war plays in the scene and takes every record of its kinds. */
  static isListWarRunning(): boolean {
    return activeListWar() !== null;
  }
}
