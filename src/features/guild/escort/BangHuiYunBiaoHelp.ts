import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';

const GOODS = 2;
/** Row of table `const`. */
const POSTS = 660;
const [WON, LOST] = [4000308, 4000309];
/** The picture of the way on the world map for each quality of a cart. */
const ROUTE_OF_QUALITY: Readonly<Record<number, string>> = {
  2: 'hblx_bg_01',
  3: 'hblx_bg_02',
  4: 'hblx_bg_04',
  5: 'hblx_bg_03',
  6: 'hblx_bg_03',
};

/** Rules of the carts. */
export class BangHuiYunBiaoHelp {
  /** How many may walk beside a cart. */
  static posts(): number {
    return ConstHelp.getConstNumber(POSTS);
  }

  static getCarLevels(): number[] {
    return TableMng.getTB('banghuiyb').aIds.map(Number);
  }

  static getIsLvMax(level: number): boolean {
    return level >= TableMng.v_n('banghuiyb', BangHuiYunBiaoHelp.getCarLevels().at(-1) ?? 0, 'zhujian');
  }

  static getCarIcon(level: number): string {
    return `res/biaoju/${TableMng.v_s('banghuiyb', level, 'bcyltb')}.png`;
  }

  static getQuality(level: number): number {
    return TableMng.v_n('banghuiyb', level, 'pinzhi');
  }

  static getCarLineIcon(level: number): string {
    return `res/banghuiyunbiao/${ROUTE_OF_QUALITY[BangHuiYunBiaoHelp.getQuality(level)] ?? 'hblx_bg_01'}.png`;
  }

  /** What shines behind a cart; 0 for nothing. */
  static getCarEffId(level: number): number {
    return TableMng.v_n('banghuiyb', level, 'biaochetx');
  }

  static setPkWinEff(place: Node, hasWon: boolean): void {
    EffectMng.addEffect(hasWon ? WON : LOST, place, { loop: true });
  }

  /** How much a cart holds. */
  static room(level: number): number {
    return TableMng.v_n('banghuiyb', level, 'jianguz');
  }

  /** The rewards of a level, each for so many goods. */
  static getCarSyList(level: number): number[] {
    const table = TableMng.getTB('jiesuanjl');
    return table.aIds.map(Number).filter((id) => table.v_n(id, 'biaochezj') === level);
  }

  /** The reward that so many goods reach: the first that fits. */
  static getCarSy(level: number, goods: number): number | undefined {
    return BangHuiYunBiaoHelp.getCarSyList(level).find((id) => TableMng.v_n('jiesuanjl', id, 'shouyiqj') <= goods);
  }

  /** With how many goods a cart of the level is loaded. */
  static load(level: number): number {
    return Number(TableMng.v_s('banghuiyb', level, 'biaochesy').split('_')[GOODS] ?? 0);
  }

  /** What an untouched cart of the level brings. */
  static fullReward(level: number): string {
    const row = BangHuiYunBiaoHelp.getCarSy(level, BangHuiYunBiaoHelp.load(level));
    return row ? TableMng.v_s('jiesuanjl', row, 'jiesuanjl') : '';
  }
}
