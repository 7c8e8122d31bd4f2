/*
 * Shows an illustration in timed steps, all described by one comma-separated string. Creating it
 * preloads both flashes, splits the string and opens the layer; init then fills in picture and
 * name, hides the card and its stamp, and schedules their entrances. Closing by touch is left to
 * the base class, whose hook for the moment the card counts as seen is extended here to show a
 * journal task.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { type Callback, tweens } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { StoryCard } from './StoryCard';
import { StoryChaHuaUI } from './StoryChaHua.ui';
import { sexPicture } from './sexPicture';

const FIRST_FLASH = 4_000_175;
const CARD_FLASH = 4_000_174;
const FRAME = 1000 / 12;
const CARD = { shows: 1, size: 0.98, grows: 8 };
/**
 * The card appears at frame 1 and reaches full size at frame 9, so a stamp at frame 11 lands on a
 * card already at rest.
 */
const STAMP = { shows: 11, size: 1.2, pressed: 0.85, falls: 2, settles: 1 };
/** The name stands behind the pictures of both sexes. */
const NAME = 2;
const CARD_FRAME = 'res/story/xszy_kapai.png';

/**
 * Only the first two entries are passed on: of "1|a,2|b,Name,7" the choice is between "1|a" and
 * "2|b".
 */
const pictureOf = (entries: readonly string[]) => `res/story/${sexPicture(entries.slice(0, NAME))}.png`;

/** An illustration card; written "1|man's picture,2|woman's picture,name,journal task". */
export class StoryChaHua extends StoryCard<StoryChaHuaUI> {
  private constructor(
    private readonly entries: readonly string[],
    ended: Callback | null,
  ) {
    super(StoryChaHuaUI, ended);
    this.uihideIgnore = true;
    this.unPreLoadImg = true;
  }

  static picturesOf(content: string): string[] {
    return [CARD_FRAME, pictureOf(content.split(','))];
  }

  static create(content: string, ended: Callback | null): StoryChaHua {
    for (const effect of [FIRST_FLASH, CARD_FLASH]) EffectSprite.preloadRes(effect);
    const view = new StoryChaHua(content.split(','), ended);
    view.open();
    return view;
  }

  override init(): void {
    super.init();
    const { effroot, img_bg, img_pic, img_ydc, lb_name } = this.ui;
    EffectMng.addEffect(FIRST_FLASH, effroot);
    img_bg.visible = img_ydc.visible = false;
    lb_name.text = this.entries[NAME] ?? '';
    img_pic.skin = pictureOf(this.entries);
    this.after(CARD.shows * FRAME, () => this.showCard());
    this.after(STAMP.shows * FRAME, () => this.stamp());
  }

  private showCard(): void {
    const { effroot, img_bg } = this.ui;
    EffectMng.addEffect(CARD_FLASH, effroot);
    img_bg.visible = true;
    img_bg.scale(CARD.size, CARD.size);
    tweens.to(img_bg, { scaleX: 1, scaleY: 1 }, CARD.grows * FRAME);
  }

  private stamp(): void {
    const { img_ydc } = this.ui;
    const { size, pressed, falls, settles } = STAMP;
    img_ydc.visible = true;
    img_ydc.scale(size, size);
    // The stamp shrinks from 1.2 to 0.85 in about 167 ms, then springs back to 1 in about 83 ms.
    // The second tween starts from the callback of the first, so the two never compete for the
    // scale.
    tweens.to(img_ydc, { scaleX: pressed, scaleY: pressed }, falls * FRAME, null, () => {
      tweens.to(img_ydc, { scaleX: 1, scaleY: 1 }, settles * FRAME);
    });
  }

  protected override seen(): void {
    super.seen();
    // Without a fourth entry this is NaN, which is skipped just like 0 or an empty entry.
    const task = Number(this.entries[NAME + 1]);
    if (task) UIOpen.JianWenLuTaskTipShow?.(task);
  }
}
