import { EventMng } from '../core/data/registry/EventMng';
import { use } from '../core/data/registry/helpers';
import { Store } from '../core/data/Store';
import { clock } from '../engine';
import { ReachTarget } from '../framework/ReachTarget';
import { SceneMng } from '../framework/SceneMng';

/** Milliseconds in which the screen below a fight is uncovered. */
const UNCOVERS = 350;

const isUnderWay = () => SceneMng.gInst().isInBattle() && (use('BattleMng')?.gInst().hidesOutcome ?? false);

/** The server tells at once what a fight has brought. The player hears it when he has seen the fight. */
export const FightNews = new (class FightNews extends Store {
  private readonly waiting: (() => void)[] = [];

  /** Tells it now, or after the fight. What waits already isn't told twice. */
  tell(news: () => void): void {
    if (!isUnderWay()) {
      news();
      return;
    }
    if (!this.waiting.includes(news)) this.waiting.push(news);
    EventMng.instance.once(EventMng.BattleEnd, this, this.fightOver);
  }

  private fightOver(): void {
    clock.once(UNCOVERS, this, this.tellAll);
  }

  private tellAll(): void {
    // A new companion or level has the screen to itself.
    if (ReachTarget.haveTarget()) {
      this.fightOver();
      return;
    }
    // The next fight may have begun meanwhile.
    for (const news of this.waiting.splice(0)) this.tell(news);
  }
})();
