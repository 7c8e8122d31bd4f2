/*
 * Runs a round of archery whose points are counted on the client. Message 5493 begins it with no
 * points and full arrows; every shot then adds its ring, takes an arrow and draws the next wind
 * and speed. Chests that are ready are claimed with the last arrow and once more on dispose.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { platform } from '../../../engine';
import type { Shot } from '../../../kits/games/archery/ShotReport';
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { numberOf, rows, setting } from '../../../ui/widgets/rows';
import { PBsgame } from '../hub/PBsgame';
import { ArcheryView } from './ArcheryView';

const LEVELS = rows('sj_level');
const LEVEL_COUNT = 7;
const numberIn = (row: number) => Number(setting('sj_cl', row));

/** The archery among the small games: a new game at each opening. */
export class SheJianSys extends ArcheryView {
  override keepForBattle = true;
  protected readonly rules = {
    flight: numberIn(1),
    tremor: numberIn(2),
    push: numberIn(3),
    winds: LEVELS.table,
    names: 'sj_baoba',
  };
  protected readonly chests: Chests = {
    ...rows('sj_jiangli', { point: 'ljhs', reward: 'jl' }),
    bar: 'half',
    // Functions, so that the chests read the points and the taken ids of the moment and not those
    // at construction.
    value: () => this.points,
    taken: () => PBsgame.sjIds,
    claim: (id) => PBsgame.reqsjGetRew([id]),
  };
  /** It blows from the next look at the flags on. */
  private nextWind = 0;

  static create(): void {
    new SheJianSys().open();
  }

  override init(): void {
    super.init();
    this.hear(5493, () => this.begin());
    EventMng.instance.on(EventMng.Close_SJ, this, this.close);
    PBsgame.reqsjInfo();
  }

  override dispose(): void {
    this.claimReady();
    super.dispose();
  }

  /** Only this window knows the points: what is reached is claimed before the page can be lost. */
  private claimReady(): void {
    const ready = readyChests(this.chests);
    if (ready.length > 0) PBsgame.reqsjGetRew([...ready]);
  }

  protected shot(shot: Shot): void {
    this.points += shot.ring;
    this.numbers.arrows -= 1;
    this.showWind(this.nextWind);
    this.refresh();
    this.draw();
    this.report(shot);
    if (this.numbers.arrows === 0) this.claimReady();
  }

  private begin(): void {
    this.points = 0;
    this.numbers.arrows = numberIn(4);
    this.numbers.held = false;
    this.draw();
    this.showWind(this.nextWind);
    this.refresh();
  }

  private draw(): void {
    // Gives 0 to 7, one value more than there are levels: 0.5 becomes floor(0.5 * 8) = 4.
    this.nextWind = Math.floor(platform.random() * (LEVEL_COUNT + 1));
    // Gives rows 1 to 7: 0.5 becomes ceil(3.5) = 4. A draw of exactly 0 would name row 0, so it
    // falls back to row 1.
    this.numbers.speed = numberOf(LEVELS, Math.ceil(platform.random() * LEVEL_COUNT) || 1, 'seep');
  }
}
