import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { JingJieTalkType } from './JingJieHelp';

/** A line of a realm's story; the last one may lead to what the task asks for. */
export class JingJieTalkInfo extends TalkInfo {
  talkType = JingJieTalkType.none;
}
