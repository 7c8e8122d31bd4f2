/*
 * Plays a drinking scene for draws of prizes. The bar sends the draw through drinks, the store
 * keeps the answer to 5955, and play then empties the bowls one after another before the prizes
 * fly. The field finish links these steps: while it is set a drinking is under way, and calling it
 * shows the prizes at once. A new answer, hiding or disposal calls it early.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { Image, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PageView } from '../../../kits/events/PageView';
import { DrawBar, sentOnce } from '../../../kits/kinds/kit/DrawBar';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { DrinkPageUI } from './DrinkPage.ui';
import { drinkPrizes, drinks } from './drinks';
import { PBact231010 as store } from './PBact231010';

/** The archer who waits for his ladder. */
const GUEST = 1000512;
const SIZE = 1.1;
/** Bowls on the table, in its points. */
const BOWLS = [
  [156, 260],
  [273, 336],
  [390, 294],
  [507, 336],
  [624, 260],
] as const;
const MOUTH = { x: 390, y: -218 };
const BOWL = { width: 112, height: 56 };
const DRINKING = 5500;
/**
 * 5500 / 5 gives 1100 for a bowl. Going and returning take 440 apiece, so the last bowl starts at
 * 4400 and is back at 5280, before the end at 5500.
 */
const SIP = DRINKING / BOWLS.length;

/** Under each bowl lies something; it is seen when the bowl is empty. */
export class DrinkPage extends PageView<DrinkPageUI> {
  private bar!: DrawBar;
  private bowls: readonly Image[] = [];
  /** Ends the drinking and shows what was won. */
  private finish: (() => void) | null = null;

  constructor() {
    super(DrinkPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_table.skin = window.art('thing_counter_780x420.png');
    SkeletonMng.addXiaKeZS(GUEST, ui.sp_guest, 0, 0, SIZE);
    this.bowls = BOWLS.map(([x, y]) => {
      const bowl = ui.sp_bowls.addChild(new Image(window.art('thing_bowl_112x112.png')));
      // The places give the middle of a bowl's foot: [156, 260] puts its corner at 100, 204.
      bowl.pos(x - BOWL.width / 2, y - BOWL.height);
      return bowl;
    });
    this.bar = ui.sp_draws.addChild(new DrawBar(sentOnce(drinks, window), () => this.finish !== null));
    UIHelp.AddClick(ui.btn_preview, this, () => PrizeGroups.create(drinkPrizes()), [], true);
    this.hear(5955, () => this.play());
  }

  draw(): void {
    this.bar.update();
  }

  /** Rewards never wait for a page that nobody sees. */
  override hide(): void {
    this.finish?.();
  }

  override dispose(): void {
    this.finish?.();
    super.dispose();
  }

  private play(): void {
    this.finish?.();
    // Kept here because a later answer overwrites it in the store.
    const { drawn } = store;
    const show = () => UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.overlayItemNums([], ItemCreateHelp.itemsIn(drawn)));
    if (store.skipsShow) {
      show();
      return;
    }
    // Clears itself before showing, so hiding and then disposing can't show the prizes twice.
    this.finish = () => {
      this.finish = null;
      show();
    };
    const { finish } = this;
    for (const [index, bowl] of this.bowls.entries()) this.after(index * SIP, () => this.drain(bowl));
    // The timer of an earlier drinking may still fire; comparing the functions keeps it from
    // ending a later one.
    this.after(DRINKING, () => {
      if (this.finish === finish) finish();
    });
  }

  /** A bowl goes to the guest's mouth and comes back. */
  private drain(bowl: Image): void {
    const { x, y } = bowl;
    const back = () => tweens.to(bowl, { x, y, rotation: 0 }, SIP * 0.4);
    tweens.to(bowl, { x: MOUTH.x, y: MOUTH.y, rotation: -30 }, SIP * 0.4, null, back);
  }
}
