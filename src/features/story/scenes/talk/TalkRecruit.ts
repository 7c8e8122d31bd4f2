/*
 * Supplies a single line and shows both answers as soon as the box starts to write it. Going in
 * clears the open layers and opens the recruiting view; staying lets the box run out of lines,
 * which leads back to `talkEnd` here and closes it.
 */
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { INN_HOST } from '../../../../state/heroes/innHost';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import type { Talk } from './Talk';
import { TalkAnswersUI } from './TalkAnswers.ui';
import type { TalkPanel } from './TalkPanel';

/** The host of the inn says that somebody waits there, and asks the player in. */
export class TalkRecruit implements TalkPanel {
  readonly ui = new TalkAnswersUI();

  constructor(private readonly talkLayer: Talk) {}

  init(): TalkInfo[] {
    const [go, stay] = this.ui.buttons;
    UIHelp.AddClick(go, this, this.enter, [], true);
    // While text is still being written, this touch only completes it; the next one finds no
    // further line and ends the talk.
    UIHelp.AddClick(stay, this.talkLayer, this.talkLayer.showNext, [], true);
    this.ui.setAnswers([]);
    const content = Lang.v('kezhan', 'talkRecruit');
    return [new TalkInfo({ talkName: Lang.v('kezhan', 'host'), content, skeId: INN_HOST })];
  }

  showNext(): boolean {
    this.ui.setAnswers([Lang.v('kezhan', 'talkGo'), Lang.v('kezhan', 'talkStay')]);
    return true;
  }

  talkEnd(): void {
    this.talkLayer.talkEnd();
  }

  private enter(): void {
    // Cleared first, so that the view opened next is not among the removed layers.
    UILayerMng.gInst().removeAll();
    SysOpenMng.gInst().OpenSys(SysId.RECRUIT);
  }
}
