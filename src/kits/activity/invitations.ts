import { EventMng } from '../../core/data/registry/EventMng';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { PBroleSys } from '../../login/PBroleSys';
import { EnterTipHelp } from '../../state/EnterTipHelp';

/** Events that invite the player as soon as they run: the invitation and the store that remembers it. */
const INVITATIONS = new Map([
  [SysId.FISH, 5],
  [SysId.FLY_RACE, 7],
  [SysId.WU_LIN_FENG_ZHENG, 17],
  [SysId.WENDINGJH, 20],
  [SysId.FACTION_BOSS, 8],
  [SysId.DATI, 18],
  [SysId.DM_QLFGAME, 21],
]);
/** Seconds before its beginning from which on whoever looks in comes for the event itself. */
const SOON = 300;

/** Invites to the event of this system, unless that has been done. */
export function inviteTo(sysId: number): void {
  const preview = PBroleSys.sysPreview;
  const kind = INVITATIONS.get(sysId);
  if (kind !== undefined && preview && preview.id > 0 && preview.status === 1) EnterTipHelp.offer(kind, preview.id);
}

/** Nobody is invited to where he has just been. */
function noteVisit(sysId: number): void {
  const preview = PBroleSys.sysPreview;
  const kind = INVITATIONS.get(sysId);
  if (kind === undefined || !preview) return;
  const isSoon = preview.nextBeginTime - ServerTime.GetServerTimeSec() < SOON;
  if (preview.status === 1 || isSoon) EnterTipHelp.knows(kind, preview.id);
}

EventMng.instance.on(EventMng.SystemEntered, INVITATIONS, noteVisit);
