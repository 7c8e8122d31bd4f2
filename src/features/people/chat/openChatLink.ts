import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBfaction } from '../../../state/guild/PBfaction';

const APPLY = 1;
const WITH_PASSWORD = '1';

/** Does something with a part of the game, or says that it isn't open. */
function reach<Part>(part: Part | undefined, action: (part: Part) => void): void {
  if (part) action(part);
  else say(Lang.v('common', 'xitwkf'));
}

function reachOpen<Part>(sysId: string, part: Part | undefined, action: (part: Part) => void): void {
  if (SysOpenMng.gInst().checkOpenSys(Number(sysId))) reach(part, action);
}

function joinTomb(team: string): void {
  const [id = '', flag] = team.split('|');
  if (flag === WITH_PASSWORD) reach(UIOpen.GumuEnterRoomShow, (open) => open(id));
  else reach(use('PBgumu'), (tomb) => tomb.askJoinTeam(id, ''));
}

/** What the kinds of links do with their arguments. Ids of 64 bits stay texts. */
const kinds = new Map<string, (...args: string[]) => void>([
  ['armyinvite', (guildId = '') => reach(PBfaction, (guild) => guild.askAddOrCancel(guildId, APPLY))],
  [
    'joinDuoren',
    (sysId = '', teamId = '') => reachOpen(sysId, use('PBarenaduoren'), (arena) => arena.reqaddTeam(teamId)),
  ],
  [
    'joinXuanshang',
    (sysId = '', guildId = '', bountyId = '', ownerId = '') =>
      reachOpen(sysId, UIOpen.XuanshangHelpShow, (open) => open(bountyId, guildId, ownerId)),
  ],
  ['qiyuteam', (sysId = '', id = '') => reachOpen(sysId, UIOpen.QiYuTeamShow, (open) => open(Number(id)))],
  ['zhuanqunx', (teamId = '') => reach(use('PBqunxiahuicui'), (dungeon) => dungeon.askJoinTeam(teamId))],
  ['gumu', (team = '') => joinTomb(team)],
  ['chatjumpjh', (cityId = '') => leaveFor(UIOpen.JiangHuSysShow, (open) => open(Number(cityId)))],
  [String(SysId.JIE_YI), () => leaveFor(UIOpen.JieYiProgShow, (open) => open())],
]);

/** Closes every view for another screen; they stay when there is none. */
function leaveFor<Part>(part: Part | undefined, action: (part: Part) => void): void {
  if (part) UILayerMng.gInst().removeAll();
  reach(part, action);
}

/** Follows a link of a chat line: "event:", then a kind and its arguments, or only the id of a system. */
export function openChatLink(href: string): void {
  const [scheme, target = ''] = href.split(':');
  if (scheme !== 'event') return;
  const [kind = '', ...args] = target.split('_');
  const follow = kinds.get(kind);
  if (follow) follow(...args);
  else leaveFor(UIOpen.OpenSys, (open) => open(Number(target)));
}
