/*
 * Shows layers of prizes, plays a light over them when the tower's answer arrives, and then moves
 * the player's mark to his new layer. A draw goes from play through run to the rewards, and their
 * callback starts climb. From play until climb has finished, isRunning keeps redraws from
 * rebuilding the layers or moving the mark early. Layers are numbered from 1 in the tower's data
 * and from 0 in floors.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { Lang } from '../../core/text/Lang';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { PageView } from '../events/PageView';
import { DrawBar, sentOnce } from './kit/DrawBar';
import { TowerCellUI, TowerLayerUI, TowerPageUI } from './TowerPage.ui';
import type { Tower, TowerCell } from './tower';
import { towerLight } from './towerLight';

/**
 * How long each step of the light stays.
 */
const STEP = 150;
/** Where the layers may stand. */
const HEIGHT = 852;
/**
 * The width that the cells of a layer share. They start at x 84, so they end at 810 on a plank of
 * 820.
 */
const ROOM = 726;
/** A cell alone, and with what is left written below it. */
const CELL = { alone: 132, told: 170 };
const LIT = 1.12;
const BLINK = 80;
/**
 * An odd number, so that the mark, visible at first, ends up hidden.
 */
const BLINKS = 9;

class Cell extends TowerCellUI {
  private readonly item = GoodsItem.of(this.box_cell);

  /**
   * The arrow is set once here, and wordOf reads its visibility later to choose the text. Hiding
   * it for another reason would change the text too.
   */
  constructor(
    { item, jumps }: TowerCell,
    private readonly isGreat: boolean,
  ) {
    super();
    this.item.UpdateByStr(item);
    this.img_jump.visible = jumps && !isGreat;
  }

  set isLit(value: boolean) {
    const scale = value ? LIT : 1;
    this.sp_scale.scale(scale, scale);
    this.img_lit.visible = value;
  }

  /** Whether it lies on paper, as the player's own layer does, or on dark wood. */
  set isOnPaper(value: boolean) {
    Object.assign(this.lb_left, value ? { color: '#2b3538', stroke: 0 } : { color: '#fbf6ea', stroke: 4 });
  }

  set left(value: number | undefined) {
    this.lb_left.text = value === undefined ? '' : this.wordOf(value);
    // Only a count of 0 turns the cell grey; a prize without a count keeps its colours.
    this.sp_scale.gray = value === 0;
  }

  /** The best prizes and the ways up don't tell how many there are. */
  private wordOf(left: number): string {
    if (this.isGreat) return Lang.v('act2309', 'lb_big');
    if (this.img_jump.visible) return Lang.v('act2309', 'lb_tc');
    return `${Lang.v('act2306', 'shengyunum')}${left}`;
  }
}

/** A tower of prizes: the server draws, a light shows what, and some prizes lead a layer up. */
export class TowerPage extends PageView<TowerPageUI> {
  private floors: { readonly plank: TowerLayerUI; readonly cells: readonly Cell[] }[] = [];
  /** What the layers were built from. */
  private prizes = '';
  private bar!: DrawBar;
  private isRunning = false;
  /**
   * The layer that bears the mark, counted from 1. During a draw it still holds the old layer,
   * while tower.layer() may already give the new one; climb compares the two.
   */
  private shown = 0;

  constructor(private readonly tower: Tower) {
    super(TowerPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, tower, window } = this;
    this.setStage(ui.img_stage);
    this.bar = ui.sp_draws.addChild(new DrawBar(sentOnce(tower, window), () => this.isRunning));
    this.hear(tower.answer, () => this.play());
  }

  /** Another day may bring other prizes. */
  private followPrizes(): void {
    const layers = this.tower.layers();
    // Only the items are compared. A changed count doesn't rebuild the cells, as draw writes it
    // into the existing ones.
    const prizes = JSON.stringify(layers.map((layer) => layer.map(({ item }) => item)));
    if (prizes === this.prizes || this.isRunning) return;
    this.prizes = prizes;
    this.ui.sp_layers.destroyChildren();
    this.build(layers);
  }

