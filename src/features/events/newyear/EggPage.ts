/*
 * Runs the page of four eggs, where a chosen egg is broken and shows a present, a ladder or a
 * squib. A click on an egg only moves the choice; the main button then asks for a blow or, on a
 * ladder, for the next layer. Event 4473 plays the blow from store.blow, while 4471 and 4474 pick
 * an egg afresh and redraw. The page counts eggs from 0 but the requests and answers count from 1,
 * so the index is shifted on the way out and back.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { PageView } from '../../../kits/events/PageView';
import type { YuanDanEgg } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { costText } from '../../../ui/widgets/goodsTexts';
import { LoopLight } from '../../../ui/widgets/LoopLight';
import { setting } from '../../../ui/widgets/rows';
import { canBreakEgg, eggLayer, eggPrice } from './eggPrice';
import { EGGS, EggKind, eggAt, firstEgg } from './eggs';
import { EggPageUI, EggUI } from './newyear.ui';
import { PByuandan as store } from './PByuandan';

const PITCH = 200;
const CELL = { w: 105, h: 105, spaceX: 20, center: true };
const PRIZES = 2;
const LACK = '#a62e24';
const ICON = 50;
/** Milliseconds: the hammer, the shell under it, and how long the squib is seen. */
const BLOW = 1000;
/**
 * The sound comes 200 ms before the hammer's time is up and the broken egg appears.
 */
const CRACKS = 800;
const SQUIB = 2000;
/** Effects: the chosen egg, what an egg has shown, the hammer that falls, an egg that breaks, the squib. */
const CHOSEN = 4_001_013;
const OPEN = 4_001_015;
const HAMMER = 4_001_016;
const BROKEN = 4_001_014;
const BLAST = 4_001_020;
/**
 * Five tilts share the 1000 ms of the blow, 200 ms each. The closing 0 sets the egg upright again.
 */
const TILTS = [12, -12, 9, -9, 0];
/**
 * A reward has no sign, because its goods are shown instead.
 */
const SIGNS = { [EggKind.ladder]: 'up', [EggKind.squib]: 'firework' } as const;

const eggs = (): readonly YuanDanEgg[] => store.info?.eggList ?? [];

class Egg extends EggUI {
  /**
   * Field initialisers run straight after super(), so img_egg has to exist by the end of the EggUI
   * constructor.
   */
  private readonly chosen = new LoopLight(CHOSEN, this, this.img_egg);
  private readonly open = new LoopLight(OPEN, this, this.img_egg);

  constructor(
    private readonly art: (name: string) => string,
    choose: () => void,
  ) {
    super();
    UIHelp.AddClick(this.btn_choose, this, choose);
  }

  /**
   * An undefined egg is a whole one. A broken egg fades to a quarter and shows either its sign or
   * its goods.
   */
  show(egg: YuanDanEgg | undefined, isChosen: boolean): void {
    const { img_egg, img_inside, sp_goods } = this;
    const sign = egg && egg.type !== EggKind.reward ? SIGNS[egg.type as keyof typeof SIGNS] : '';
    this.img_choice.visible = isChosen;
    // The light marks an egg that is still whole or one that held a squib; a chosen reward or
    // ladder goes without it.
    this.chosen.show(isChosen && (!egg || egg.type === EggKind.squib));
    this.open.show(egg !== undefined);
    img_egg.skin = this.art('thing_egg_180x180.png');
    this.img_nest.skin = this.art('thing_nest_200x84.png');
    img_egg.alpha = egg ? 0.25 : 1;
    img_inside.visible = Boolean(sign);
    img_inside.skin = sign ? this.art(`sign_${sign}.png`) : '';
    // show runs on every draw, so the goods from the last time must go first or they would pile
    // up.
    sp_goods.destroyChildren();
    if (egg?.type === EggKind.reward && egg.rew) GoodsItemMng.CreateAndUpdate(sp_goods, egg.rew, CELL);
  }

  burst(effect: number): void {
    const { x, y } = this.img_egg;
    EffectMng.addEffect(effect, this, { x, y });
  }

  shake(): void {
    const tilt = (index: number): void => {
      const rotation = TILTS[index];
      // Ends the chain after the last tilt, and also when the egg was destroyed while a tween was
      // running.
      if (rotation === undefined || this.destroyed) return;
      tweens.to(this.img_egg, { rotation }, BLOW / TILTS.length, null, () => tilt(index + 1));
    };
    tilt(0);
  }
}

