/*
 * Hands inviteToEvent two texts, a status check and an entering action; the prompt itself decides
 * when to call the last two.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { SysId } from '../../../../defs/SysId';
import { inviteToEvent } from '../../../../ui/prompts/inviteToEvent';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { PBjianghuplustask } from './PBjianghuplustask';

/** Invites the player to the missions; without an answer he goes. */
export function inviteToTask(): void {
  inviteToEvent({
    text: JiangHuPlusHelp.getLangStr('msg_8'),
    countdown: JiangHuPlusHelp.getLangStr('msg_9'),
    isOn: () => PBjianghuplustask.getIcon().status,
    place: 'JiangHuPlusTask',
    enter: () => {
      // Set before the opener runs, so that what it opens can already read the id.
      PBjianghuplus.watch.openSysId = SysId.JIANGHU_PLUS_TASK;
      UIOpen.JiangHuSysShow?.();
    },
  });
}