  /** The highest layer stands on top. */
  private build(layers: ReturnType<Tower['layers']>): void {
    const pitch = HEIGHT / layers.length;
    this.floors = layers.map((prizes, index) => {
      const plank = this.ui.sp_layers.addChild(new TowerLayerUI());
      // With four layers the pitch is 852 / 4 = 213: the first layer stands at 3 * 213 = 639, the
      // fourth at 0. Each plank is 203 high, which leaves 10 between them.
      plank.y = (layers.length - 1 - index) * pitch;
      plank.img_plank.height = plank.img_here.height = pitch - 10;
      plank.img_here.skin = this.window.art('row1.png');
      plank.lb_no.text = String(index + 1);
      plank.lb_no.y = pitch / 2 - 30;
      // One prize with a count is enough to move all cells of the layer up, so that they stay in
      // line.
      const isTold = prizes.some(({ left }) => left !== undefined);
      plank.sp_cells.y = (pitch - 10 - (isTold ? CELL.told : CELL.alone)) / 2;
      const cells = prizes.map((prize, at) => {
        // On the top layer, prizes with a count are the great ones: they show a word instead of
        // the number, and no arrow.
        const cell = plank.sp_cells.addChild(new Cell(prize, index === layers.length - 1 && prize.left !== undefined));
        // Each cell is centred in an equal share: three prizes get 242 each, so the first has its
        // middle at 121 and its left edge at 121 - 66 = 55.
        cell.x = (at + 0.5) * (ROOM / prizes.length) - cell.width / 2;
        return cell;
      });
      return { plank, cells };
    });
  }

  draw(): void {
    // This comes first, so that the counts below are written into cells that match the present
    // prizes.
    this.followPrizes();
    this.bar.update();
    const layers = this.tower.layers();
    this.floors.forEach(({ cells }, floor) => {
      cells.forEach((cell, index) => {
        cell.left = layers[floor]?.[index]?.left;
      });
    });
    if (!this.isRunning) this.stand();
  }

  private stand(): void {
    this.shown = this.tower.layer();
    this.floors.forEach(({ plank, cells }, floor) => {
      const isHere = floor + 1 === this.shown;
      plank.img_here.visible = isHere;
      for (const cell of cells) cell.isOnPaper = isHere;
    });
  }

  // ---- a draw ----

  private play(): void {
    const { cells, items } = this.tower.won();
    const rewards = ItemCreateHelp.overlayItemNums([], ItemCreateHelp.itemsIn(items));
    const showRewards = this.atEnd(() => UIOpen.GoodsFlyMoreShow?.(rewards, () => this.climb()));
    const sizes = this.floors.map((floor) => floor.cells.length);
    const steps = towerLight(sizes, cells, cells.length === 1 || !items.includes(','));
    const skips = this.tower.store.skipsShow;
    this.isRunning = true;
    if (skips || steps.length === 0) {
      // Without the show, the light jumps to where it would have ended; with no steps at all,
      // every cell goes dark.
      this.light(steps.at(-1) ?? []);
      showRewards();
      return;
    }
    const release = this.window.hold();
    this.run(steps, 0, () => {
      release();
      showRewards();
    });
  }

  private run(steps: ReturnType<typeof towerLight>, at: number, done: () => void): void {
    // Needs at least one step, which play makes sure of. The last step also stays for its full
    // time: four steps call done after 4 * 150 = 600.
    this.light(steps[at]!);
    this.after(STEP, () => {
      if (at + 1 < steps.length) this.run(steps, at + 1, done);
      else done();
    });
  }

  private light(lit: readonly (readonly [layer: number, index: number])[]): void {
    this.floors.forEach(({ cells }, floor) => {
      cells.forEach((cell, index) => {
        // Cells that aren't named go dark, so each call replaces the last picture. The pair [2, 0]
        // means the first cell of the second layer.
        cell.isLit = lit.some(([layer, place]) => layer === floor + 1 && place === index);
      });
    });
  }

  /** The layer that the player leaves blinks before the new one shines. */
  private climb(): void {
    if (!this.scene) return;
    const old = this.floors[this.shown - 1]?.plank.img_here;
    if (!old || this.shown === this.tower.layer()) {
      this.isRunning = false;
      return;
    }
    // All blinks are scheduled at once, at 80, 160 and so on up to 720, when stand also sets the
    // marks anew.
    for (let blink = 1; blink <= BLINKS; blink++) {
      this.after(BLINK * blink, () => {
        old.visible = !old.visible;
      });
    }
    this.after(BLINK * BLINKS, () => {
      this.isRunning = false;
      this.stand();
    });
  }
}
