/*
 * Brings people into a guild from both sides: officers answer those who have applied, and invite
 * those who have no guild. Invitations are kept for each player as a map from guild id to the
 * inviter's role id, and one is removed as soon as it is answered or used by an application.
 * Whatever the way in, joinGuild has the last word and does nothing if the guild is full or the
 * person already has one, so callers look at the membership afterwards to choose their message.
 */
import { SysId } from '../../../../src/defs/SysId';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { hasSystem } from '../../state/offerDots';
import { circleOf } from '../../state/people/circle';
import { callOut } from '../../state/people/cries';
import {
  type Guild,
  guildDayOf,
  guildOf,
  guildsOf,
  leaderOf,
  mayUse,
  memberOf,
  onMember,
  Position,
  Right,
} from '../../state/people/guilds';
import { post } from '../../state/people/mail';
import { everybody, type Person, personOf, reach } from '../../state/people/people';
import { joinGuild, memberInfo, mostMembers, sendApplicants, showApplicants } from './guildWorld';

const PAUSE = 60;
const RECOMMENDED = 6;
/** Row of table `const`. */
const CALLS_A_DAY = 207;
/** Row of table `mail`. */
const REFUSED = 199;

/** Who has invited a player, by guild. Some guilds of the road ask everybody who comes along. */
const invitationsOf = perPlayer(({ server }) => {
  // Only guilds whose leader is not a player count here; the first three invite, in the name of
  // their second member.
  const others = guildsOf(server).filter((guild) => !personOf(server, leaderOf(guild)?.rid ?? '')?.player);
  return new Map(others.slice(0, 3).map(({ id, members }) => [id, members[1]?.rid ?? '']));
});

/** Whether a guild has invited a player; an invitation holds once. */
export const useInvitation = (player: Player, { id }: Guild): boolean => invitationsOf(player).delete(id);

