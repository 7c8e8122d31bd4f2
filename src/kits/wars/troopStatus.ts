import { Lang } from '../../core/text/Lang';

const STATUS = [
  { key: 'team_status_0', color: '#45516b' },
  { key: 'team_status_1', color: '#a62e24' },
  { key: 'team_status_2', color: '#27693c' },
  { key: 'team_status_3', color: '#45516b' },
] as const;

/** What a line-up in a war does: nothing, fight, prepare or wait. */
export function troopStatus(status: number): { text: string; color: string } {
  const { key, color } = STATUS[status] ?? STATUS[0];
  return { text: Lang.v('jianghuwar', key), color };
}
