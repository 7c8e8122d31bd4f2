/*
 * Shows gained pet experience as words that pop up below the middle of the screen, rise past it
 * and vanish. showAll gives a batch a turn in the pop-up queue or joins it to words already on
 * show, show spaces the words out in time, and rise builds and animates a single one. The static
 * free time is shared by all batches, so two words never start together.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { clock, tweens } from '../../../../engine';
import { TipsChildKey, TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { PopAniQueueMng } from '../../../../ui/prompts/PopAniQueueMng';
import { PetFlyExpWordUI } from './PetWindows.ui';

const PAUSE = 300;
const MOST = 3;
const BEGINS_BELOW_MIDDLE = 300;
const TIME = { grow: 300, settle: 80, rise: 900, life: 1000, queue: 1000 };
const SIZE = 36;

interface ExpGain {
  readonly exp: number;
  /** How often the usual amount: 1 to 3. */
  readonly num: number;
}

/** Each multiple has its colour of the palette. */
const COLORS: Readonly<Record<number, number>> = { 1: 2, 2: 5, 3: 6 };

/** Experience that the pet has gained rises from the middle of the screen, one word at a time. */
export class PetFlyExpWord extends PetFlyExpWordUI {
  /** When the next word may come. */
  private static free = Number.NEGATIVE_INFINITY;

  static showAll(gains: readonly ExpGain[]): void {
    const queue = PopAniQueueMng.getInstance();
    const showEach = () => {
      for (const gain of gains) PetFlyExpWord.show(gain);
    };
    // A batch that comes while words are still on show and the queue is playing joins them at once
    // instead of waiting for a turn of its own.
    if (TipsRootHelp.getChild(TipsChildKey.petword).children.length > 0 && queue.getIsPlaying()) {
      showEach();
      return;
    }
    queue.push(() => {
      showEach();
      clock.once(TIME.queue, PetFlyExpWord, () => EventMng.instance.event(EventMng.PopAniQueue));
    });
  }

  static show(gain: ExpGain): void {
    // Three gains at time 1000 start at 1000, 1300 and 1600 and leave free at 1900. After a quiet
    // spell the current time is the later one, and the word starts at once.
    const begins = Math.max(clock.now, PetFlyExpWord.free);
    PetFlyExpWord.free = begins + PAUSE;
    if (begins === clock.now) new PetFlyExpWord().rise(gain);
    else clock.once(begins - clock.now, gain, () => new PetFlyExpWord().rise(gain));
  }

  private rise({ exp, num }: ExpGain): void {
    const words = TipsRootHelp.getChild(TipsChildKey.petword);
    // Room is made before adding: with three words present, slice(0, 1) takes the first, so there
    // are three again with the new one. The slice is a copy, so destroying words cannot upset the
    // loop.
    for (const old of words.children.slice(0, Math.max(0, words.children.length - MOST + 1))) old.destroy();
    words.addChild(this);
    const color = GameColor.getColor(COLORS[num] ?? GameColor.GREEN);
    this.mouseEnabled = false;
    this.lb_tip.html = HtmlText.font(`+${exp}${Lang.v('pet', 'exp')}`, color, SIZE, true, '', color, 1);
    this.pos((ScreenInfo.width - this.width) / 2, ScreenInfo.height / 2 + BEGINS_BELOW_MIDDLE);
    this.spr_root.scale(0.00001, 0.00001);
    tweens.to(this.spr_root, { scaleX: 1.1, scaleY: 1.1 }, TIME.grow, null, () => {
      tweens.to(this.spr_root, { scaleX: 1, scaleY: 1 }, TIME.settle);
    });
    tweens.to(this, { y: ScreenInfo.height / 2 - this.height }, TIME.rise);
    // The life has to outlast the rise of 900 ms, or the word would vanish on its way.
    clock.once(TIME.life, this, this.destroy);
  }
}
