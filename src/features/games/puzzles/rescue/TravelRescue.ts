/*
 * Runs the rescue puzzle, in which pulling a pin sets elements moving. pull() works out the whole
 * result at once as chains of moves and a new grid; playChains() and playMoves() then show it step
 * by step, applying each move's stars, removals and server action when its movement ends. `state`
 * lets pins be pulled only while nothing is moving. deal() clears the field and the stars, start()
 * sets up the elements, and end() stops the play.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { UISound } from '../../../../core/host/UISound';
import { Lang } from '../../../../core/text/Lang';
import { clock, Sprite, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { PBtravel } from '../../travel/PBtravel';
import type { RegionPuzzle } from '../RegionPuzzle';
import { type StarRow, TravelGameHelp } from '../TravelGameHelp';
import { TravelGamePlayStarItem } from '../TravelGamePlayStarItem';
import { elementsIn, type Placed, readGrid } from './elements';
import { type Chain, type Move, pull } from './pull';
import type { Grid } from './rules';
import { TravelRescueUI } from './TravelRescue.ui';
import { TravelRescueItem } from './TravelRescueItem';

const FLIGHT = 500;

type State = 'idle' | 'acting' | 'over';
/**
 * showStars() casts its text key to this, so the compiler doesn't notice a condition kind other
 * than 1, 2 or 3.
 */
type Condition = 'lb_condition_1' | 'lb_condition_2' | 'lb_condition_3';

/** Pins hold everybody where he is. Each pull sets them moving, and the order decides who meets whom. */
export class TravelRescue extends TravelRescueUI implements RegionPuzzle {
  private readonly level: Grid;
  /**
   * Where the elements were at the beginning, by id. Entries stay when an element moves or is
   * removed, so current positions must be taken from `items`.
   */
  private readonly placed: ReadonlyMap<number, Placed>;
  private readonly items = new Map<number, TravelRescueItem>();
  private grid: Grid;
  private state: State = 'over';
  /**
   * Counts landed stars; those still flying are the children of sp_effects.
   */
  private stars = 0;

  constructor(private readonly region: number) {
    super();
    const game = TravelGameHelp.gameOf(region);
    this.level = this.grid = readGrid(TableMng.v_s('travel_game', game, 'xy'));
    this.placed = new Map(elementsIn(this.level).map((element) => [element.id, element]));
    this.img_bg.skin = `res/travelgame/travelrescue/ground_${game}.jpg`;
  }

  deal(): void {
    this.state = 'over';
    this.stars = 0;
    this.clearItems();
    this.sp_effects.destroyChildren();
    this.showStars();
  }

  /**
   * Puts back the elements and the grid but not the stars, which deal() resets.
   */
  start(): void {
    this.clearItems();
    for (const element of this.placed.values()) {
      const item = new TravelRescueItem(element, (id) => this.pullPin(id));
      this.items.set(element.id, item);
      // `layer` is an index into the child boxes, from blocks at 0 to pins at 3. A layer without a
      // box lands directly on box_elements.
      (this.box_elements.children[element.layer] ?? this.box_elements).addChild(item);
    }
    this.grid = this.level;
    this.state = 'idle';
  }

  end(): void {
    this.state = 'over';
  }

  override destroy(): void {
    if (this.destroyed) return;
    clock.clearAll(this);
    super.destroy();
  }

  private pullPin(id: number): void {
    if (this.state === 'acting') say(Lang.v('travelrescue', 'pop_acting'));
    if (this.state !== 'idle') return;
    this.state = 'acting';
    UISound.playUISound(UISound.stoneStep_51);
    this.remove(id);
    const { chains, grid, isOver } = pull(this.grid, this.placed, id);
    // The grid is already the final one while the movement is still being shown; the state
    // 'acting' keeps another pull from starting on it.
    this.grid = grid;
    this.playChains(chains, () => {
      // Checked again so that an end() in the meantime isn't undone.
      if (this.state === 'acting') this.state = isOver ? 'over' : 'idle';
    });
  }

  /**
   * Plays one chain after the other, each starting in the callback of the one before; `done` runs
   * at once when there are none.
   */
  private playChains([chain, ...rest]: readonly Chain[], done: () => void): void {
    if (!chain) {
      done();
      return;
    }
    this.playMoves(chain.mover, chain.moves, () => {
      if (chain.rollsAway) this.remove(chain.mover);
      this.playChains(rest, done);
    });
  }

  private playMoves(mover: number, [move, ...rest]: readonly Move[], done: () => void): void {
    const item = this.items.get(mover);
    // Returns without calling `done`, which stops all remaining moves and chains.
    if (this.destroyed || this.state === 'over') return;
    // A mover that was itself removed by its last move ends its chain here, and the next chain
    // goes on.
    if (!move || !item) {
      done();
      return;
    }
    const { step, target, outcome } = move;
    item.move(step, this.items.get(target ?? -1), this.placed.get(step.standId), () => {
      // -1 stands for no star, as it does for no target above.
      const star = this.placed.get(outcome.star ?? -1);
      if (star) this.flyStar(star);
      for (const id of outcome.removed) this.remove(id);
      if (outcome.move) PBtravel.action(outcome.move);
      this.playMoves(mover, rest, done);
    });
  }

  private remove(id: number): void {
    this.items.get(id)?.destroy();
    this.items.delete(id);
  }

  private clearItems(): void {
    for (const id of [...this.items.keys()]) this.remove(id);
  }

  /** The star flies to the next row that waits for one. */
  private flyStar({ x, y, contentIds: [, light = 0, tail = 0] }: Placed): void {
    // Landed and flying stars together give the next free row: with one landed and one in the air
    // the third goes to index 2. On landing one count falls as the other rises, so the sum holds.
    const row = this.list_stars.getCell(this.stars + this.sp_effects.numChildren);
    if (!(row instanceof TravelGamePlayStarItem)) return;
    const goal = this.sp_effects.globalToLocal(row.getFirstStarPos());
    const star = this.sp_effects.addChild(new Sprite()).pos(x, y);
    for (const effect of [tail, light]) EffectMng.addEffect(effect, star, { loop: true });
    // The angle is measured from the right, and 90 is added for a picture that points upwards: a
    // goal straight above gives -90 + 90 = 0, one to the right gives 90.
    star.rotation = (Math.atan2(goal.y - y, goal.x - x) * 180) / Math.PI + 90;
    tweens.to(star, { x: goal.x, y: goal.y }, FLIGHT, null, () => {
      star.destroy();
      this.stars++;
      this.showStars();
    });
  }

  private showStars(): void {
    const conditions = TravelGameHelp.starsOf(TravelGameHelp.gameOf(this.region));
    const rows = conditions.map(
      ([kind], index): StarRow => ({
        star: 1,
        desc: Lang.v('travelrescue', `lb_condition_${kind}` as Condition),
        isFinish: this.stars > index,
      }),
    );
    UIHelp.fillList(this.list_stars, TravelGamePlayStarItem, rows);
  }
}
