import { TableMng } from '../../../core/data/TableMng';

/** The target kind whose hits make the target move. */
const ENEMIES = 3;

/** One cast of a skill. How it looks may depend on the number of targets. */
export class SkillVo {
  /** Id of the presentation; 0 for none. */
  readonly skillmagic: number;
  /** Id of the picture with the skill's name; 0 for none. */
  readonly skillNamePic: number;
  readonly hitsEnemies: boolean;

  constructor(
    readonly id: number,
    targetCount: number,
  ) {
    const row = TableMng.getLine('skillsys', id);
    if (!row) console.error(`技能:${id}  技能表找不到`);
    const looks = (row?.v_s('skillmagic') ?? '').split('_');
    this.skillmagic = Number(looks[targetCount - 1] || looks[0]) || 0;
    this.skillNamePic = row?.v_n('jinengmz') ?? 0;
    this.hitsEnemies = row?.v_n('target') === ENEMIES;
  }
}
