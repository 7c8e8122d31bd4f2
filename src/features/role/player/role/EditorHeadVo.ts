import { PBrole, ROLE_HEROES } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';

const HEAD = 1;
const MAN = 1;
const WOMAN = 2;

/** One head of the head editor. */
export class EditorHeadVo {
  readonly _type = HEAD;

  constructor(
    /** Row of table `toux`. */
    readonly headId: number,
    readonly canWear = true,
  ) {}

  /** The heads that a role of this sex may see. The two role heads show only to those that own them. */
  static list(owned: readonly number[]): EditorHeadVo[] {
    const otherSex = PBrole.getXiaKe() === ROLE_HEROES.man ? WOMAN : MAN;
    const roleHeads: readonly number[] = Object.values(ROLE_HEROES);
    const heads = TableMng.getTB('toux');
    return heads.aIds.flatMap((row) => {
      const id = Number(row);
      const isOwned = owned.includes(id);
      if (heads.v_n(row, 'only') === otherSex || (roleHeads.includes(id) && !isOwned)) return [];
      return new EditorHeadVo(id, isOwned);
    });
  }
}
