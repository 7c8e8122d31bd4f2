/*
 * Shows the lines of a realm's story one after another, written out step by step, and goes on by
 * touch or by the AutoNext timer. Both ways lead through showNext, which first completes a line
 * still being written, then takes the next one, and ends the talk when none is left. A line that
 * asks for a deed stops this course and hands the paper to TalkJJSpe, whose button closes the
 * layer.
 */
import { type Callback, runCallback } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { TweenHelp } from '../../../../gfx/tween/TweenHelp';
import { AutoNext } from '../talk/AutoNext';
import { showSpeaker } from '../talk/showSpeaker';
import { TalkWriter, WRITE_EVERY } from '../talk/TalkWriter';
import { JingJieTalkType } from './JingJieHelp';
import type { JingJieTalkInfo } from './JingJieTalkInfo';
import { JingJieTaskHelp } from './JingJieTaskHelp';
import { TalkJJUI } from './TalkJJ.ui';
import { TalkJJSpe } from './TalkJJSpe';

const ARROW_SWING = 15;

/** The dialogue of a realm's task. Its last line may be what the task asks for, with a button instead of words. */
export class TalkJJ extends UILayer<TalkJJUI> {
  private showIndex = 0;
  private runTalk: JingJieTalkInfo | null = null;
  private auto: AutoNext | null = null;
  private readonly writer = new TalkWriter((markup) => {
    this.ui.lb_cnt.html = markup;
  });

  private constructor(
    private readonly talkInfos: readonly JingJieTalkInfo[],
    private readonly callBack: Callback,
  ) {
    super(TalkJJUI);
    this.uihideIgnore = true;
  }

  static create(lines: readonly JingJieTalkInfo[], ended: Callback): void {
    new TalkJJ(lines, ended).open();
  }

  override init(): void {
    super.init();
    const { btn_close, btn_continue, btn_content, img_ctn, lb_nextt } = this.ui;
    for (const button of [btn_close, btn_continue, btn_content]) UIHelp.AddClick(button, this, this.showNext);
    this.auto = new AutoNext(this, lb_nextt, () => this.showNext());
    this.showNext();
    this.every(WRITE_EVERY, () => this.writer.step());
    TweenHelp.ArrowLoopMove(img_ctn, img_ctn.x, img_ctn.y - ARROW_SWING);
  }

  /**
   * True for the types that need a button. A duihua line is told like any other, as hearing it is
   * the whole task.
   */
  private get isAsking(): boolean {
    const type = this.runTalk?.talkType ?? JingJieTalkType.none;
    return type !== JingJieTalkType.none && type !== JingJieTalkType.duihua;
  }

  private showNext(): void {
    // Touches on the paper have no effect once a button is offered, or after the layer has been
    // deleted.
    if (this.isdelete || this.isAsking) return;
    this.auto?.restart();
    // If there was text left to write, this call is used up by completing it, and the line stays
    // to be read.
    if (this.writer.finishRun()) return;
    const line = this.talkInfos[this.showIndex];
    if (!line) {
      this.talkEnd();
      return;
    }
    this.showIndex++;
    this.runTalk = line;
    showSpeaker(this.ui, line);
    if (this.isAsking) this.ask(line);
    else this.writer.start(line.content.replaceAll('\\n', '<br />'));
  }

  /** Now only the button leads on. */
  private ask(line: JingJieTalkInfo): void {
    this.auto?.stop();
    this.writer.start('');
    this.ui.img_ctn.visible = false;
    TalkJJSpe.buildSpe(this.ui, line, () => this.close());
  }

  private talkEnd(): void {
    // runTalk is still the last line shown, or null if there were no lines at all; in that case no
    // task is reported.
    const isTask = this.runTalk?.talkType === JingJieTalkType.duihua;
    this.close();
    runCallback(this.callBack);
    if (isTask) JingJieTaskHelp.toFinish();
  }
}
