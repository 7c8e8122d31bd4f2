import { StageLayers } from '../../../core/host/StageLayers';
import { LOGIN, WORDS } from '../../../core/net/commands';
import { HEARTBEAT } from '../../../core/net/NetSocket';
import { Unanswered } from '../../../core/net/Unanswered';
import { clock, loader } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { GoodsFlyMore } from '../../../ui/prompts/GoodsFlyMore';
import { NewbieMask } from './NewbieMask';

const SECOND = 1000;
const TOUCHED = 2 * SECOND;
/** So many seconds a guide may hold a screen on which nothing happens. */
const LONGEST_REST = 10;
/** After a refusal what was awaited comes at once or never. */
const REST_AFTER_REFUSAL = 2;

/** Whether the player can touch something, or something loads or plays that he will see. */
const isAlive = (): boolean =>
  !StageLayers.uiLayerUnClick.visible ||
  NewbieMask.gInst().asks() ||
  // Who follows at once has already touched the finger, and what he has touched takes a moment to answer.
  clock.now < NewbieMask.gInst().changedAt + TOUCHED ||
  ReachTarget.haveTarget() ||
  GoodsFlyMore.curLayer !== null ||
  SceneMng.gInst().isInBattle() ||
  loader.pending > 0;

/** A guide may wait for what never comes; this notices it. */
export class GuideWatch {
  /** For how many seconds nothing has happened. */
  private rest = 0;
  /** What the step waits for may have been refused, or got lost with the line. */
  private isInDoubt = false;

  constructor(private readonly giveUp: () => void) {}

  begin(): void {
    this.rest = 0;
    clock.loop(SECOND, this, this.look, [], true);
  }

  end(): void {
    clock.clearAll(this);
  }

  /**
   * A message has come while a step waits for its answer. Words may refuse what the step has asked, or speak of something
   * else; after a break views ask again. The server reads in order, so a sign of life tells: what isn't answered by then
   * never will be.
   */
  hear(command: number): void {
    if ((command === WORDS || command === LOGIN) && !this.isInDoubt) {
      this.isInDoubt = true;
      Unanswered.beat();
    } else if (command === HEARTBEAT && this.isInDoubt) {
      this.isInDoubt = false;
      this.rest = Math.max(this.rest, LONGEST_REST - REST_AFTER_REFUSAL);
    }
  }

  private look(): void {
    if (isAlive()) {
      this.rest = 0;
      this.isInDoubt = false;
      return;
    }
    this.rest++;
    if (this.rest < LONGEST_REST) return;
    this.rest = 0;
    this.giveUp();
  }
}
