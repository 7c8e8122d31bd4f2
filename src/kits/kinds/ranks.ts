import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import type { EventPlace } from '../../ui/widgets/EventRankRow';
import { idsOf, type Rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { type Bands, bands } from '../people/Bands';
import type { Ranking } from './RankPage';

/** Somebody in a ranking, as the server writes him. */
export interface Holder {
  readonly rank: number;
  readonly name: string;
  readonly head?: number | undefined;
  readonly headBox?: number | undefined;
  readonly quality?: number | undefined;
  readonly charmCnt: number;
}

/** A ranking of an event. Columns: `rank` first and last place of a row, `reward`. */
export interface Ranks extends Rows<'rank' | 'reward'> {
  places(): number;
  /** What it takes to hold a free place; 0 when nobody says. */
  least(rank: number): number;
  ask(): void;
  /** Nothing until the server has told of them. */
  holders(): readonly Holder[] | null;
  own(): Holder | null | undefined;
  /** Keys of the score's two texts in section `act2307`: held and free. */
  readonly score?: 'score' | 'charm' | 'points' | 'wealth' | 'spent' | 'cards' | 'draws';
  readonly button?: Ranking['button'];
  /** What one's own place says before there is one. */
  unranked?(): string;
}

const EMPTY_INK = '#74746a';

/** By their tables: every place of a ranking asks for them. */
const known = new WeakMap<object, Bands>();

/** The rows of a table by the places that they reward. */
export function bandsOf(rows: Rows<'rank'>): Bands {
  const read = () => bands(idsOf(rows).map((id) => [id, textOf(rows, id, 'rank')]));
  if (rows.ids) return read();
  const table = TableMng.getTB(rows.table);
  const all = known.get(table) ?? read();
  known.set(table, all);
  return all;
}

function placeOf(ranks: Ranks, rank: number, holder: Holder | null | undefined): EventPlace {
  const { score = 'score' } = ranks;
  const band = bandsOf(ranks).rowOf(rank);
  const isHeld = Boolean(holder?.name);
  const least = isHeld ? 0 : ranks.least(rank);
  const free = least > 0 ? GameUtil.format(Lang.v('act2307', `rank_${score}_free`), least) : '';
  return {
    rank,
    unranked: ranks.unranked?.(),
    name: holder?.name ?? '',
    empty: `${Lang.v('act2307', 'xuweiyd')}\n${free}`,
    color: isHeld ? GameColor.getColor(holder?.quality ?? 1) : EMPTY_INK,
    score: isHeld ? `${Lang.v('act2307', `rank_${score}`)} ${holder?.charmCnt ?? 0}` : free,
    head: { id: holder?.head ?? 0, frame: holder?.headBox ?? 0 },
    rewards: band ? textOf(ranks, band, 'reward') : '',
  };
}

/** One's own row is found by its place, not by its name. */
function ownPlace(ranks: Ranks): EventPlace {
  const own = ranks.own();
  const head = PBrole.getHeadId();
  const quality = own?.quality ?? XiakeHelp.getRolePinz();
  const holder = { rank: own?.rank ?? 0, charmCnt: own?.charmCnt ?? 0, name: PBrole.getName(), quality };
  return placeOf(ranks, holder.rank, { ...holder, head, headBox: PBrole.getHeadFrame() });
}

export function ranks(page: PageOptions, options: Ranks): EventPage {
  const byPlace = () => new Map(options.holders()?.map((holder) => [holder.rank, holder]));
  const ranking: Ranking = {
    ask: options.ask,
    places: () => {
      const holders = byPlace();
      const mine = options.own()?.rank ?? 0;
      return Array.from({ length: options.places() }, (_, index) => {
        const rank = index + 1;
        // A new face or frame shows at once.
        return rank === mine && holders.has(rank) ? ownPlace(options) : placeOf(options, rank, holders.get(rank));
      });
    },
    own: () => ownPlace(options),
    isKnown: () => options.holders() !== null,
    ...(options.button ? { button: options.button } : {}),
  };
  return {
    tab: '排行',
    sign: 'rank',
    red: () => options.button?.isRed?.() ?? false,
    ...page,
    make: async () => new (await import('./RankPage')).RankPage(ranking),
  };
}
