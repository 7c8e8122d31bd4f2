import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { Unanswered } from '../../../core/net/Unanswered';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { bands } from '../../../kits/people/Bands';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { PByongchuang } from './PByongchuang';

const SLOTS = 6;

export const text = (key: string, ...values: readonly (string | number)[]): string =>
  GameUtil.format(Lang.v('yongchg', key), ...values);

/** The next target of the climb, with the floors that are missing; 0 when it waits to be claimed. */
export interface NextTarget {
  readonly id: number;
  readonly floors: number;
}

/** What follows from the climb and its tables. */
export class YongChuangHelp {
  /** Only servers that were merged have the tower. */
  static canShowWAS(): boolean {
    return PBrole.getHeFuNum() > 0;
  }

  /** Rows may belong to some cycles only. */
  static inZhouQi(cycles: string): boolean {
    return cycles === '' || cycles.split('_').map(Number).includes(PByongchuang.getWhich());
  }

  // ---- floors and targets

  static getTbMaxPass(): number {
    return Number(TableMng.getTB('ycdorvel').aIds.at(-1) ?? 0);
  }

  static getShowPass(): number {
    return Math.min(PByongchuang.getPass() + 1, YongChuangHelp.getTbMaxPass());
  }

  static getTargetSortId(): number[] {
    const rows = TableMng.getTB('mubiaojiangli');
    return rows.aIds.map(Number).filter((id) => YongChuangHelp.inZhouQi(rows.v_s(id, 'zhouqi')));
  }

  static getTeQuanSortId(): number[] {
    const rows = TableMng.getTB('tequan');
    return rows.aIds.map(Number).filter((id) => YongChuangHelp.inZhouQi(rows.v_s(id, 'zhouqi2')));
  }

  static getTargetStt(id: number): Claim {
    const { msg_5561: climb } = PByongchuang;
    if (!climb || climb.pass < TableMng.v_n('mubiaojiangli', id, 'cengshu')) return Claim.locked;
    return climb.hadRews.includes(id) ? Claim.done : Claim.ready;
  }

  /** The same for what the privilege adds. */
  static getTargetSttSpe(id: number): Claim {
    const { msg_5561: climb } = PByongchuang;
    if (!climb?.privilege || climb.pass < TableMng.v_n('tequan', id, 'cengshu2')) return Claim.locked;
    return climb.hadPriRews.includes(id) ? Claim.done : Claim.ready;
  }

  /** The first target that waits or is still to be reached. */
  static getTargetInfo(): NextTarget | null {
    if (!PByongchuang.msg_5561) return null;
    const id = YongChuangHelp.getTargetSortId().find((one) => YongChuangHelp.getTargetStt(one) !== Claim.done);
    if (id === undefined) return null;
    return { id, floors: Math.max(0, TableMng.v_n('mubiaojiangli', id, 'cengshu') - PByongchuang.getPass()) };
  }

  /** What a place of the ranking brings; "" for nothing. */
  static getReward(place: number): string {
    const rows = TableMng.getTB('paihangjiangli');
    const listed = rows.aIds.map(Number).filter((id) => YongChuangHelp.inZhouQi(rows.v_s(id, 'zhouqi')));
    const row = bands(listed.map((id) => [id, rows.v_s(id, 'rank')])).rowOf(place);
    return row ? rows.v_s(row, 'pmjl') : '';
  }

  // ---- formation

  static getZhenMaxNum(): number {
    return Math.min(PBrole.getZhenMaxNum(), PByongchuang.limitNum());
  }

  static getZhenGenId(slot: number): string {
    return PByongchuang.msg_5561?.posInfos.find(({ pos }) => pos === slot)?.gId ?? '';
  }

  /** 0 for who doesn't climb. */
  static genInMatrix(hero: string): number {
    return PByongchuang.msg_5561?.posInfos.find(({ gId }) => gId === hero)?.pos ?? 0;
  }

  static getZhenNum(): number {
    return PByongchuang.msg_5561?.posInfos.filter(({ gId }) => gId !== '').length ?? 0;
  }

  /** The lowest free slot to which nobody is on the way; 0 when there is none. */
  static getZhenFreePos(): number {
    if (!PByongchuang.msg_5561) return 0;
    const slots = Array.from({ length: SLOTS }, (_, index) => index + 1);
    return slots.find((pos) => YongChuangHelp.getZhenGenId(pos) === '' && !Unanswered.has(5563, { pos })) ?? 0;
  }

  static getZhenZhanli(): number {
    const places = PByongchuang.msg_5561?.posInfos ?? [];
    return places.reduce((sum, { gId }) => sum + Number(PBxiake.allGenDict.get(gId)?.zhanli ?? 0), 0);
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    YongChuangHelp: typeof YongChuangHelp;
  }
}
provide('YongChuangHelp', YongChuangHelp);
