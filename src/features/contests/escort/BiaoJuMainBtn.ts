/*
 * Makes the escort's button glow and lets news of carts slide in, one notice at a time. Both come
 * from the 4415 message: checkFree sets the glow and takes the next piece of news out of the
 * message itself. What is left waits there for a later call, since the end of a notice does not
 * start the next one.
 */
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { clock, type Node, tweens } from '../../../engine';
import { TipsRootHelp } from '../../../framework/TipsRootHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { text } from './BiaoJuHelp';
import { BiaoJuFinishTipUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const ATTENTION = 4000927;
const SLIDE = 500;
const STAYS = 2500;
const TOP = 420;
const Notice = { finished: 1, robbed: 2, added: 3 } as const;

/** What happened to a cart slides in from the left and goes again. */
function showNotice(kind: number, notice: (typeof Notice)[keyof typeof Notice]): void {
  // Holds back further notices until the timer below clears it.
  PBbiaoju.showtips = true;
  const color = GameColor.getColorScene(TableMng.v_n('biaoche', kind, 'biaochepz'));
  const name = HtmlText.font(TableMng.v_s('biaoche', kind, 'tishpao'), color);
  const tip = TipsRootHelp.getTipsRoot().addChild(new BiaoJuFinishTipUI());
  if (notice === Notice.finished) tip.lb_text.html = text('finish') + name;
  else if (notice === Notice.robbed) tip.lb_text.html = name + text('beiqiang');
  else tip.lb_text.html = text('chuxian') + name;
  // Starts just outside the left edge; of the 2500 ms, 500 go into the slide and about 2000 are
  // left for reading.
  tip.pos(-tip.width, TOP);
  tweens.to(tip, { x: 0 }, SLIDE);
  // The timer belongs to PBbiaoju and not to the tip, so the flag is cleared even if the tip is
  // destroyed earlier; otherwise no notice could follow.
  clock.once(STAYS, PBbiaoju, () => {
    PBbiaoju.showtips = false;
    if (!tip.destroyed) tip.destroy();
  });
}

/** The escort's button on the main view: its glow, and news of carts. */
export class BiaoJuMainBtn {
  private holder: Node | null = null;
  private glow: EffectSprite | null = null;

  Init(holder: Node): void {
    this.holder = holder;
    this.checkFree();
  }

  checkFree(): void {
    const news = PBbiaoju.msg_GC_4415;
    if (!news || !this.holder) return;
    this.callTips();
    // Keeps a glow that is already there, as repeated calls would otherwise stack effects on the
    // holder.
    if (news.free === 1) this.glow ??= EffectMng.addEffect(ATTENTION, this.holder, { loop: true });
    else this.removeGlow();
  }

  dispose(): void {
    this.removeGlow();
    // Without a holder checkFree returns at once, so later news neither glows nor slides in until
    // Init is called again.
    this.holder = null;
  }

  /** A robbery is told before carts that have arrived, and these before new ones. */
  private callTips(): void {
    const news = PBbiaoju.msg_GC_4415;
    if (!news || PBbiaoju.showtips) return;
    if (news.beRob > 0) {
      showNotice(news.beRob, Notice.robbed);
      // News is used up in the message, or the next call would tell it again. With beRob 3 and
      // finishId 5, 6, three calls tell the robbery, then 5, then 6.
      news.beRob = 0;
      return;
    }
    const finished = news.finishId.shift();
    if (finished !== undefined) {
      showNotice(finished, Notice.finished);
      return;
    }
    const added = news.add.shift();
    if (added !== undefined) showNotice(added, Notice.added);
  }

  private removeGlow(): void {
    EffectMng.removeEffect(this.glow);
    this.glow = null;
  }
}

/**
 * Adds the name to the registry's type, so that users of the helper get it typed.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    BiaoJuMainBtn: typeof BiaoJuMainBtn;
  }
}
provide('BiaoJuMainBtn', BiaoJuMainBtn);
