import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';

const USUAL = 10;

const listOf = (text: string) => (text === '' ? [] : text.split(','));

/** Seconds between two lines of a player in a channel; they depend on his level. */
export function cdTime(channel: number): number {
  const seconds = listOf(TableMng.v_s('chat', channel, 'CD'));
  const bands = listOf(TableMng.v_s('chat', channel, 'dengjqj'));
  if (seconds.length !== bands.length) return USUAL;
  const level = PBrole.getLV();
  const own = bands.findIndex((band) => {
    const [low = 0, high = 0] = band.split('_').map(Number);
    return low <= level && level <= high;
  });
  return Number(seconds[Math.max(own, 0)] ?? 0);
}