/** Four salted eggs: a present, the ladder to the next layer, or a squib after which all are whole again. */
export class EggPage extends PageView<EggPageUI> {
  private eggs: readonly Egg[] = [];
  private chosen = 0;

  constructor() {
    super(EggPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    this.eggs = Array.from({ length: EGGS }, (_, index) => {
      const egg = new Egg(
        (name) => window.art(name),
        () => this.choose(index),
      );
      return ui.sp_eggs.addChild(egg).pos(index * PITCH, 0);
    });
    GoodsItemMng.CreateAndUpdate(ui.sp_prize, setting('yuandcl', PRIZES), CELL);
    UIHelp.AddClick(ui.btn_go, this, this.go, [], true);
    this.hear([4471, 4474], () => {
      this.chosen = firstEgg(eggs());
      this.draw();
    });
    this.hear(4473, () => this.play());
  }

  override order(): void {
    this.chosen = firstEgg(eggs());
  }

  draw(): void {
    const { ui, window } = this;
    const egg = eggAt(eggs(), this.chosen);
    ui.lb_layer.text = window.text('whatceng', eggLayer());
    this.eggs.forEach((cell, index) => {
      cell.show(eggAt(eggs(), index), index === this.chosen);
    });
    ui.btn_go.visible = egg?.type !== EggKind.reward;
    ui.img_taken.visible = !ui.btn_go.visible;
    // An opened egg gets no dot, since the button then no longer asks for a price.
    ui.img_red.visible = !egg && canBreakEgg();
    ui.lb_cost.html = egg ? '' : costText(eggPrice(), LACK, ICON);
    // The table's last id is the top layer, and it only changes the label on an opened egg.
    const isTop = eggLayer() >= Number(TableMng.getTB('yuandzjd').aIds.at(-1));
    ui.btn_go.label = window.text(egg ? (isTop ? 'tongguan' : 'nextceng') : 'zadan');
  }

  /**
   * Eggs already opened cannot be chosen, and once the ladder is chosen the choice stays on it.
   * The opened egg is tested first, so it gets its own message even then.
   */
  private choose(index: number): void {
    if (index === this.chosen) return;
    if (eggAt(eggs(), index)) say(this.window.text('yiza'));
    else if (eggAt(eggs(), this.chosen)?.type === EggKind.ladder) say(this.window.text('gotoceng'));
    else {
      this.chosen = index;
      this.draw();
    }
  }

  /**
   * A ladder leads on and any other opened egg does nothing. For a whole egg the position is sent
   * from 1, so index 0 goes out as 1.
   */
  private go(): void {
    const egg = eggAt(eggs(), this.chosen);
    if (egg?.type === EggKind.ladder) store.reqLayer();
    else if (egg) return;
    else if (canBreakEgg()) this.window.once(() => store.reqEgg(this.chosen + 1));
    else UIOpen.ToolsGetLocalShow?.(eggPrice());
  }

  private play(): void {
    const { blow } = store;
    // Turns the position back into an index. Without a blow this is index -1, which finds no cell,
    // and the scene is skipped before the window is held.
    const cell = this.eggs[(blow?.pos ?? 0) - 1];
    if (!blow || !cell) return;
    const { rew } = blow;
    const show = this.atEnd(() => {
      if (rew && blow.type !== EggKind.squib) {
        UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.itemsIn(rew));
      }
    });
    const release = this.window.hold();
    cell.burst(HAMMER);
    cell.shake();
    this.after(CRACKS, () => UISound.playUISound(UISound.eggCracked_52));
    // The egg opens as the last tilt ends. For a squib the blasts on all eggs follow 1000 ms later
    // and the release another 1000 ms after that, 3000 ms from the start; otherwise the release is
    // scheduled without delay.
    this.after(BLOW, () => {
      const isSquib = blow.type === EggKind.squib;
      cell.show({ ...blow, rew: rew ?? '' }, true);
      cell.burst(BROKEN);
      if (isSquib) {
        this.after(SQUIB / 2, () => {
          for (const egg of this.eggs) egg.burst(BLAST);
        });
      }
      this.after(isSquib ? SQUIB : 0, () => {
        // The choice returns to the first egg before the window is released, so a redraw from then
        // on marks that one.
        if (isSquib) this.chosen = 0;
        release();
        show();
      });
    });
  }
}
