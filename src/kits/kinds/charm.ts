/*
 * Builds the three pages of a flower event: a wheel, a ranking and a row of steps. `charmPages`
 * hands the same event to three builders, which make table names from its `prefix` and wrap reads
 * of its store in functions, so a page gets what the store holds when it asks. What the player
 * does goes the other way, through the event's own `draw`, `claimStep` and `give`. While `info` is
 * null, its counts read as 0 and the wheel has no prizes.
 */
import { Lang } from '../../core/text/Lang';
import type { Uncheck } from '../../defs/GameEnum';
import type { Responses, RewardStatue } from '../../proto';
import { RewardTip } from '../../ui/widgets/RewardTip';
import { idsOf, numberOf, rows, setting, textOf } from '../../ui/widgets/rows';
import type { EventPage } from '../events/EventRecord';
import type { CharmStore } from './CharmStore';
import { flowerButton } from './flowers';
import type { DrawCount } from './kit/Draws';
import { DRAW_TYPES } from './kit/Draws';
import { milestones } from './milestones';
import { ranks } from './ranks';
import { type WheelCell, wheel } from './wheel';

interface CharmInfo {
  freeCnt: number;
  poolVal: number;
  poolLv: number;
  statues: RewardStatue[];
  charmCnt: number;
  giftRecRed: number;
}

type Shown = 'skipsShow' | 'drawsFifty' | 'drawn' | 'holders' | 'own' | 'records' | 'friends' | 'steps' | 'recordsSeen';

interface Kept extends Pick<CharmStore<CharmInfo>, Shown> {
  readonly info: CharmInfo | null;
}

/** An event of flowers for two: its tables begin with `prefix`. */
interface Charm {
  readonly name: string;
  readonly prefix: 'xh' | 'xd';
  /** The section of its texts. */
  readonly texts: 'act2302' | 'act2305';
  /** The flower, as the resource bar wants it. */
  readonly flower: string;
  readonly question: Uncheck;
  readonly store: Kept;
  readonly draw: (type: number) => void;
  readonly drawn: keyof Responses;
  readonly askRanks: () => void;
  readonly claimStep: (id: number) => void;
  readonly askFriends: () => void;
  readonly askRecords: () => void;
  readonly give: (count: number, rid: string) => void;
  /** The commands that bring friends, records and news. */
  readonly answers: readonly (keyof Responses)[];
  /** The setting with the best that there is to win. */
  readonly best: number;
  /** The words on the tabs of the flowers. */
  readonly tabs?: () => string;
  /** The tab of the steps. */
  readonly way: string;
}

/**
 * These are numbers of settings, not prices: `cost` passes them to `setting`, and 10 and 50 draws
 * read the same one, number 2.
 */
const COSTS: Readonly<Record<DrawCount, number>> = { 1: 1, 10: 2, 50: 2 };

/** Wheel, ranking and steps of such an event. */
export function charmPages(event: Charm): readonly EventPage[] {
  return [wheelOf(event), rankingOf(event), stepsOf(event)];
}

/**
 * `as const` keeps the result a union of two literal names, `xh_turntablecl` and `xd_turntablecl`,
 * instead of a plain string.
 */
const settingsOf = ({ prefix }: Charm) => `${prefix}_turntablecl` as const;

function wheelOf(event: Charm): EventPage {
  const { name, prefix, store, flower } = event;
  const settings = settingsOf(event);
  const prizes = rows(`${prefix}_turntable`);
  /** Some prizes are a share of what has gathered in the middle. */
  const cellOf = (id: number): WheelCell => {
    const reward = textOf(prizes, id, 'reward');
    const [type, item, num] = reward.split('_');
    // Setting 8 lists the `type_item` pairs that are paid as a share. If it holds `4_20`, the
    // reward `4_20_15` gets the label `15%`; for other rewards the key is left out, and the sector
    // writes the item's amount.
    const isShare = setting(settings, 8).split(',').includes(`${type}_${item}`);
    return { id, reward, isRare: numberOf(prizes, id, 'ifrare') > 0, ...(isShare ? { label: `${num}%` } : {}) };
  };
  // Compared anew for each row whenever `prizes` is called, so the cells follow `poolLv`. Without
  // `info` the level is undefined, which equals no number, and the list comes out empty.
  const ofLevel = (id: number) => numberOf(prizes, id, 'level') === store.info?.poolLv;
  return wheel(
    { name: `${name}Circle`, id: 100, bar: `105_0,${flower}` },
    {
      store,
      prizes: () => idsOf(prizes).filter(ofLevel).map(cellOf),
      cost: (count) => setting(settings, COSTS[count]),
      // What is sent is the place of the count in `DRAW_TYPES`, not the count itself, so another
      // order there would change what is asked for.
      draw: (count) => event.draw(DRAW_TYPES.indexOf(count)),
      free: () => (store.info?.freeCnt ?? 0) > 0,
      many: [10],
      callsWhenFree: true,
      short: 'asks',
      needsAll: true,
      question: event.question,
      answer: event.drawn,
      won: () => store.drawn,
      best: () => RewardTip.create(setting(settings, event.best)),
      middle: () => ({ value: store.info?.poolVal ?? 0, note: Lang.v(event.texts, 'pool') }),
    },
  );
}

function rankingOf(event: Charm): EventPage {
  const { name, prefix, store, flower } = event;
  const settings = settingsOf(event);
  return ranks(
    { name: `${name}Rank`, id: 200, bar: flower },
    {
      ...rows(`${prefix}_turntablerank`),
      places: () => Number(setting(settings, 7)),
      least: () => Number(setting(settings, 6)),
      ask: event.askRanks,
      holders: () => store.holders,
      own: () => store.own,
      score: 'charm',
      button: flowerButton({
        item: () => setting(settings, 11),
        ...(event.tabs ? { tabs: event.tabs } : {}),
        line: () => setting(settings, 10),
        friends: () => store.friends,
        records: () => store.records,
        askFriends: event.askFriends,
        askRecords: event.askRecords,
        give: event.give,
        hasNews: () => (store.info?.giftRecRed ?? 0) > 0,
        // Called on the store inside an arrow, because a bare method passed on would lose its
        // `this`.
        seen: () => store.recordsSeen(),
        answers: event.answers,
      }),
    },
  );
}

function stepsOf(event: Charm): EventPage {
  const { name, prefix, store, flower } = event;
  const settings = settingsOf(event);
  return milestones(
    { name: `${name}XunBao`, id: 300, tab: event.way, bar: flower },
    {
      ...rows(`${prefix}_xbjl`, { point: 'meiliID', reward: 'mlreward' }),
      text: () => Lang.v(event.texts, 'steps'),
      // The brackets matter: `+` binds tighter than `??`, so without them a null `info` would put
      // "undefined" into the text.
      now: () => Lang.v(event.texts, 'dqmlz') + (store.info?.charmCnt ?? 0),
      best: () => setting(settings, event.best),
      value: () => store.info?.charmCnt ?? 0,
      taken: () => store.steps,
      claim: event.claimStep,
    },
  );
}
