/*
 * Runs the membership of a guild: expelling, positions, applications, and invitations by name or
 * by a call to everybody. Handlers of `onMember` serve those who are in a guild and check rights
 * and rank before they change it; the last three use `server.on`, since the invited player may
 * have no guild yet. Entering and leaving go through `joinGuild` and `leaveGuild`, and whether
 * somebody really got in is read from the guild afterwards. Other people may be players or
 * travellers, and `reach` picks the branch for each. Batches and counts of invitations live in the
 * record of the day.
 */
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import { callOut } from './chat';
import { circleOf } from './circle';
import { DAY } from './days';
import type { GameServer } from './GameServer';
import {
  addLog,
  type Guild,
  type GuildMember,
  guildDayOf,
  guildOf,
  guildsOf,
  Log,
  leaderOf,
  mayUse,
  memberOf,
  onMember,
  Position,
  Right,
} from './guilds';
import {
  joinGuild,
  leaveGuild,
  memberInfo,
  mostMembers,
  sendApplicants,
  sendMembers,
  sendSummary,
  showApplicants,
  showMembers,
} from './guildWorld';
import { post } from './mail';
import { type Player, perPlayer } from './Player';
import { everybody, nameOf, type Person, personOf, reach, tell } from './people';

/**
 * Seconds between two calls to everybody, for the guild as a whole.
 */
const PAUSE = 60;
/** A guild waits so long for its leader. */
const LEFT_ALONE = 7 * DAY;
const RECOMMENDED = 6;
/** Row of table `const`. */
const CALLS_A_DAY = 207;
/** Rows of table `mail`. */
const Letter = { expelled: 198, refused: 199 } as const;
/** The rank of an ordinary member; smaller ones are higher. */
const LOWEST = 4;

