/*
 * Shows the wishes with their progress and plays the firecrackers after a draw. Message 4516
 * starts the show: the new progress is drawn at once, crackers and blessings follow on a timetable
 * of frames, and the rewards in `store.rew` come last. The window is held from the start of the
 * show until its timer has run out. Each wish has a button that opens the picks for its id.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PageView } from '../../../kits/events/PageView';
import { DrawBar, sentOnce } from '../../../kits/kinds/kit/DrawBar';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBnewyear as store } from './PBnewyear';
import { WishPageUI, WishUI } from './spring.ui';
import { WishPicks } from './WishPicks';
import { picksOf, progressOf, wishDraws, wishIds, wishItems, wishName, wishQuality } from './wishes';

const PITCH = { x: 396, y: 400 };
const CELL = { w: 96, h: 96, spaceX: 12, center: true };
const SHOWN = 3;
const BAR = 296;
const FULL = 100;
/** Effects: firecrackers, and what each wish has of them. */
const CRACKERS = 210_000;
const BLESSINGS = [210_001, 210_004, 210_002, 210_005];
/**
 * Twelve frames make a second, so frame 9 comes after 750 ms.
 */
const FRAME = 1000 / 12;
/** Two strings of crackers go off from the ground up: the place of each, its effects, and the frame of the first. */
const STRINGS = [
  { x: 150, first: 0, effects: [210_006, 210_007, 210_008, 210_009, 210_010, 210_011] },
  { x: 750, first: 7, effects: [210_014, 210_015, 210_016, 210_017, 210_012, 210_013] },
];
const CRACKER = { ground: 1180, apart: 120, frames: 2 };
/** In frames, when the first wish has its share, and how long after it the next. */
const BLESSED = { first: 9, each: 2 };
const GROWS = 500;

class Wish extends WishUI {
  private blessing: EffectSprite | null = null;

  constructor(
    readonly id: number,
    ground: string,
  ) {
    super();
    this.img_ground.skin = ground;
    this.lb_name.text = wishName(id);
    this.lb_name.color = GameColor.getColorScene(wishQuality(id));
    // At most three items are shown as a foretaste, their reward texts joined by commas into one
    // list.
    const rewards = wishItems(id)
      .slice(0, SHOWN)
      .map((item) => item.rewards);
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards.join(','), CELL);
    UIHelp.AddClick(this.btn_pick, this, () => WishPicks.create(id), [], true);
  }

  bless(): void {
    // The former effect has to go first, or each draw would lay another one over it.
    EffectMng.removeEffect(this.blessing);
    // Ids count from 1: id 1 takes the first effect, and an id beyond the list takes the last.
    const effect = BLESSINGS[this.id - 1] ?? BLESSINGS.at(-1)!;
    this.blessing = EffectMng.addEffect(effect, this, { x: this.width / 2, y: this.height / 2 });
  }

  update(): void {
    const progress = progressOf(this.id);
    // The bar stops at its full width while the label tells the true figure: 50 gives a width of
    // 148, and 130 gives 296 with `130%` beside it.
    this.pn_bar.width = Math.min(1, progress / FULL) * BAR;
    this.pn_bar.visible = progress > 0;
    this.lb_bar.text = `${progress}%`;
    this.img_red.visible = picksOf(this.id) > 0;
  }
}

/** Firecrackers let four wishes grow. */
export class WishPage extends PageView<WishPageUI> {
  private wishes: readonly Wish[] = [];
  private bar!: DrawBar;

  constructor() {
    super(WishPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    this.wishes = wishIds().map((id, index) => {
      const wish = ui.sp_wishes.addChild(new Wish(id, window.art('day.png')));
      // Two columns, filled row by row: index 3 stands at 396, 400.
      return wish.pos((index % 2) * PITCH.x, Math.floor(index / 2) * PITCH.y);
    });
    this.bar = ui.sp_draws.addChild(new DrawBar(sentOnce(wishDraws, this.window), () => false));
    this.hear(4516, () => this.play());
  }

  draw(): void {
    for (const wish of this.wishes) wish.update();
    this.bar.update();
  }

  /** The wishes have grown before the rewards are seen. */
  private play(): void {
    this.draw();
    const { img_stage } = this.ui;
    EffectMng.addEffect(CRACKERS, this.ui, {
      x: img_stage.x + img_stage.width / 2,
      y: img_stage.y + img_stage.height / 2,
    });
    // One after another: the first wish has its share in frame 9, the fourth in frame 15, which is
    // 1250 ms after the start.
    this.wishes.forEach((wish, index) => {
      this.after((BLESSED.first + index * BLESSED.each) * FRAME, () => wish.bless());
    });
    this.lightStrings();
    // Whoever takes the hold must let it go. Here the timer below does so, just before the rewards
    // are shown.
    const release = this.window.hold();
    // `store.rew` is read when this callback runs, not now. An empty text shows nothing.
    const show = this.atEnd(() => store.rew && showRewards(store.rew.split(',')));
    this.after(GROWS, () => {
      release();
      show();
    });
  }

  private lightStrings(): void {
    const { ground, apart, frames } = CRACKER;
    for (const { x, first, effects } of STRINGS) {
      for (const [index, effect] of effects.entries()) {
        // Each cracker hangs 120 above the one before and goes off two frames later. The third of
        // the right-hand string, index 2, stands at y 940 and goes off in frame 7 + 4 = 11.
        const place = { x, y: ground - index * apart };
        this.after((first + index * frames) * FRAME, () => EffectMng.addEffect(effect, this.ui, place));
      }
    }
  }
}

/** A single kind of thing is worth a line, more of them a list. */
function showRewards(texts: readonly string[]): void {
  const items = ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings([...texts]));
  if (items.length > 1) UIOpen.GoodsFlyMoreShow?.(items);
  else UIOpen.GoodsFlyOneWordShowAll?.(items);
}
