import { ResLoader } from '../../../core/data/ResLoader';
import { loader } from '../../../engine';
import { ByteReader } from '../../../gfx/file/ByteReader';
import { SkillMagicVo } from './SkillMagicVo';
import { readSkillFile, type SkillRecord } from './skillFile';

const FILE = 'resself/model/magic/combine/skill.bin';

/** How all skills look. The file is cut into records once; a record is taken apart when its skill is first used. */
export class SkillMagicMng {
  private static records: Map<number, SkillRecord> | null = null;
  private static readonly known = new Map<number, SkillMagicVo>();

  /** `loaded` runs at once when the file is there. */
  static loadData(loaded: () => void): void {
    if (SkillMagicMng.records) {
      loaded();
      return;
    }
    const take = () => {
      SkillMagicMng.records ??= readSkillFile(new ByteReader(loader.get(FILE) as ArrayBuffer));
      loaded();
    };
    ResLoader.loadSuc([{ url: FILE, type: 'binary' }], SkillMagicMng, take);
  }

  static getVo(id: number): SkillMagicVo | null {
    const known = SkillMagicMng.known.get(id);
    if (known) return known;
    const record = SkillMagicMng.records?.get(id);
    if (!record) return null;
    const vo = new SkillMagicVo(record);
    SkillMagicMng.known.set(id, vo);
    return vo;
  }
}
