import { use } from '../core/data/registry/helpers';
import { type Openers, UIOpen } from '../core/data/registry/openers';
import { ServerTime } from '../core/time/ServerTime';
import { ReachTarget } from '../framework/ReachTarget';
import { SceneMng } from '../framework/SceneMng';
import { NewbieTask } from './newbie/NewbieTask';

/** Stores that remember that their event has offered itself. */
type OfferStore =
  | 'PBfish'
  | 'PBflyrace'
  | 'PBfactionboss'
  | 'PBwulinfenzheng'
  | 'PBdati'
  | 'PBwendingjh'
  | 'PBqlfgame'
  | 'PBjianghuplustask';

interface EnterTip {
  readonly opener: keyof Openers;
  /** What the opener gets: the caller's argument, or this one. */
  readonly argument?: 0 | 'own';
  readonly store?: OfferStore;
}

/** By kind. Kinds 2 and 4 are reported too, but nothing shows for them. */
const TIPS: Readonly<Record<number, EnterTip>> = {
  3: { opener: 'QiYuTipShow', argument: 'own' },
  5: { opener: 'FishEnterShow', argument: 0, store: 'PBfish' },
  6: { opener: 'JiangHuWarStatus', argument: 'own' },
  7: { opener: 'FlyRaceEnterShow', argument: 0, store: 'PBflyrace' },
  8: { opener: 'FactionBossEnterShow', argument: 0, store: 'PBfactionboss' },
  9: { opener: 'XianShiLiBaoShow', argument: 'own' },
  10: { opener: 'KeZhanNewXiaKeTipShow', argument: 'own' },
  11: { opener: 'JiangHuWarHotMyTipSHow', argument: 0 },
  12: { opener: 'JieYiEnterShow', argument: 0 },
  13: { opener: 'QunxiaOfflineShow', argument: 0 },
  14: { opener: 'GumuOfflineShow', argument: 0 },
  15: { opener: 'Flower2302Tip', argument: 0 },
  16: { opener: 'LianXuPayTipShow', argument: 0 },
  17: { opener: 'WulinfzAutoEnterShow', argument: 0, store: 'PBwulinfenzheng' },
  18: { opener: 'DaTiEnterShow', argument: 0, store: 'PBdati' },
  19: { opener: 'JiangHuWarLaiXiShow', argument: 0 },
  20: { opener: 'WenDingAutoEnterShow', argument: 0, store: 'PBwendingjh' },
  21: { opener: 'BatLightEnterShow', store: 'PBqlfgame' },
  22: { opener: 'JiangHuPlusPowerTip', argument: 'own' },
  23: { opener: 'JiangHuPlusPowerBossTip' },
  24: { opener: 'JiangHuPlusBuffTip', argument: 'own' },
  25: { opener: 'JiangHuPlusTaskTip', argument: 0, store: 'PBjianghuplustask' },
  26: { opener: 'JiangHuPlusPowerAddTip', argument: 'own' },
  27: { opener: 'Act2309DaTiAutoEnterShow', argument: 0 },
  28: { opener: 'DaTiMaxTipShow' },
};

const OFFER_STORES = Object.values(TIPS).flatMap(({ store }) => store ?? []);

function forgetOffers(stores: readonly OfferStore[]): void {
  for (const name of stores) {
    const store = use(name);
    if (store) store.autoTipEnter = false;
  }
}

/** Invites the player to an event or tells its news, as soon as nothing else is in the way. */
export class EnterTipHelp {
  /** Who has been invited so far. */
  private static role = '';
  /** The beginning of the day whose invitations are known. */
  private static day = 0;
  /** To which row of the day's events each kind has invited last: the quiz and its final share a kind. */
  private static readonly events = new Map<number, number>();

  /** Somebody enters the game. Whoever comes with another role hasn't been invited yet. */
  static begin(role: string): void {
    // Who has logged out in the evening hears nothing of the new day.
    if (EnterTipHelp.day !== ServerTime.GetServerTimeZero()) EnterTipHelp.newDay();
    if (role === EnterTipHelp.role) return;
    EnterTipHelp.role = role;
    forgetOffers(OFFER_STORES);
  }

  /** Events invite once a day, the missions on the seasons' map once in a run of the client. */
  static newDay(): void {
    EnterTipHelp.day = ServerTime.GetServerTimeZero();
    forgetOffers(OFFER_STORES.filter((store) => store !== 'PBjianghuplustask'));
  }

  /** Invites to an event that runs, unless it has done so. */
  static offer(kind: number, event = 0): void {
    const store = TIPS[kind]?.store;
    if (!store) return;
    if (EnterTipHelp.events.get(kind) !== event) forgetOffers([store]);
    EnterTipHelp.events.set(kind, event);
    if (use(store)?.autoTipEnter === false) EnterTipHelp.open(kind);
  }

  /** Who is at an event by himself, or just before it, needn't be invited. */
  static knows(kind: number, event: number): void {
    const tip = TIPS[kind];
    const store = tip?.store && use(tip.store);
    if (!store) return;
    store.autoTipEnter = true;
    EnterTipHelp.events.set(kind, event);
    ReachTarget.deleteByFuncName(tip.opener);
  }

  static open(kind: number, argument?: unknown): void {
    const tip = TIPS[kind];
    if (!tip || NewbieTask.isHasTask() || use('PBdaojianwar')?.isBossScene) return;
    const store = tip.store && use(tip.store);
    if (store) store.autoTipEnter = true;
    const passed = tip.argument === 'own' ? argument : tip.argument;
    // After a broken line, or during a long battle, the server tells the same again.
    if (!ReachTarget.isWaiting(tip.opener, passed)) {
      UIOpen.ReachTargetShow?.(tip.opener, passed, !SceneMng.AllowPopUI());
    }
  }
}
