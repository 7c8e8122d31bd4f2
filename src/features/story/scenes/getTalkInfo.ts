/*
 * Splits a story line at its underscores and fills in what is left out, using the function that
 * the story manager is set to at that moment.
 */
import { PBrole } from '../../../core/data/PBrole';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { escapeHtml } from '../../../engine';
import { TalkInfo } from '../../../state/scenes/TalkInfo';
import { modelOf } from './npcLooks';
import { StoryMng } from './StoryMng';

/** Reads a line of a story: "name_speaker_words", then whether the name is left, mirrored, and clears the stage. */
export function getTalkInfo(text: string): TalkInfo {
  const [name = '', speaker = '', words = '', left = '1', mirrored, cleared] = text.split('_');
  const isPlayer = speaker === StoryConst.player;
  const { funcIDForTb } = StoryMng.gInst();
  const skeId = modelOf(funcIDForTb, speaker);
  const isCampaign = funcIDForTb === SysId.FUBEN;
  // The name goes in through a function, so a "$" in it stays literal. Without a sixth field, the
  // stage is cleared for a speaker who has no model, isn't the player and isn't in a campaign.
  return new TalkInfo({
    talkName: isPlayer ? PBrole.getName() : name,
    content: words.replace('[player]', () => escapeHtml(PBrole.getName())),
    skeId,
    nameLeft: left === '1',
    mirrorLeft: mirrored === '1',
    deleteLast: cleared === undefined ? skeId === 0 && !isPlayer && !isCampaign : cleared === '1',
  });
}
