/*
 * Plays a timed sequence in the tips layer: the bowl flies and grows, gives way to an effect, then
 * the prize appears and a looping light follows. The timers are all started in the constructor, so
 * their times count from the same moment. Closing runs through `destroy`, which tells the opener
 * by `done`.
 */
import { StageLayers } from '../../../core/host/StageLayers';
import { GameColor } from '../../../core/text/GameColor';
import { clock, type Point, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../gfx/effect/EffectSprite';
import type { PrizeGroup } from '../../../kits/kinds/kit/PrizeGroups';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { FoundUI } from './BowlPage.ui';
import { thingName } from './bowls';

/**
 * With a slot of about 83.3 the bowl opens at 250, the face shows at 1000 and the light starts at
 * 1500.
 */
const SLOT = 1000 / 12;
const FLIGHT = { takes: 3 * SLOT + 5, grows: 1.5 };
/** What lay below comes to light, and then goes on shining. */
const OPENS = { at: 3 * SLOT, effect: 4_001_326 };
const FACE_AT = 12 * SLOT;
const SHINES = { at: 18 * SLOT, effect: 4_001_327 };
const CELL = { w: 190, h: 190, spaceX: 15, center: true };

/** The bowl flies to the middle of the screen and opens. Then a touch puts it away. */
export class BowlResult extends FoundUI {
  /** `from`: where the bowl stood on the stage; without it, it grows where it opens. */
  constructor(
    bowl: string,
    from: Point | null,
    { name, quality = 1, rewards }: PrizeGroup,
    private readonly done: () => void,
  ) {
    super();
    StageLayers.getTipsCh().addChild(this);
    const { img_bowl, lb_kind, lb_name, sp_goods } = this;
    img_bowl.skin = bowl;
    lb_kind.text = name;
    lb_kind.color = GameColor.getColor(quality);
    lb_name.text = thingName(rewards);
    GoodsItemMng.CreateAndUpdate(sp_goods, rewards, CELL);
    for (const { effect } of [OPENS, SHINES]) EffectSprite.preloadRes(effect);
    // `from` is a point on the stage, so it is converted only after the view has been added there.
    const { x, y } = from ? this.box_middle.globalToLocal(from) : { x: 0, y: 0 };
    tweens.to(img_bowl.pos(x, y), { x: 0, y: 0, scaleX: FLIGHT.grows, scaleY: FLIGHT.grows }, FLIGHT.takes);
    clock.once(OPENS.at, this, this.open);
    clock.once(FACE_AT, this, this.showFace);
    clock.once(SHINES.at, this, () => EffectMng.addEffect(SHINES.effect, this.sp_light, { loop: true }));
  }

  override destroy(): void {
    // A second `destroy`, as when the page goes after a touch has closed the view, must not call
    // `done` again.
    if (!this.destroyed) this.done();
    super.destroy();
  }

  private open(): void {
    this.img_bowl.visible = false;
    EffectMng.addEffect(OPENS.effect, this.sp_light);
  }

  private showFace(): void {
    this.box_face.visible = true;
    // Bound only now, so an early touch cannot close the view before the prize is seen.
    UIHelp.AddClick(this.btn_black, this, this.destroy);
  }
}