/** The members of a guild: positions, applications and invitations. */
export function guildMembers(server: GameServer): void {
  /** Who has invited a player, by guild. Some guilds of the road ask everybody who comes along. */
  const invitationsOf = perPlayer(() => {
    // Takes guilds that are not led by a player, three at most, and names the second member as the
    // one who invites. `find` is declared further down, so this callback must not run before that
    // line has been reached.
    const others = guildsOf(server).filter((guild) => !find(leaderOf(guild)?.rid ?? '')?.player);
    return new Map(others.slice(0, 3).map(({ id, members }) => [id, members[1]?.rid ?? '']));
  });

  // ---- members ----

  const find = (rid: string): Person | undefined => personOf(server, rid);
  // There is a branch for players alone, so an expelled or refused traveller gets no letter.
  const write = (rid: string, letter: number, own: Guild): void => {
    reach(server, rid, { player: (player) => post(player, letter, [own.name]) });
  };
  const tellSummary = (rid: string): void => sendSummary(find(rid)?.player);

  onMember(server, 2567, sendMembers);

  /** Nobody decides about those who stand as high as he does, or higher. */
  const isAbove = (player: Player, own: Guild, position: number): boolean => {
    // Position 0 or none counts as the lowest rank, 4. Without this a plain 0 would stand above
    // everybody, as smaller numbers are higher. Equal ranks fail: 2 against 2 is refused, 2
    // against 0 passes as 2 < 4.
    const rank = (place = 0) => place || LOWEST;
    const isHigher = rank(memberOf(own, player.rid)?.position) < rank(position);
    if (!isHigher) tell(player, '这件事要比他位子高的人来说。');
    return isHigher;
  };

  /** The card of somebody who has gone may still be open. */
  const findMember = (player: Player, own: Guild, rid: string): GuildMember | undefined => {
    const target = memberOf(own, rid);
    if (!target) tell(player, '他已经不在帮里了。');
    return target;
  };

  onMember(server, 2564, (player, own, { targetRid }) => {
    const target = findMember(player, own, targetRid);
    // Nobody expels himself here. The rank is compared after the right, so a player without the
    // right is not told about rank.
    if (!target || targetRid === player.rid || !mayUse(player, own, Right.expel)) return;
    if (!isAbove(player, own, target.position)) return;
    leaveGuild(server, own, targetRid, Log.expelled);
    player.send(2564, { targetRid });
    // Comes after `leaveGuild`, so that the summary shows him without the guild.
    tellSummary(targetRid);
    write(targetRid, Letter.expelled, own);
  });

  /** There is one leader: the old one becomes an ordinary member. */
  const appoint = (player: Player, own: Guild, target: GuildMember, position: number): void => {
    const { rid: targetRid } = target;
    // The old leader has to be looked up before the target gets his position; afterwards
    // `leaderOf` could find the new one, and he would be lowered at once.
    const before = position === Position.leader ? leaderOf(own) : undefined;
    if (before) before.position = Position.member;
    target.position = position;
    const title = server.row('guanzhi', position)?.title ?? '';
    addLog(server, own, Log.promoted, nameOf(server, targetRid), title);
    reach(server, targetRid, { player: (other) => tell(other, `帮里请你当${title}，先去灶上添双筷子。`) });
    player.send(2578, { targetRid, position });
    showMembers(server, own);
    sendSummary(player);
    tellSummary(targetRid);
  };

  /** Whoever asks first leads a guild whose leader has been away for long. */
  onMember(server, 2577, (player, own) => {
    // 0 stands for a leader who is not away or cannot be found, and then there is nothing to
    // impeach.
    const awaySince = find(leaderOf(own)?.rid ?? '')?.awaySince ?? 0;
    const self = memberOf(own, player.rid);
    const isLeft = awaySince > 0 && server.seconds() - awaySince >= LEFT_ALONE;
    // The one who asks takes the lead himself, without a comparison of ranks; `appoint` turns the
    // absent leader into an ordinary member.
    if (self && isLeft && mayUse(player, own, Right.impeach)) appoint(player, own, self, Position.leader);
    else tell(player, '帮主昨晚还在守灯，弹劾没人附议。');
  });

  onMember(server, 2578, (player, own, { targetRid, position }) => {
    const target = findMember(player, own, targetRid);
    if (!target || !mayUse(player, own, Right.promote)) return;
    // The leader skips the comparison of ranks. This lets him pass on his own position, which he
    // could not do as an equal.
    const isLeader = leaderOf(own)?.rid === player.rid;
    if (
      targetRid === player.rid ||
      (!isLeader && !isAbove(player, own, Math.min(position, target.position || LOWEST)))
    ) {
      return;
    }
    const held = own.members.filter((member) => member.position === position).length;
    // A position without a row has no places and cannot be given.
    const places = Number(server.row('guanzhi', position)?.count ?? 0);
    // The place of the leader is taken as a rule, but `appoint` frees it, so it is left out of the
    // limit.
    if (position !== Position.leader && held >= places) {
      tell(player, '这个职务已经坐满了。');
      return;
    }
    appoint(player, own, target, position);
  });

  onMember(server, 2579, (player, own, { targetRid }) => {
    const target = findMember(player, own, targetRid);
    if (!target || !mayUse(player, own, Right.promote) || !isAbove(player, own, target.position)) return;
    target.position = Position.member;
    addLog(server, own, Log.dismissed, nameOf(server, targetRid));
    player.send(2579, { targetRid, position: Position.member });
    showMembers(server, own);
    tellSummary(targetRid);
  });

  // ---- applications and invitations ----

  onMember(server, 2560, sendApplicants);

  /** Operation 1 approves, 2 refuses; without a role id all of them. */
  const answer = (player: Player, own: Guild, operation: number, rid: string): void => {
    // An empty role id selects all applicants. The filter makes a new array, so the loop below
    // does not run over the guild's own list.
    const asked = own.applicants.filter((other) => !rid || other === rid);
    if (rid && asked.length === 0) tell(player, '他已经有别的去处了。');
    // Never below zero: a negative number would make `slice` count from the end and let people in.
    const room = Math.max(0, mostMembers(server, own) - own.members.length);
    // Approval goes by the order of the list: with 5 applicants and 3 places the first 3 join and
    // 2 keep waiting. Refusals need no room.
    const rids = operation === 1 ? asked.slice(0, room) : asked;
    if (rids.length < asked.length) tell(player, '屋里坐满了，后头的先在门口等等。');
    // Removes those who have been answered; those who did not fit stay on the list.
    own.applicants = own.applicants.filter((other) => !rids.includes(other));
    for (const other of rids) {
      if (operation === 1) joinGuild(server, own, other);
      else {
        write(other, Letter.refused, own);
        // He may ask again.
        find(other)?.player?.send(2553, { armyIds: [own.id], operation: 2 });
      }
    }
    // Sent after the loop, so the number of members includes those who have just joined.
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
    // Switching to automatic also approves those who are already waiting, as far as there is room.
    if (isAuto) answer(player, own, 1, '');
  });

  /** People without a guild, players first; each batch begins where the last one ended. */
  onMember(server, 2568, (player) => {
    const day = guildDayOf(player);
    const free = everybody(server).filter(({ rid }) => !guildOf(server, rid));
    // The start moves on by six with each request and wraps around: with 10 free people the
    // batches begin at 0, 6 and 2. The lower bound of 1 avoids a remainder by zero, which would be
    // NaN.
    const first = (day.recommended++ * RECOMMENDED) % Math.max(1, free.length);
    // The doubled list lets a batch run over the end: from 6 of 10 it takes 6 to 9 and then 0 and
    // 1. The length is held to the number of free people, so nobody turns up twice. The ids are
    // kept for an invitation without a role id.
    day.offered = [...free, ...free].slice(first, first + Math.min(RECOMMENDED, free.length)).map(({ rid }) => rid);
    const players = day.offered.map((rid) => {
      // These people are in no guild, so `memberInfo` gets an entry made up for the card.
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
      // Somebody may have joined a guild since the batch was shown, so this is looked up again.
      if (invited.has(rid) || guildOf(server, rid)) continue;
      invited.add(rid);
      reach(server, rid, {
        player: (other) => {
          // A player who has blocked the inviter hears nothing. He is marked as invited all the
          // same, and the inviter is not told.
          if (!circleOf(other).blacks.has(player.rid)) invite(other, own, player.rid);
        },
        traveller: (person) => decide(player, own, person),
      });
    }
    player.send(2569, { targetRid });
  });

  const invite = (other: Player, own: Guild, inviter: string): void => {
    // One entry per guild: a second invitation from the same guild replaces the inviter and does
    // not add a line.
    invitationsOf(other).set(own.id, inviter);
    tell(other, `「${escapeHtml(own.name)}」请你入帮，帖子在帮会门口。`);
  };

  /** Every second of the road comes along. */
  const decide = (player: Player, own: Guild, { rid, name }: Person): void => {
    // Even role ids try to join, odd ones decline: 1002 comes, 1001 does not.
    if (Number(rid) % 2 === 0) joinGuild(server, own, rid);
    // Asks the guild instead of trusting the attempt, so that the answer fits what really
    // happened.
    const isIn = memberOf(own, rid);
    tell(player, `${escapeHtml(name)}${isIn ? '背着铺盖来了。' : '说再想想，先喝完这碗汤。'}`);
  };

  onMember(server, 2573, (player, own) => {
    const day = guildDayOf(player);
    const most = Number(server.row('const', CALLS_A_DAY)?.args);
    if (!mayUse(player, own, Right.invite) || day.invitations >= most) return;
    // The pause belongs to the guild and the daily count to the player. A call during the pause
    // does not use up one of his calls.
    if (own.invitationEnd > server.seconds()) {
      tell(player, '帮里刚喊过一嗓子，歇口气再喊。');
      player.send(2573, { inviteAllCnt: day.invitations, cd: own.invitationEnd });
      return;
    }
    day.invitations++;
    own.invitationEnd = server.seconds() + PAUSE;
    // `cd` is the moment when the pause ends, not the seconds that remain.
    player.send(2573, { inviteAllCnt: day.invitations, cd: own.invitationEnd });
    const link = `<font style='color:#118843;' href='event:armyinvite_${own.id}'>申请入帮</font>`;
    // The line carries markup for the link, so the names have to be escaped before they are put
    // in.
    callOut(server, `「${escapeHtml(own.name)}」收人，${escapeHtml(player.name)}在门口等着。${link}`);
  });

  server.on(2570, (player) => {
    const invitations = [...invitationsOf(player)].flatMap(([id, rid]) => {
      const guild = guildsOf(server).find((other) => other.id === id);
      const inviter = find(rid);
      // Invitations whose guild or inviter can no longer be found are left out of the list, but
      // stay in the map.
      if (!guild || !inviter) return [];
      const { name, flag } = guild;
      return { inviterName: inviter.name, armyName: name, armyId: id, inviterAvatar: inviter.head, flagId: flag };
    });
    player.send(2570, { invitations });
  });

  server.on(2571, (player, { armyId, isAgree }) => {
    const guild = guildsOf(server).find(({ id }) => id === armyId);
    // An answer needs an invitation and uses it up, whether he agrees or not; a second answer
    // finds nothing and ends here.
    if (!invitationsOf(player).delete(armyId)) return;
    player.send(2571, { armyId });
    if (!isAgree) return;
    if (guild) joinGuild(server, guild, player.rid);
    // One check for several cases: the guild is gone, or joining did not work.
    if (!guildOf(server, player.rid)) tell(player, '去晚了，那边已经坐不下。');
  });

  server.on(2572, (player) => {
    invitationsOf(player).clear();
    player.send(2572, {});
  });
}
