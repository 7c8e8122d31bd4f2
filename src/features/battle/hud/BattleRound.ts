import { BattleRoundUI } from './BattleHead.ui';
import { moveInQueue } from './QueueMember';
import type { ShownFight } from './ShownFight';

const MOVE = 200;

/** The round in the attack queue; left of the one who acts it announces the next. */
export class BattleRound extends BattleRoundUI {
  private curIndex = 0;

  constructor(private readonly fight: ShownFight) {
    super();
  }

  setIndex(index: number, immediate = false): void {
    moveInQueue(this, this.curIndex, index, immediate ? 0 : MOVE, () => this.setRound(index));
    this.curIndex = index;
    const size = index === 0 ? 1.2 : 1;
    this.scale(size, size);
  }

  private setRound(index: number): void {
    this.fontRound.text = String(this.fight.curRound + (index < 0 ? 1 : 0));
  }
}
