import { TableMng } from '../../../../core/data/TableMng';
import type { PreferentialWrap } from '../../../../proto';
import { PBzhigou } from './PBzhigou';

enum PackKind {
  preferential = 0,
  surprise = 1,
}
const TABLES = { [PackKind.preferential]: 'preferentialgift', [PackKind.surprise]: 'surprisedgift' } as const;

/** A pack as the list shows it. */
export class ZhiGouEntry {
  readonly tbnum: number;
  readonly sealout: boolean;
  readonly payId: number;

  constructor(
    readonly lbType: PackKind,
    readonly netData: PreferentialWrap,
  ) {
    this.tbnum = this.number('num');
    this.sealout = netData.buyNum >= this.tbnum;
    this.payId = this.number('payID');
  }

  get freeBag(): boolean {
    return this.payId === 0;
  }

  /** The items of the current stage; after the last one it stays. */
  get rewards(): string {
    const stages = this.text('reward').split(';');
    return stages[this.netData.round] ?? stages.at(-1) ?? '';
  }

  text(column: 'reward' | 'icon' | 'multiple' | 'describe'): string {
    return TableMng.v_s(TABLES[this.lbType], this.netData.id, column);
  }

  private number(column: 'num' | 'payID'): number {
    return TableMng.v_n(TABLES[this.lbType], this.netData.id, column);
  }
}

/** All packs: free ones to take first, sold out ones last, surprises before standing offers. */
export function zhiGouEntries(): ZhiGouEntry[] {
  const entries = [
    ...PBzhigou.msg_pref.map((pack) => new ZhiGouEntry(PackKind.preferential, pack)),
    ...PBzhigou.msg_surp.map((pack) => new ZhiGouEntry(PackKind.surprise, pack)),
  ];
  const rank = ({ freeBag, sealout }: ZhiGouEntry) => (sealout ? 2 : freeBag ? 0 : 1);
  return entries.sort((a, b) => rank(a) - rank(b) || b.lbType - a.lbType || a.netData.id - b.netData.id);
}
