import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';

/** Knows where an item or resource can be had: rows of table `hqtjtpye`. */
export class ToolsGetLocalHelp {
  static getContent(kind: number, id: number): string {
    if (id === 0) return TableMng.v_s('attrdefine', kind, 'hqtjtype');
    switch (kind) {
      case AttrId.Tool:
        return TableMng.v_s('item', id, 'hqtjtype');
      case AttrId.GongFa:
        return TableMng.v_s('xkgongfa', TableMng.v_s('xkgongfa', id, 'chusgongf'), 'hqtjtype');
      case AttrId.ShenBing:
        return TableMng.v_s('shenb', id, 'hqtjtype');
      case AttrId.GenSkin:
        return TableMng.v_s('pifu', id, 'funcID');
      default:
        return TableMng.v_s('attrdefine', kind, 'hqtjtype');
    }
  }

  static showBtn(kind: number, id: number): boolean {
    return ToolsGetLocalHelp.parse(kind, id).length > 0;
  }

  /** The source types, in the order of the table. */
  static parse(kind: number, id: number): string[] {
    const content = ToolsGetLocalHelp.getContent(kind, id);
    return content === '' || content === '0' ? [] : content.split('_');
  }
}
