/*
 * Writes a line of dialogue bit by bit, then fades in two answers and reports which one was
 * touched. A repeating timer drives the writer; once the text is complete, the same timer step
 * reveals the answers and sets up the hint for touches beside them. Choosing clears the hint,
 * closes the view and hands over the index.
 */
import { StageLayers } from '../../../../core/host/StageLayers';
import { tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { showSpeaker } from '../talk/showSpeaker';
import { TalkWriter, WRITE_EVERY } from '../talk/TalkWriter';
import { StoryChoiceMask } from './StoryChoiceMask';
import { StoryTalkChoiceUI } from './StoryTalkChoice.ui';

const GLOW = 500_053;
const ANSWERS_COME = 300;

/** A line of dialogue with two answers; the story waits for one of them. */
export class StoryTalkChoice extends UILayer<StoryTalkChoiceUI> {
  /**
   * Each step of the writer hands its markup to the label here.
   */
  private readonly writer = new TalkWriter((markup) => {
    this.ui.lb_cnt.html = markup;
  });

  private constructor(
    private readonly talkInfo: TalkInfo,
    private readonly chosen: (index: number) => void,
    private readonly btnCont: readonly string[],
  ) {
    super(StoryTalkChoiceUI);
    this.uihideIgnore = true;
    this.unPreLoadImg = true;
  }

  /** `chosen` gets 0 for the first answer and 1 for the second. */
  static create(line: TalkInfo, chosen: (index: number) => void, answers: readonly string[]): StoryTalkChoice {
    const view = new StoryTalkChoice(line, chosen, answers);
    view.open();
    return view;
  }

  override init(): void {
    super.init();
    const { btn_choice0, btn_choice1, eff_cho0, eff_cho1 } = this.ui;
    for (const [index, button] of [btn_choice0, btn_choice1].entries()) {
      button.label = this.btnCont[index] ?? '';
      UIHelp.AddClick(button, this, this.choose, [index], true);
    }
    for (const holder of [eff_cho0, eff_cho1]) EffectMng.addEffect(GLOW, holder, { loop: true });
    showSpeaker(this.ui, this.talkInfo);
    // The text holds a backslash and an "n" as two characters; the label shows HTML, so they
    // become a line break.
    this.writer.start(this.talkInfo.content.replaceAll('\\n', '<br />'));
    this.every(WRITE_EVERY, () => this.write());
  }

  private write(): void {
    const { spr_choroot, btn_chofocus, btn_choice0, btn_choice1 } = this.ui;
    this.writer.step();
    // The timer keeps running after the text is done; the visible flag lets the part below happen
    // just once.
    if (!this.writer.isDone || spr_choroot.visible) return;
    spr_choroot.visible = true;
    spr_choroot.alpha = 0.01;
    tweens.to(spr_choroot, { alpha: 1 }, ANSWERS_COME);
    // Built only now, so that touches can't point out answers that aren't there yet.
    StoryChoiceMask.build(btn_chofocus, btn_choice0, btn_choice1);
  }

  private choose(index: number): void {
    // Removes a hint that may still be up, along with everything else on that layer.
    StageLayers.plotLayer.destroyChildren();
    this.close();
    this.chosen(index);
  }
}
