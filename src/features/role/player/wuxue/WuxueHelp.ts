import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';

const SKILLS = 'wx_jn';
const SKILL_LEVELS = 'wx_jndj';
const STAGES = 'wx_jieduan';

/** Rows are often missing on purpose: a skill may have no picture or stage yet. */
function read(table: string, id: number, column: string): string {
  const rows = TableMng.getTB(table);
  return rows.has(id) ? rows.v_s(id, column) : '';
}

function picture(name: string): string {
  return name && `res/wuxue/${name}.png`;
}

/** Names, pictures and conditions of the martial study. */
export class WuxueHelp {
  /** The skill that the practice selection shows first. */
  static gps_jn_id = 0;
  /** A skill whose tip the strengthening tab opens once. */
  static gps_liangongToWuxue_jn_id = 0;

  static getTiaojianStr(condition: string): string {
    return UIOpen.OpenSpeGetWord?.(condition) ?? '';
  }

  static getWuxueIconRes1(skill: number): string {
    return picture(read(SKILLS, skill, 'icon'));
  }

  static getWuxueIconRes2(skillLevel: number): string {
    return WuxueHelp.getWuxueIconRes1(skillOf(skillLevel));
  }

  static getName1(skill: number): string {
    return read(SKILLS, skill, 'name');
  }

  static getName2(skillLevel: number): string {
    return WuxueHelp.getName1(skillOf(skillLevel));
  }

  static getJieduanName(stage: number): string {
    return read(STAGES, stage, 'name');
  }
}

function skillOf(skillLevel: number): number {
  return Number(read(SKILL_LEVELS, skillLevel, 'jn'));
}
