/*
 * Hangs eleven lamps on two cords and lights them with an item from the player's bag. `createNode`
 * builds the lamps once, and `draw` only changes their pictures and the texts of the buttons. A
 * touch goes through `light`, which checks the stock and the pause, starts sound and flame and
 * sends the request a little later. The answer puts a new score into the store, from which `draw`
 * counts the lit lamps.
 */
import { say } from '../../../core/data/registry/prompts';
import { UISound } from '../../../core/host/UISound';
import { clock, Image } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PageView } from '../../../kits/events/PageView';
import { priceText } from '../../../kits/kinds/kit/DrawBar';
import { DrawButtons } from '../../../kits/kinds/kit/DrawButtons';
import { lamp, lampsInHand, MOST } from './lamps';
import { LampPageUI } from './lantern.ui';
import { PBact230102 as store } from './PBact230102';

/** Between two touches that count. */
const PAUSE = 700;
/** The flame runs along the street before the server hears of it. */
const LIGHTING = 600;
const FLAMES = 4_001_023;
/** With room for its light. */
const LAMP = { width: 200, height: 200 };
const CORDS = [
  { y: 6, lamps: 6 },
  { y: 168, lamps: 5 },
] as const;
const SAG = 46;

/** A street full of dark lanterns. */
export class LampPage extends PageView<LampPageUI> {
  private buttons!: DrawButtons;
  private readonly lamps: Image[] = [];
  private flames: EffectSprite | null = null;
  /**
   * The first touch must pass: now minus this is Infinity, which is never below PAUSE.
   */
  private touched = Number.NEGATIVE_INFINITY;

  constructor() {
    super(LampPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    ui.img_street.skin = window.art('thing_street_840x1360.png');
    for (const { y, lamps } of CORDS) this.hang(y, lamps);
    this.buttons = ui.sp_draws.addChild(new DrawButtons((isMany) => this.light(isMany)));
  }

  private hang(top: number, count: number): void {
    const { sp_lamps } = this.ui;
    const { width } = this.ui.pn_street;
    const cord = sp_lamps.addChild(new Image(this.window.art(`thing_cord_${width}x60.png`)));
    cord.y = top;
    for (let i = 0; i < count; i++) {
      // The middle of the lamp's share of the cord: five lamps stand at 0.1, 0.3, 0.5, 0.7 and 0.9
      // of the width.
      const part = (i + 0.5) / count;
      const image = sp_lamps.addChild(new Image());
      // 4 * part * (1 - part) is a parabola, 0 at the ends and 1 in the middle. The third of five
      // lamps hangs the full 46 down, at 168 + 46 - 16 = 198.
      image.pos(part * width - LAMP.width / 2, top + SAG * 4 * part * (1 - part) - 16);
      this.lamps.push(image);
    }
  }

  draw(): void {
    const held = lampsInHand();
    // With no lanterns in hand the second button shows the price of a full 50 instead of 0.
    const many = held || MOST;
    const isEnough = held > 0;
    const text = (key: string, count: number) =>
      priceText(this.window.text(key, count), { ...lamp(), num: count }, isEnough);
    this.buttons.show(
      { text: text('lightone', 1), isRed: isEnough },
      { text: text('lightmany', many), isRed: isEnough },
    );
    const lit = store.info?.score ?? 0;
    for (const [index, image] of this.lamps.entries()) {
      // A score of 3 lights the lamps 0, 1 and 2; from 11 on all of them burn.
      image.skin = this.window.art(`thing_lamp_${index < lit ? 1 : 0}_${LAMP.width}x${LAMP.height}.png`);
    }
  }

  private light(isMany: boolean): void {
    // Counted at the touch, so the number sent after the wait is the one the player saw fit to
    // light then.
    const held = lampsInHand();
    if (held === 0) {
      say(this.window.text('dengdsb'));
      return;
    }
    if (clock.now - this.touched < PAUSE) return;
    this.touched = clock.now;
    UISound.playUISound(UISound.lanternLit_53);
    EffectMng.removeEffect(this.flames);
    this.flames = EffectMng.addEffect(FLAMES, this.ui.sp_flames);
    // It is lit, even if the player has left the street meanwhile.
    clock.once(LIGHTING, store, store.dianDeng, [isMany ? held : 1], false);
  }
}
