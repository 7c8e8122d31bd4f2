import type { GameServer } from '../../sample/server/core/GameServer';

/** One of a thing of quality 1 to 7, in ingots. */
const BY_QUALITY = [0, 1, 4, 15, 60, 200, 600, 2000];
/** A manual, a weapon, a hero or a dress is worth ten things of its quality. */
const WHOLE = 10;
const WHOLE_THINGS: Readonly<Record<number, readonly [table: string, quality: string]>> = {
  114: ['xiake', 'pinzhi'],
  169: ['xkgongfa', 'pinz'],
  171: ['shenb', 'zbpz'],
  179: ['pifu', 'pinz'],
};
/** How many of a resource one ingot buys; what isn't here is worth nothing. */
const RATES: Readonly<Record<number, number>> = {
  105: 1,
  106: 5000,
  107: 2,
  113: 100,
  117: 1,
  120: 5,
  125: 5,
  129: 1000,
  131: 5,
  140: 5,
  150: 1,
  156: 5,
  160: 0.1,
  163: 5,
  164: 5,
  166: 5,
  183: 5,
};
/** Some things are worth something else than their quality says. */
const OTHERS: Readonly<Record<number, number>> = { 3000031: 500, 3001504: 160, 3008709: 1, 3008807: 4 };
const [TOOL, CHEST] = [111, 112];
/** A draw with a ticket of an event brings so much on average; its coins buy so much. */
const TICKET = 18;
const COIN = 5;
const TICKETS: readonly number[] = [
  3008600, 3008610, 3008615, 3008622, 3008627, 3008637, 3008642, 3008653, 3008654, 3008705, 3008710, 3008716, 3008720,
  3008731, 3008733, 3008745, 3008750, 3008771, 3008780, 3008781, 3008801, 3008802, 3008803, 3008805, 3008907, 3008908,
];
const COINS = new Set([
  3008626, 3008652, 3008704, 3008707, 3008711, 3008715, 3008730, 3008746, 3008751, 3008772, 3008804, 3008806, 3008809,
  3008901, 3008902, 3008903, 3008904, 3008905, 3008906,
]);
/** Things of the story, and pieces of pictures, which count when they are whole. */
const WITHOUT = [
  [3001901, 3001935],
  [3008601, 3008609],
  [3008643, 3008651],
  [3008811, 3008819],
] as const;

/** What things are worth in ingots: as much as their quality says, or what they give if that is more. */
export class Worths {
  private readonly known = new Map<number, number>();

  constructor(private readonly server: GameServer) {}

  /** Of a text "type_id_count,…". */
  of(things: string): number {
    const entries = things.split(',').filter(Boolean);
    return entries.reduce((sum, entry) => {
      const [type = 0, id = 0, num = 0] = entry.split('_').map(Number);
      return sum + num * this.one(type, id);
    }, 0);
  }

  one(type: number, id: number): number {
    const rate = RATES[type];
    if (rate) return 1 / rate;
    const whole = WHOLE_THINGS[type];
    if (whole) return WHOLE * this.byQuality(this.server.row(whole[0], id)?.[whole[1]]);
    if (type !== TOOL && type !== CHEST) return 0;
    const known = this.known.get(id);
    if (known !== undefined) return known;
    // A box that holds itself is worth no more for it.
    this.known.set(id, 0);
    const worth = this.item(id);
    this.known.set(id, worth);
    return worth;
  }

  private byQuality = (quality = '0'): number => BY_QUALITY[Number(quality)] ?? 0;

  private item(id: number): number {
    const row = this.server.row('item', id);
    if (!row || WITHOUT.some(([first, last]) => id >= first && id <= last)) return 0;
    const fixed = OTHERS[id] ?? (TICKETS.includes(id) ? TICKET : COINS.has(id) ? COIN : undefined);
    if (fixed !== undefined) return fixed;
    const [type = 0, made = 0, needs = 0] = (row.hc ?? '').split('_').map(Number);
    if (needs > 0) return this.one(type, made) / needs;
    return Math.max(this.byQuality(row.quality), this.inside(row.useEffect ?? ''));
  }

  /** Boxes count with their average, boxes to choose from with their best. */
  private inside(effect: string): number {
    const [kind = '', ...parts] = effect.split(':');
    const best = (choices: readonly string[]) => Math.max(...choices.map((choice) => this.of(choice)));
    if (kind === 'common') return this.of(parts.join());
    if (kind === 'selectitem') return best(parts.join().split(','));
    if (kind === 'libao') return parts.reduce((sum, part) => sum + this.average(part.split(',')), 0);
    const withoutLevels = (part: string) => part.replaceAll(/(^|,)\d+_\d+_/g, '$1');
    return kind === 'lvlibao' ? best(parts.map(withoutLevels)) : 0;
  }

  /** Entries with a fourth number come by its weight; one alone in ten thousand. */
  private average(entries: readonly string[]): number {
    const weighted = entries.filter((entry) => entry.split('_').length > 3);
    const weightOf = (entry: string) => Number(entry.split('_')[3]);
    const all = weighted.length === 1 ? 10_000 : weighted.reduce((sum, entry) => sum + weightOf(entry), 0);
    const sure = this.of(entries.filter((entry) => !weighted.includes(entry)).join());
    return weighted.reduce((sum, entry) => sum + (weightOf(entry) / all) * this.of(entry), sure);
  }
}
