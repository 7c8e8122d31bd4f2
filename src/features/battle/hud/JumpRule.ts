import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { clock } from '../../../engine';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';

/** Whether the player may jump to the end of the fight: his level, the stage, the round and the time decide. */
export class JumpRule {
  /** The text that tells why not; "" when the jump is allowed. `beginTime` is when the fight began, -1 before. */
  refusal(beginTime: number): string {
    const { record, curRound } = BattleMng.gInst().fight;
    const { fightType } = record;
    if (!this.isUnlocked()) return TableMng.v_s('fight', fightType, 'kamiaos');
    if (fightType === FightType.climb) return '';
    if (curRound < TableMng.v_n('fight', fightType, 'huihejump')) return TableMng.v_s('fight', fightType, 'kamiaos');
    const wait = TableMng.v_n('fight', fightType, 'jumptime') - Math.floor((clock.now - beginTime) / 1000);
    return wait > 0 ? GameUtil.format(Lang.v('fight', 'jumptime'), wait) : '';
  }

  /** Level and stage allow it; on the climb a privilege does. */
  isUnlocked(): boolean {
    const { fightType, roleLevel, sysguanQia } = BattleMng.gInst().record;
    if (fightType === FightType.climb) return use('PByongchuang')?.isActPrivil() ?? false;
    if (roleLevel < TableMng.v_n('fight', fightType, 'quick')) return false;
    const bound = TableMng.v_n('fight', fightType, 'quickgka');
    const isUpperBound = TableMng.v_n('fight', fightType, 'guankalx') === 1;
    return isUpperBound ? sysguanQia <= bound : sysguanQia >= bound;
  }
}