/** How a guild comes to new members: who asks for it, and whom it invites. */
export function guildInvitations(server: GameServer): void {
  onMember(server, 2560, sendApplicants);

  /** Operation 1 approves, 2 refuses; without a role id all of them. */
  const answer = (player: Player, own: Guild, operation: number, rid: string): void => {
    // Without a role id everybody on the list is meant.
    const asked = own.applicants.filter((other) => !rid || other === rid);
    if (rid && asked.length === 0) tell(player, '他已经有别的去处了。');
    // Only approval is limited by room. With 20 places, 18 members and 5 applicants, the first 2
    // are let in and the other 3 stay on the list.
    const room = Math.max(0, mostMembers(server, own) - own.members.length);
    const rids = operation === 1 ? asked.slice(0, room) : asked;
    if (rids.length < asked.length) tell(player, '屋里坐满了，后头的先在门口等等。');
    // Taken off the list before joining, so that joinGuild need not withdraw them here and send
    // the list again for each one; it is shown once at the end.
    own.applicants = own.applicants.filter((other) => !rids.includes(other));
    for (const other of rids) {
      if (operation === 1) joinGuild(server, own, other);
      else {
        reach(server, other, { player: (refused) => post(refused, REFUSED, [own.name]) });
        // He may ask again.
        personOf(server, other)?.player?.send(2553, { armyIds: [own.id], operation: 2 });
      }
    }
    player.send(2561, { rids, curMemCnt: own.members.length, operation });
    showApplicants(server, own);
  };
  onMember(server, 2561, (player, own, { operation, rid }) => {
    if (mayUse(player, own, Right.answer)) answer(player, own, operation, rid);
  });
  onMember(server, 2562, (player, own, { isAuto }) => {
    if (!mayUse(player, own, Right.answer)) return;
    own.isAuto = isAuto;
    player.send(2562, { isAuto });
    // Who is already waiting is let in now, as isAuto is otherwise looked at only when somebody
    // applies.
    if (isAuto) answer(player, own, 1, '');
  });

  /** People without a guild, players first; each batch begins where the last one ended. */
  onMember(server, 2568, (player) => {
    const day = guildDayOf(player);
    const mayJoin = ({ player: other }: Person) => !other || hasSystem(other, SysId.FACTION);
    const free = everybody(server).filter((person) => !guildOf(server, person.rid) && mayJoin(person));
    // The start moves on by six each time and wraps round. With 10 free people the batches start
    // at 0, 6 and 2. The divisor is at least 1, since a remainder by zero would give no number.
    const first = (day.recommended++ * RECOMMENDED) % Math.max(1, free.length);
    // The doubled list lets a batch run over the end: from 6 of 10 it takes places 6 to 9, then 0
    // and 1. With fewer than six people the batch shrinks, so nobody is in it twice.
    day.offered = [...free, ...free].slice(first, first + Math.min(RECOMMENDED, free.length)).map(({ rid }) => rid);
    const players = day.offered.map((rid) => {
      // Position and activity only fill the shape that memberInfo wants; neither is sent.
      const { avatar, lv, name, zl, offlineTime } = memberInfo(server, { rid, position: Position.member, activity: 0 });
      return { rid, avatar, lv, name, zl, offlineTime, hasInvite: day.invited.has(rid) };
    });
    player.send(2568, { players });
  });

  /** Without a role id everybody of the last batch. */
  onMember(server, 2569, (player, own, { targetRid }) => {
    if (!mayUse(player, own, Right.invite)) return;
    const { invited, offered } = guildDayOf(player);
    for (const rid of targetRid ? [targetRid] : offered) {
      // Who was asked before by this player, according to his day record, is passed over, even if
      // he said no.
      if (invited.has(rid) || guildOf(server, rid)) continue;
      invited.add(rid);
      reach(server, rid, {
        player: (other) => {
          // A player who has blacklisted the inviter hears nothing, and the inviter is not told.
          if (!circleOf(other).blacks.has(player.rid)) invite(other, own, player.rid);
        },
        traveller: (person) => decide(player, own, person),
      });
    }
    player.send(2569, { targetRid });
  });

  const invite = (other: Player, own: Guild, inviter: string): void => {
    invitationsOf(other).set(own.id, inviter);
    tell(other, `「${escapeHtml(own.name)}」请你入帮，帖子在帮会门口。`);
    // Who stands there sees it at once.
    showInvitations(other);
  };

  /** Every second of the road comes along. */
  const decide = (player: Player, own: Guild, { rid, name }: Person): void => {
    // An even role id says yes: 920004 comes, 920005 does not.
    if (Number(rid) % 2 === 0) joinGuild(server, own, rid);
    // Looked up again because joinGuild may have refused him for want of room.
    const isIn = memberOf(own, rid);
    tell(player, `${escapeHtml(name)}${isIn ? '背着铺盖来了。' : '说再想想，先喝完这碗汤。'}`);
  };

  onMember(server, 2573, (player, own) => {
    const day = guildDayOf(player);
    const most = Number(server.setting(CALLS_A_DAY));
    if (!mayUse(player, own, Right.invite) || day.invitations >= most) return;
    // The daily count belongs to the player, the pause to the guild, so a call by another officer
    // also holds this one back.
    if (own.invitationEnd > server.seconds()) {
      tell(player, '帮里刚喊过一嗓子，歇口气再喊。');
      player.send(2573, { inviteAllCnt: day.invitations, cd: own.invitationEnd });
      return;
    }
    day.invitations++;
    own.invitationEnd = server.seconds() + PAUSE;
    player.send(2573, { inviteAllCnt: day.invitations, cd: own.invitationEnd });
    const link = `<font style='color:#118843;' href='event:armyinvite_${own.id}'>申请入帮</font>`;
    callOut(server, `「${escapeHtml(own.name)}」收人，${escapeHtml(player.name)}在门口等着。${link}`);
  });

  const showInvitations = (player: Player): void => {
    // An invitation is left out of the list if its guild has ended or its inviter cannot be found.
    const invitations = [...invitationsOf(player)].flatMap(([id, rid]) => {
      const guild = guildsOf(server).find((other) => other.id === id);
      const inviter = personOf(server, rid);
      if (!guild || !inviter) return [];
      const { name, flag } = guild;
      return { inviterName: inviter.name, armyName: name, armyId: id, inviterAvatar: inviter.head, flagId: flag };
    });
    player.send(2570, { invitations });
  };
  server.on(2570, showInvitations);

  server.on(2571, (player, { armyId, isAgree }) => {
    const guild = guildsOf(server).find(({ id }) => id === armyId);
    // Without an invitation nothing happens, so this request cannot be used to join just any
    // guild. The invitation is gone after either answer.
    if (!invitationsOf(player).delete(armyId)) return;
    player.send(2571, { armyId });
    if (!isAgree) return;
    if (guild) joinGuild(server, guild, player.rid);
    // Covers both a guild that has ended and one that is full.
    if (!guildOf(server, player.rid)) tell(player, '去晚了，那边已经坐不下。');
  });

  server.on(2572, (player) => {
    invitationsOf(player).clear();
    player.send(2572, {});
  });
}
