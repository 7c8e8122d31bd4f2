/*
 * Plays a timed sequence of effects on a layer that takes no touch until its button appears. Once
 * the layer has finished opening, one effect starts at once and three delays are set: the figure
 * is revealed, then the opening effect gives way to the ground, lock and name effects, and last
 * the button and touch are switched on. The card number picks both the effect set and the button
 * text.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { StoryMng } from '../StoryMng';
import { KeZhanXiaKeUnlockUI } from './KeZhanXiaKeUnlock.ui';

/**
 * A twelfth of a second in milliseconds: SHOW_AT falls at 750, CARD_AT at about 833 and TOUCH_AT
 * at about 2083.
 */
const FRAME = 1000 / 12;
const SHOW_AT = 9;
const CARD_AT = 10;
const TOUCH_AT = 25;

interface CardEffects {
  show: number;
  go: number;
  name: number;
  ground: number;
}
const FIRST: CardEffects = { show: 4_000_753, go: 4_000_751, name: 4_000_750, ground: 4_000_754 };
const CARDS: Readonly<Record<number, CardEffects>> = {
  1: FIRST,
  2: { show: 4_000_772, go: 4_000_771, name: 4_000_770, ground: 4_000_773 },
  3: { show: 4_000_913, go: 4_000_910, name: 4_000_912, ground: 4_000_911 },
};
const LOCK = 4_000_752;

/** The first one comes along at once, the others wait at the inn. */
const COMES_ALONG = 1;

/** The card of a hero whom the story wins. The story goes on when it closes. */
export class KeZhanXiaKeUnlock extends UILayer<KeZhanXiaKeUnlockUI> {
  private readonly effects: CardEffects;

  private constructor(private readonly card: number) {
    super(KeZhanXiaKeUnlockUI);
    this.clickBlankUnClose = true;
    // A number without an entry, such as 7 or the NaN of a non-numeric string, gets the effects of
    // the first card.
    this.effects = CARDS[card] ?? FIRST;
  }

  static create(card: number | string = 1): void {
    new KeZhanXiaKeUnlock(Number(card)).open();
  }

  static preLoadByPlot(card: number): void {
    for (const effect of [...Object.values(CARDS[card] ?? FIRST), LOCK]) EffectSprite.preloadRes(effect);
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_ok, this, this.close, [], true);
    // Touch stays off until TOUCH_AT, so the card can't be closed by a touch halfway through its
    // entrance.
    this.ui.mouseEnabled = false;
    this.ui.btn_ok.visible = false;
    if (this.card !== COMES_ALONG) this.ui.btn_ok.label = '客栈见';
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    const { sp_show, sp_go } = this.ui;
    sp_show.visible = false;
    const figure = EffectMng.addEffect(this.effects.show, sp_show, { loop: true });
    // The figure is created early but held still and hidden, so none of its animation is spent
    // before SHOW_AT reveals it.
    figure.stopTimer();
    play(this.effects.go, sp_go);
    this.afterFrames(SHOW_AT, () => {
      sp_show.visible = true;
      figure.startTimer(0);
    });
    this.afterFrames(CARD_AT, () => this.showCard());
    this.afterFrames(TOUCH_AT, () => {
      this.ui.mouseEnabled = true;
      this.ui.btn_ok.visible = true;
    });
  }

  override dispose(): void {
    // Once isdelete is set, a further call returns here and doesn't move the story on a second
    // time.
    if (this.isdelete) return;
    super.dispose();
    StoryMng.gInst().playNextGroupByExt();
  }

  private showCard(): void {
    const { sp_go, sp_bg, sp_suo, sp_name } = this.ui;
    sp_go.visible = false;
    EffectMng.addEffect(this.effects.ground, sp_bg, { blend: 'add' });
    play(LOCK, sp_suo);
    play(this.effects.name, sp_name);
  }

  private afterFrames(frames: number, show: () => void): void {
    this.after(frames * FRAME, show);
  }
}

/** Its last frame stays. */
function play(effect: number, parent: Parameters<typeof EffectMng.addEffect>[1]): void {
  EffectMng.addEffect(effect, parent, { loop: true, stopOnLast: true });
}
