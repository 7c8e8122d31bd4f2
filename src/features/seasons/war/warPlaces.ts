/*
 * Turns the wars' server data and tables into the Ranking objects that the ranking pages draw. The
 * standings of guilds and powers share one builder, warRanking, fed by a WarForm each; the three
 * lists of gains are written out singly. Every row passes through placeOf, whose defaults stand
 * for a place nobody holds. The rankings keep no data of their own: their functions read the
 * stores when called, and isKnown stays false while the store's list is null.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Ranking } from '../../../kits/kinds/RankPage';
import { bandsOf } from '../../../kits/kinds/ranks';
import { byRank } from '../../../kits/people/byRank';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { rows } from '../../../ui/widgets/rows';
import { PBsaiji2wulinboss } from './PBsaiji2wulinboss';
import { PBsaijiwulinwar } from './PBsaijiwulinwar';

const INK = '#2b3538';
const EMPTY_INK = '#74746a';
/** Row of table `const`: what a small and a large city bring. */
const YIELDS = 1091;
/** The resource that cities bring. */
const MERIT = 184;

/** Below a short list: there are only three powers, and at first no guild holds a city. */
const POWERS_PLACE = 'res/season/place_tent';

/** How a side of the war looks in a list. */
type Side = Pick<EventPlace, 'name' | 'color' | 'flag'>;

const guildSide = (name: string): Side => ({ name, color: INK });

/**
 * The helper is looked up in a registry and may be absent. The power then has an empty name and
 * flag and the common ink.
 */
function powerSide(id: number): Side {
  const help = use('JiangHuPlusHelp');
  const { name = '', minflag = '' } = help?.getPowerModel(id) ?? {};
  return { name, color: help?.getPowerColor(id) ?? INK, flag: minflag };
}

/**
 * The order matters: the side is spread over the empty name and grey ink, so an undefined side
 * leaves them as they are. Callers that need another text for an empty place spread the result and
 * set `empty` after it.
 */
const placeOf = (rank: number, side: Side | undefined, score: string, rewards: string): EventPlace => ({
  name: '',
  color: EMPTY_INK,
  ...side,
  rank,
  score,
  rewards,
  empty: Lang.v('wulinwar', 'lb_no'),
});

const points = (score: number) => `${Lang.v('act2307', 'rank_points')} ${GameUtil.numberShowM(score)}`;

/** A season's ranking of sides: what its table gives, and who stands in it. */
interface WarForm {
  readonly table: 'saijiwulzb_banghpm' | 's2shilijl';
  /**
   * The rewards are joined in this order, so those of the first column come first.
   */
  readonly columns: readonly [more: string, reward: string];
  /**
   * Handed on without its form by warRanking, so an implementation must not rely on `this`.
   */
  ask(): void;
  /** Null until the server has told them. */
  holders(): readonly { readonly rank: number; readonly score: number; readonly side: Side }[] | null;
  own(): { readonly rank: number; readonly score: number } | null;
  ownSide(): Side;
  /** Said of a player without a side. */
  readonly alone: string;
}

/** As many places as the rows name; what two columns give is handed out together. */
export function warRanking(form: WarForm, button: Ranking['button']): Ranking {
  // Read once for each ranking built, while holders and own are asked anew at every call.
  const places = bandsOf(rows(form.table));
  const rewardsOf = (rank: number): string => {
    const row = places.rowOf(rank);
    // A rank that no row covers gives no texts and so ''. Cells of one character or none are
    // dropped: "0" and "184_0_50" give "184_0_50", without a stray comma.
    const texts = row === undefined ? [] : form.columns.map((column) => TableMng.v_s(form.table, row, column as never));
    return texts.filter((text) => text.length > 1).join(',');
  };
  return {
    ask: form.ask,
    isKnown: () => form.holders() !== null,
    places: () => {
      const holders = form.holders() ?? [];
      // The table sets the length, not the holders: with 10 places and 3 holders, 7 rows are
      // empty, and a holder ranked 11th isn't listed.
      return Array.from({ length: places.places }, (_, index) => {
        const rank = index + 1;
        const holder = holders.find((one) => one.rank === rank);
        return placeOf(rank, holder?.side, holder ? points(holder.score) : '', rewardsOf(rank));
      });
    },
    own: () => {
      // Without a standing both are 0, yet the row still carries the player's own side.
      const { rank = 0, score = 0 } = form.own() ?? {};
      return { ...placeOf(rank, form.ownSide(), points(score), rewardsOf(rank)), empty: form.alone };
    },
    picture: POWERS_PLACE,
    ...(button ? { button } : {}),
  };
}

export const GUILD_WAR: WarForm = {
  table: 'saijiwulzb_banghpm',
  columns: ['reward1', 'reward'],
  ask: PBsaijiwulinwar.reqRank,
  // A null list must stay null, as isKnown tells it from an empty one, which means that the server
  // has answered and nobody is ranked.
  holders: () =>
    PBsaijiwulinwar.rankList?.map(({ rank, score, armyName }) => ({ rank, score, side: guildSide(armyName) })) ?? null,
  own: () => PBsaijiwulinwar.rank,
  ownSide: () => guildSide(PBrole.getSect()),
  // A getter, so the text is looked up when a row is made and not while this module loads. Copying
  // the form with a spread would read it at once.
  get alone() {
    return Lang.v('wulinwar', 'lb_army');
  },
};

