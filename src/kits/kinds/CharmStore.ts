import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import type { CharmRank, GiveFriend, GivenRecord, RewardStatue } from '../../proto';
import { EventStore } from '../events/EventStore';
import type { Drawn } from './wheel';

const CLAIMED = 2;

/** What all events with flowers keep of a player. */
interface CharmInfo {
  statues: RewardStatue[];
  charmCnt: number;
  giftRecRed: number;
}

/** An event in which friends give each other flowers: both gain by it, and are ranked. */
export abstract class CharmStore<Info extends CharmInfo> extends EventStore<Info> {
  /** What the last turn of the wheel has brought. */
  drawn: Drawn = { ids: [], items: '' };
  holders: readonly CharmRank[] | null = null;
  own: CharmRank | undefined;
  /** Flowers that others have given. */
  records: readonly GivenRecord[] = [];
  friends: GiveFriend[] = [];

  /** Ids of the steps that were claimed. */
  get steps(): readonly number[] {
    return (this.info?.statues ?? []).filter(({ rewStatue }) => rewStatue === CLAIMED).map(({ charm }) => charm);
  }

  protected ranked(holders: readonly CharmRank[], own: CharmRank | undefined): void {
    this.holders = holders;
    this.own = own;
  }

  protected claimedStep(id: number): void {
    if (!this.info) return;
    const others = this.info.statues.filter(({ charm }) => charm !== id);
    this.info.statues = [...others, { charm: id, rewStatue: CLAIMED }];
  }

  /** Flowers have reached a friend. */
  protected gave(rid = '', charm = 0): void {
    const friend = this.friends.find((other) => other.rid === rid);
    if (friend) friend.charm = charm;
    say(Lang.v('act2308', 'lb_xhzs'));
  }

  /** Flowers have come. What they were worth is told only with everything else. */
  protected received(giftRecRed: number): void {
    if (!this.info) return;
    this.info.giftRecRed = giftRecRed;
    this.ask();
  }

  /** The records have been read. */
  recordsSeen(): void {
    if (!this.info?.giftRecRed) return;
    this.info.giftRecRed = 0;
    this.changed();
  }
}
