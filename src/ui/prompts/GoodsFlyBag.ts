/*
 * Sends revealed item cells to the place of the bag button, over a darkened screen, and then lets
 * a bag picture swell and fade. Cells, mask and bag picture all hang on the tips root, and each is
 * destroyed by its own tween. The flight times are drawn first because the mask and the bag depend
 * on the longest and the shortest.
 */
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { SysId } from '../../defs/SysId';
import { clock, Image, type Node, platform, tweens } from '../../engine';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import { GeomHelp } from '../../gfx/GeomHelp';
import { FuncBtnHelp } from '../../state/FuncBtnHelp';
import type { RevealedCell } from './OneByOneShow';

const FLIGHT = 300;
const SPREAD = 150;
const BAG = { width: 140, height: 40 };
const ARRIVAL = { time: 150, scale: 1.2, alpha: 0.1 };

function centred(skin: string, x: number, y: number): Image {
  const image = new Image(skin);
  image.anchorX = image.anchorY = 0.5;
  return image.pos(x, y);
}

/** Lets item cells fly to the bag's button on the home screen. */
export class GoodsFlyBag {
  static addFly(cells: readonly RevealedCell[]): void {
    const button = FuncBtnHelp.getBtnInfo(SysId.BAG).uicomp;
    // Without a button or cells nothing is touched, and the cells stay with their parent. This
    // also keeps Math.max and Math.min below from running on an empty list, where they give
    // infinities.
    if (!button || cells.length === 0) return;
    const { x, y } = FuncBtnHelp.getGlobalPos(button);
    const tips = TipsRootHelp.getTipsRoot();
    const bag = tips.addChild(centred('res/main/text_beibao.png', x, y));
    bag.size(BAG.width, BAG.height);
    // Times fall between 300 and 450 ms, so the cells arrive spread out.
    const times = cells.map(() => FLIGHT + platform.random() * SPREAD);
    for (const [index, cell] of cells.entries()) GoodsFlyBag.fly(cell.body, tips, x, y, times[index]!);
    GoodsFlyBag.darken(tips, Math.max(...times));
    // The bag reacts when the first cell lands, while others may still be flying.
    clock.once(Math.min(...times), bag, GoodsFlyBag.arrive, [bag]);
  }

  private static fly(body: Node, tips: Node, x: number, y: number, time: number): void {
    body.reparent(tips);
    // From here on its middle moves.
    const middle = GeomHelp.middleOf(body);
    // Moving the anchor shifts where a body is drawn, so the middle is measured before and used as
    // the position after; the cell does not jump.
    body.anchorX = body.anchorY = 0.5;
    body.pos(middle.x, middle.y);
    tweens.to(body, { x, y, scaleX: 0.7, scaleY: 0.7 }, time, null, () => body.destroy());
  }

  private static darken(tips: Node, time: number): void {
    const mask = new Image('res/common/element/vq_mask_03.png');
    mask.size(ScreenInfo.width, ScreenInfo.height);
    mask.alpha = 0.4;
    // Index 0 puts the mask beneath the bag, the cells and whatever else is on the tips root.
    tips.addChildAt(mask, 0);
    // The mask holds for half the time and fades in the other half: with 400 ms it fades from 200
    // to 400.
    tweens.to(mask, { alpha: 0.01 }, time / 2, null, () => mask.destroy(), time / 2);
  }

  private static arrive(bag: Image): void {
    const { time, scale, alpha } = ARRIVAL;
    tweens.to(bag, { scaleX: scale, scaleY: scale, alpha }, time, null, () => bag.destroy());
  }
}
