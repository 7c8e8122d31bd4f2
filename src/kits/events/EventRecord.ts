import type { SysId } from '../../defs/SysId';
import type { Texts } from '../../defs/Texts';
import type { PageView } from './PageView';

/** The openers that show an event as it is, with the page to begin on. */
type EventOpener =
  | 'YuanXiao2023_SUI'
  | 'ZhouMo2023_SUI'
  | 'Qingming2023_SUI'
  | 'WuYi2023_SUI'
  | 'heatr2023_SUI'
  | 'Childs2023_SUI'
  | 'ChongFeng_SUI'
  | 'ChongFeng_SUINew'
  | 'Shopping618_SUI'
  | 'DuanWu_SUI'
  | 'QianCheng_SUI'
  | 'JianNianHua_SUI'
  | 'QingLiangYiXia_SUI'
  | 'QiXiShow_SUI'
  | 'XueHaiShow_SUI'
  | 'JinQiuShow_SUI'
  | 'ShuangJieShow_SUI'
  | 'QingqiuShow_SUI'
  | 'Shuang11Show_SUI'
  | 'zhouNianShow_UI'
  | 'ActTaGeShow'
  | 'NewYearNetShow';

type EventOpeners = Record<EventOpener, (page?: number) => void>;

declare module '../../core/data/registry/openers' {
  interface Openers extends EventOpeners {}
}

/** What the window needs of an event's store. */
export interface EventData {
  /** The page that the player waits for; an answer that nobody waits for opens nothing. */
  awaitedPage: number | null;
  readonly ask: () => void;
}

/** A dated event: one window with tabs. Everything that its window asks for stands here. */
export interface EventRecord {
  /** The window's name: "Act230907". */
  readonly name: string;
  /** Folder of the window's view and pictures, for example "act2309/act230907". */
  readonly folder: string;
  readonly system: SysId;
  /** What must hold before it opens; `timed` unless told otherwise. `listed` is a daily one that also opens after its end. */
  readonly runs?: 'timed' | 'daily' | 'listed' | 'open' | 'always';
  /** Said when it doesn't: a text of section `activity`. */
  readonly closed?: Texts['activity'];
  /** The system whose time the window shows, where it isn't the event's own. */
  readonly clock?: SysId;
  /** When it ends, in seconds of the server's time, or what the window says in place of that; where no activity knows it. */
  time?(): number | string;
  /** A window with a single page names it by its tab. */
  readonly showsOnlyTab?: boolean;
  /** A player is about to open it, or has closed it. */
  begins?(): void;
  ends?(): void;
  /** Asked before the window opens, after a new login and at the change of the day. Without it each page has its own. */
  readonly store?: EventData & { clear(): void };
  /** Opens the window as it is, without asking. */
  readonly opener?: EventOpener;
  /** In the order of their tabs. */
  readonly pages: readonly EventPage[];
  /** The tabs are systems: they open through the rules for systems, ordered by their `sort`. */
  readonly tabs?: 'systems';
  /** The table of a hub: its pages are windows of their own, which may close days before the event. */
  readonly hub?: string;
  /** Effects of a hub: over its place, once when it opens, and over each way that is open. */
  readonly hubLights?: { readonly place: readonly number[]; readonly opens: number; readonly ways?: readonly number[] };
  readonly daysEarly?: number;
  /** Resources in the bar of each page, as "300:111_3008746,105_0|400:105_0"; a page may have its own. */
  bars?(): string;
  /** Section of the texts. */
  readonly texts: string;
  /** Row of the rules in table `shuoming`. */
  readonly rules: number;
  /** Stays open below a fight; true unless told otherwise. */
  readonly keepForBattle?: boolean;
  /** One touch closes the rewards, even while they are still coming. */
  readonly rewardsCloseAtOnce?: boolean;
  /** Until then the tabs show nothing. */
  isReady?(): boolean;
}

export interface PageWay {
  text(): string;
  press(): void;
  isShown?(): boolean;
  isRed?(): boolean;
  /** It is the next step of its page, which has no red button of its own. */
  readonly isMain?: boolean;
  /** It looks closed; a press says why. */
  isDim?(): boolean;
  /** Fireworks over it as long as it calls. */
  readonly shines?: boolean;
}

/** What a page asks whenever it is shown. `hears` takes the answers, where that is a store with other pages, too. */
export interface PageStore {
  ask(): void;
  readonly hears?: object;
}

/** One page of an event. Most are made by a function of `kits/kinds`, which knows tab, dot and view. */
export interface EventPage {
  /** The page's name: "Act230907LiBao". */
  readonly name: string;
  /** A number of the window's own, or a system where the tabs are systems. */
  readonly id: number;
  /** Words and sign of the tab. */
  readonly tab: string;
  readonly sign: string;
  /** Rules of its own. */
  readonly rules?: number;
  /** Resources in the bar, as "111_3008746,105_0". */
  readonly bar?: string | (() => string);
  red?(): boolean;
  isListed?(): boolean;
  /** A button beside the back button: leads on from the page, or buys what opens it. */
  readonly way?: PageWay;
  /** Behind a hub: pages that share its window. */
  readonly beside?: readonly EventPage[];
  /** The same for the page, where it has a time of its own. */
  time?(): number | string;
  /** Asked at each showing, where the page has a store of its own; what it takes draws the page anew. */
  readonly store?: PageStore;
  /** What draws the page. Its code comes when the event is first opened. */
  make(): PageView | Promise<PageView>;
}

/** What an event says of a page; its kind adds the rest. */
export type PageOptions = Omit<EventPage, 'make' | 'tab' | 'sign'> & Partial<Pick<EventPage, 'tab' | 'sign'>>;
