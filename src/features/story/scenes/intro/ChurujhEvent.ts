/*
 * Gives the events of the introduction their timing, group and text from one table row, and turns
 * a spoken line into talk data. The row is read once, while the event is constructed.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { StoryConst } from '../../../../defs/StoryConst';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { TimedEvent } from '../timeline/TimedEvent';

const TABLE = 'churujhjq';

/** One row of the introduction. */
export abstract class ChurujhEvent extends TimedEvent {
  /**
   * Initialised after the parent's constructor has run, which is why the row's id can be used
   * here.
   */
  protected readonly content = TableMng.v_s(TABLE, this.tbid, 'content');
  protected readonly arr_content = this.content.split('_');

  constructor(tbid: string) {
    super(tbid);
    const table = TableMng.getTB(TABLE);
    this.waitTime = table.v_n(tbid, 'waittime');
    this.timelen = table.v_n(tbid, 'usetime');
    this.group = table.v_n(tbid, 'grouptag');
  }
}

/** Reads a line: "_speaker_words". */
export function getTalkInfo(text: string): TalkInfo {
  // "_5_Hello" gives speaker "5" and words "Hello"; the piece before the first underscore is
  // dropped.
  const [, speaker = '', content = ''] = text.split('_');
  if (speaker === StoryConst.player) {
    const skeId = XiakeHelp.getRoleModelID();
    return new TalkInfo({ talkName: PBrole.getName(), content, skeId });
  }
  // The model takes two steps: the speaker's row names a look, and the look's row holds the model.
  const look = TableMng.v_n('churujhnpc', speaker, 'look');
  const skeId = TableMng.v_n('battleout', look, 'tx');
  return new TalkInfo({ talkName: TableMng.v_s('churujhnpc', speaker, 'name'), content, skeId });
}
