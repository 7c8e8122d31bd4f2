import { TableMng } from '../../../../core/data/TableMng';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';

/** The row that names the groups. */
const GROUPS = 17;

/** Line-ups of one kind. */
export interface LineUpGroup {
  readonly title: string;
  readonly ids: readonly number[];
  readonly quality: number;
}

/** The line-ups that the game recommends. */
export class ZhenRongTJHelp {
  /** The line-up whose explanation is unfolded, 0 for none. */
  static openid = 0;

  static getTypeAll(): LineUpGroup[] {
    const lineUps = TableMng.getTB('zhenrongtj');
    const entries = TableMng.v_s('zhaomucl', GROUPS, 'args').split(',').filter(Boolean);
    return entries.map((entry) => {
      const [key, title = '', quality] = entry.split('_');
      const type = Number(key);
      const ids = lineUps.aIds.map(Number).filter((id) => lineUps.v_n(id, 'tapy') === type);
      return { title, ids, quality: Number(quality) };
    });
  }

  static getRed(): boolean {
    return RedTipMng.getRedStatus(SysId.ZHEN_RONG_TJ);
  }

  static clearData(): void {
    ZhenRongTJHelp.openid = 0;
  }
}
