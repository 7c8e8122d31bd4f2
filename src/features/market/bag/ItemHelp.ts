import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { ItemSpeStatus } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { MingwangHelp } from '../../../state/role/MingwangHelp';
import { PBmingwang } from '../../../state/role/PBmingwang';

/** What using an item does, by the kind word of its use effect. */
export enum ToolsTipsType {
  normal = 0,
  common = 1,
  /** A box from which the player picks one content. */
  selectitem = 2,
  /** A gift box, perhaps with parts by chance. */
  libao = 3,
  /** A gift that depends on the role's level. */
  lvlibao = 4,
}

/** How the use button of an item acts. */
export interface UseWay {
  readonly kind: 'none' | 'here' | 'system';
  readonly sysId: number;
  readonly label: string;
}

interface Cost {
  readonly type: number;
  readonly id: number;
  readonly num: number;
}

/** Weight from which on a gift's part is certain. */
const CERTAIN = 10000;

/** "type_id_count", or "type_count" where the kind needs no id. */
function parseCost(text: string): Cost {
  const [type = 0, id = 0, num] = text.split('_').map(Number);
  return num === undefined ? { type, id: 0, num: id } : { type, id, num };
}

/** What costs need, what items do, and whether the next fame level is within reach. */
export class ItemHelp {
  /** The content that the player picked in a box; -1 for none. */
  static selectBoxCIndex = -1;
  /** A tip of a manual or weapon was opened, after which the bag keeps its list. */
  static justOpenGfTips = false;
  private static mingWangUp = false;

  static checkEnough(costs: string): boolean {
    return costs.split(',').every((cost) => ItemHelp.getGoodEnough(cost).status);
  }

  static checkEnoughItems(items: readonly Item[]): boolean {
    return items.every(({ type, id, num }) => PBbag.getResouceNum(type, id) >= num);
  }

  static getGoodEnough(str: string): { status: boolean; str: string; num: number; max: number } {
    const { type, id, num: max } = parseCost(str);
    const num = max > 0 ? PBbag.getResouceNum(type, id) : 0;
    return { status: num >= max, str, num, max };
  }

  static getUseWay(id: number): UseWay {
    const parts = TableMng.v_s('item', id, 'useWay').split('_');
    if (parts.length !== 2) return { kind: 'none', sysId: 0, label: '' };
    if (parts[0] === '0' && parts[1] === '0') return { kind: 'here', sysId: 0, label: Lang.v('bag', 'shiyong') };
    return { kind: 'system', sysId: Number(parts[1]), label: Lang.v('bag', 'qushiyong') };
  }

  static getTipsType(id: number): ToolsTipsType {
    const effect = TableMng.v_s('item', id, 'useEffect');
    const word = effect.slice(0, Math.max(0, effect.indexOf(':')));
    return ToolsTipsType[word as keyof typeof ToolsTipsType] ?? ToolsTipsType.normal;
  }

  static getSelectToolsContent(id: number): string {
    const effect = TableMng.v_s('item', id, 'useEffect');
    return effect.slice(effect.indexOf(':') + 1);
  }

  /** The items of a level gift that fit the role's level, from the first group that has any. */
  static getLvLibaoSD(content: string): string[] {
    const level = PBrole.getLV();
    for (const group of content.split(':')) {
      const entries = group.split(',').map((entry) => entry.split('_'));
      const fitting = entries.filter(([low, high]) => Number(low) <= level && level <= Number(high));
      if (fitting.length > 0) return fitting.map((entry) => entry.slice(2).join('_'));
    }
    return [];
  }

  /** The items of a gift; those that come by chance are marked in `expire`. */
  static randAndSurely(content: string): Item[] {
    const items: Item[] = [];
    let hasChance = false;
    for (const group of content.split(':')) {
      const entries = group.split(',');
      for (const entry of entries) {
        const [type = 0, id = 0, num = 0, weight] = entry.split('_').map(Number);
        const byChance = weight !== undefined && (entries.length > 1 || weight < CERTAIN);
        hasChance ||= byChance && (entries.length === 1 || weight > 0);
        items.push(create('Item', { type, id, num, expire: byChance ? ItemSpeStatus.ShuiJi : 0 }));
      }
    }
    if (!hasChance) for (const item of items) item.expire = 0;
    return items;
  }

  static checkMingwang(): void {
    ItemHelp.mingWangUp = ItemHelp.canRaiseFame();
    UILayerMng.gInst().refreshRedTip();
  }

  static isMingWangUpRed(): boolean {
    return ItemHelp.mingWangUp && SysOpenMng.gInst().checkOpenSys(SysId.MINGWANG, false);
  }

  private static canRaiseFame(): boolean {
    const level = PBmingwang.currLV || PBrole.getMingWangLv();
    if (level >= MingwangHelp.mimgWangMaxlv) return false;
    const next = level + 1;
    if (!ItemHelp.checkEnough(TableMng.v_s('mingwang', next, 'jhxh'))) return false;
    const needsLevel = TableMng.v_s('mingwang', next, 'sx').length > 1;
    return !needsLevel || PBrole.getLV() >= TableMng.v_n('mingwang', next, 'openLv');
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    ItemHelp: typeof ItemHelp;
  }
}
provide('ItemHelp', ItemHelp);
