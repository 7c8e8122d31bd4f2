import { AttrId } from '../../src/defs/GameEnum';
import type { MemberShortInfo } from '../../src/proto/gen/types';
import { strengthOf, travellerById } from './crowd';
import type { GameServer } from './GameServer';
import {
  addLog,
  type Guild,
  type GuildMember,
  guildDayOf,
  guildsOf,
  Log,
  leaderOf,
  mayUse,
  memberOf,
  onMember,
  Position,
} from './guilds';
import { joinGuild, leaveGuild, nameOf, playerOf, sendSummary, showApplicants, tell } from './guildWorld';
import type { Player } from './Player';
import { looksOf } from './role';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const PAUSE = MINUTE;

/** The members of a guild: positions, applications and invitations. */
export function guildMembers(server: GameServer): void {
  // ---- members ----

  const record = ({ rid, position, activity }: GuildMember): MemberShortInfo => {
    const player = playerOf(server, rid);
    if (player) {
      const { head, frame } = looksOf(player);
      const zl = String(player.get(AttrId.Power));
      const offlineTime = player.connection ? 0 : server.seconds() - HOUR;
      const looks = { avatar: head, headBox: frame, quality: 2 };
      return { rid, name: player.name, lv: player.level, zl, position, huoyue: activity, offlineTime, ...looks };
    }
    const traveller = travellerById(server, rid);
    const { lv, power } = strengthOf(rid);
    const looks = { avatar: traveller?.modelId ?? 0, headBox: 101 + (lv % 6), quality: traveller?.zizhi ?? 2 };
    const offlineTime = awayOf(rid);
    return { rid, name: nameOf(server, rid), lv, zl: power, position, huoyue: activity, offlineTime, ...looks };
  };

  /** Every third is away. */
  const awayOf = (rid: string): number =>
    Number(rid) % 3 === 0 ? server.seconds() - (1 + (Number(rid) % 29)) * 70 * MINUTE : 0;

  onMember(server, 2567, (player, own) => player.send(2567, { memInfos: own.members.map(record) }));

  onMember(server, 2564, (player, own, { targetRid }) => {
    if (!mayUse(player, own, 4) || targetRid === player.rid || !memberOf(own, targetRid)) return;
    leaveGuild(server, own, targetRid, Log.expelled);
    player.send(2564, { targetRid });
    sendSummary(playerOf(server, targetRid));
  });

  onMember(server, 2577, (player) => tell(player, '帮主昨晚还在守灯，弹劾没人附议。'));

  onMember(server, 2578, (player, own, { targetRid, position }) => {
    const target = memberOf(own, targetRid);
    if (!target || !mayUse(player, own, 3)) return;
    const held = own.members.filter((member) => member.position === position).length;
    const places = Number(server.row('guanzhi', position)?.count ?? 0);
    if (position !== Position.leader && held >= places) {
      tell(player, '这个职务已经坐满了。');
      return;
    }
    if (position === Position.leader) leaderOf(own)!.position = Position.member;
    target.position = position;
    addLog(server, own, Log.promoted, nameOf(server, targetRid), server.row('guanzhi', position)?.title ?? '');
    player.send(2578, { targetRid, position });
    sendSummary(player);
    sendSummary(playerOf(server, targetRid));
  });

  onMember(server, 2579, (player, own, { targetRid }) => {
    const target = memberOf(own, targetRid);
    if (!target || target.position === Position.leader || !mayUse(player, own, 3)) return;
    target.position = Position.member;
    addLog(server, own, Log.dismissed, nameOf(server, targetRid));
    player.send(2579, { targetRid, position: Position.member });
    sendSummary(playerOf(server, targetRid));
  });

  // ---- applications and invitations ----

  onMember(server, 2560, (player, own) => {
    const { applicants, isAuto } = own;
    const applys = applicants.map((rid) => {
      const { lv, zl, name, avatar, offlineTime } = record({ rid, position: Position.member, activity: 0 });
      return { rid, lv, zl, name, avatar, isOnline: !offlineTime };
    });
    player.send(2560, { applys, isAutoAccept: isAuto });
  });

  /** Operation 1 approves, 2 refuses; without a role id all of them. */
  const answer = (player: Player, own: Guild, operation: number, rid: string): void => {
    const rids = own.applicants.filter((other) => !rid || other === rid);
    own.applicants = own.applicants.filter((other) => !rids.includes(other));
    if (operation === 1) for (const other of rids) joinGuild(server, own, other);
    player.send(2561, { rids, curMemCnt: own.members.length, operation });
    showApplicants(player, own);
  };
  onMember(server, 2561, (player, own, { operation, rid }) => {
    if (mayUse(player, own, 7)) answer(player, own, operation, rid);
  });
  onMember(server, 2562, (player, own, { isAuto }) => {
    if (!mayUse(player, own, 7)) return;
    own.isAuto = isAuto;
    player.send(2562, { isAuto });
    if (isAuto) answer(player, own, 1, '');
  });

  /** Strangers of the road; each batch begins where the last one ended. */
  onMember(server, 2568, (player) => {
    const day = guildDayOf(player);
    const strangers = guildsOf(server)
      .slice(1)
      .flatMap(({ members }) => members.filter(({ position }) => position === Position.member));
    const first = (day.recommended++ * 6) % Math.max(1, strangers.length);
    const players = [...strangers, ...strangers].slice(first, first + 6).map((stranger) => {
      const { rid, avatar, lv, name, zl, offlineTime } = record(stranger);
      return { rid, avatar, lv, name, zl, offlineTime, hasInvite: day.invited.has(rid) };
    });
    player.send(2568, { players });
  });

  onMember(server, 2569, (player, own, { targetRid }) => {
    if (!mayUse(player, own, 6)) return;
    if (targetRid) guildDayOf(player).invited.add(targetRid);
    player.send(2569, { targetRid });
  });

  onMember(server, 2573, (player, own) => {
    const day = guildDayOf(player);
    day.invitations++;
    own.invitationEnd = server.seconds() + PAUSE;
    player.send(2573, { inviteAllCnt: day.invitations, cd: own.invitationEnd });
  });

  const invitersOf = (player: Player): Guild[] =>
    guildsOf(server)
      .slice(1, 4)
      .filter(({ id }) => !guildDayOf(player).refused.has(id));

  server.on(2570, (player) => {
    const invitations = invitersOf(player).map(({ id, name, flag, members }) => {
      const inviter = members[1]!.rid;
      const inviterAvatar = travellerById(server, inviter)?.modelId ?? 0;
      return { inviterName: nameOf(server, inviter), armyName: name, armyId: id, inviterAvatar, flagId: flag };
    });
    player.send(2570, { invitations });
  });

  server.on(2571, (player, { armyId, isAgree }) => {
    const inviter = invitersOf(player).find(({ id }) => id === armyId);
    if (!inviter) return;
    guildDayOf(player).refused.add(armyId);
    player.send(2571, { armyId });
    if (isAgree) joinGuild(server, inviter, player.rid);
  });

  server.on(2572, (player) => {
    for (const { id } of invitersOf(player)) guildDayOf(player).refused.add(id);
    player.send(2572, {});
  });
}
