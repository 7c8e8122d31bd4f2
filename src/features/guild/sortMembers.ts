import type { MemberShortInfo } from '../../proto';
import { FactionHelp } from './FactionHelp';

/** By what the list of members can be sorted. */
export enum MemberColumn {
  position = 1,
  activity = 2,
  online = 3,
}

type Compare = (a: MemberShortInfo, b: MemberShortInfo) => number;

const byPosition: Compare = (a, b) =>
  FactionHelp.getRightPosition(a.position) - FactionHelp.getRightPosition(b.position);
const byPower: Compare = (a, b) => Number(b.zl) - Number(a.zl);
/** Who is online comes first, then who left last. */
const byOnline: Compare = (a, b) => lastSeen(b) - lastSeen(a);
const lastSeen = ({ offlineTime }: MemberShortInfo) => (offlineTime > 0 ? offlineTime : Number.MAX_VALUE);

const COLUMNS: Readonly<Record<MemberColumn, Compare>> = {
  [MemberColumn.position]: byPosition,
  [MemberColumn.activity]: (a, b) => b.huoyue - a.huoyue,
  [MemberColumn.online]: byOnline,
};

/** Sorts the list itself. The reverse turns the column round, never what decides among equals. */
export function sortMembers(members: MemberShortInfo[], column: MemberColumn, isReverse: boolean): void {
  const sign = isReverse ? -1 : 1;
  const compare = COLUMNS[column];
  members.sort((a, b) => sign * compare(a, b) || byPosition(a, b) || byPower(a, b));
}