export const POWER_WAR: WarForm = {
  table: 's2shilijl',
  columns: ['S2shilijl1', 'S2shilijl'],
  ask: PBsaiji2wulinboss.reqRank,
  holders: () =>
    PBsaiji2wulinboss.rankList?.map(({ rank, score, forceId }) => ({ rank, score, side: powerSide(forceId) })) ?? null,
  own: () => PBsaiji2wulinboss.rank,
  ownSide: () => powerSide(PBrole.getMyPowerId()),
  get alone() {
    return Lang.v('wulinboss', 'lb_no');
  },
};

// ---- what it brings ----

const yields = (): number[] =>
  TableMng.v_s('const', YIELDS, 'args')
    .split(',')
    .map((entry) => Number(entry.split('_')[1] ?? 0));

const yieldNote = () => {
  const [small = 0, large = 0] = yields();
  return GameUtil.format(Lang.v('wulinwar', 'yields'), small, large);
};

/**
 * Builds a reward entry: 160 gives "184_0_160". Nothing earned gives '', not an entry with amount
 * 0.
 */
const merit = (amount: number) => (amount > 0 ? `${MERIT}_0_${amount}` : '');

/** Places of guilds in the war, as many as the table rewards. */
export const warGains: Ranking = {
  ask: PBsaijiwulinwar.reqGetWar,
  isKnown: () => PBsaijiwulinwar.getWarList !== null,
  places: () =>
    TableMng.getTB('saijiwulzb_hutj').aIds.map((row) => {
      // The table's row ids serve as ranks. A rank that no guild holds keeps its row and rewards
      // but has no side.
      const holder = PBsaijiwulinwar.getWarList?.find(({ rank }) => rank === Number(row));
      const side = holder && guildSide(holder.armyName);
      return placeOf(Number(row), side, '', TableMng.v_s('saijiwulzb_hutj', row, 'args'));
    }),
  own: () => {
    const rank = PBsaijiwulinwar.myWarRank?.rank ?? 0;
    const table = TableMng.getTB('saijiwulzb_hutj');
    // Asks for the row first, so a guild without a rank, which counts as 0 here, gets no rewards
    // unless the table has such a row.
    const rewards = table.has(rank) ? table.v_s(rank, 'args') : '';
    return { ...placeOf(rank, guildSide(PBrole.getSect()), '', rewards), empty: Lang.v('wulinwar', 'lb_army') };
  },
};

/**
 * Counts of cities: door of the small ones, sect of the large, as powerPlace multiplies them.
 */
interface Held {
  readonly sect: number;
  readonly door: number;
}

const heldText = (section: 'wulinwar' | 'wulinboss', { door, sect }: Held) =>
  [GameUtil.format(Lang.v(section, 'city_num_0'), door), GameUtil.format(Lang.v(section, 'city_num_1'), sect)].join(
    '　',
  );

/** The cities that guilds hold. */
export const cityGains: Ranking = {
  ask: PBsaijiwulinwar.reqGetCity,
  isKnown: () => PBsaijiwulinwar.getCityList !== null,
  note: yieldNote,
  picture: POWERS_PLACE,
  // Only guilds that the server lists appear; no empty places are added. The amount comes ready in
  // srore, unlike that of powers, which is computed here.
  places: () =>
    (PBsaijiwulinwar.getCityList ?? []).map((one) =>
      placeOf(one.rank, guildSide(one.armyName), heldText('wulinwar', one), merit(one.srore)),
    ),
  own: () => {
    const mine = PBsaijiwulinwar.myCityRank ?? { rank: 0, door: 0, sect: 0, srore: 0 };
    const side = guildSide(PBrole.getSect());
    const place = placeOf(mine.rank, side, heldText('wulinwar', mine), merit(mine.srore));
    return { ...place, empty: Lang.v('wulinwar', 'lb_army') };
  },
};

/**
 * Takes 0 cities for a power that isn't in the list. With yields of 20 and 50, a power holding 3
 * small and 2 large cities gets 3 × 20 + 2 × 50 = 160.
 */
function powerPlace(id: number): EventPlace {
  const held = PBsaiji2wulinboss.cityList?.find(({ forceId }) => forceId === id) ?? { rank: 0, door: 0, sect: 0 };
  const [small = 0, large = 0] = yields();
  const rewards = merit(small * held.door + large * held.sect);
  return { ...placeOf(held.rank, powerSide(id), heldText('wulinboss', held), rewards), empty: POWER_WAR.alone };
}

/** The cities that powers hold. */
export const powerGains: Ranking = {
  ask: PBsaiji2wulinboss.reqGetCity,
  isKnown: () => PBsaiji2wulinboss.cityList !== null,
  note: yieldNote,
  picture: POWERS_PLACE,
  places: () => {
    // Goes through the table of powers and not the server's list, so a power without cities is
    // shown too.
    return byRank(TableMng.getTB('s2shili').aIds.map((id) => powerPlace(Number(id))));
  },
  own: () => powerPlace(PBrole.getMyPowerId()),
};
