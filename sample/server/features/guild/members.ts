/*
 * Handles requests to expel, appoint, impeach and dismiss members of a guild. They arrive through
 * onMember with the player and his guild. Expelling, appointing and dismissing look the target up
 * first, then ask for the player's right and compare positions; a leader who appoints skips the
 * comparison. Appointing and impeaching end in the same helper. Positions are written straight
 * onto the guild's member objects, so every check has to come before the write.
 */
import { DAY } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import {
  addLog,
  type Guild,
  type GuildMember,
  Log,
  leaderOf,
  mayUse,
  memberOf,
  onMember,
  Position,
  Right,
  sendSummary,
} from '../../state/people/guilds';
import { post } from '../../state/people/mail';
import { nameOf, personOf, reach, relieve } from '../../state/people/people';
import { leaveGuild, sendMembers, showMembers } from './guildWorld';

/** A guild waits so long for its leader. */
const LEFT_ALONE = 7 * DAY;
/** Row of table `mail`. */
const EXPELLED = 198;
/** The rank of an ordinary member; smaller ones are higher. */
const LOWEST = 4;

/** The members of a guild and their positions. */
export function guildMembers(server: GameServer): void {
  const tellSummary = (rid: string): void => sendSummary(personOf(server, rid)?.player);

  onMember(server, 2567, sendMembers);

  /** Nobody decides about those who stand as high as he does, or higher. */
  const isAbove = (player: Player, own: Guild, position: number): boolean => {
    // Position 0 counts as 4. A player with position 2 stands above a member with 0, as 2 < 4,
    // while two with 0 are equal: 4 < 4 fails and the request is refused.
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
    // A player who names himself is turned away here without a message.
    if (!target || targetRid === player.rid || !mayUse(player, own, Right.expel)) return;
    if (!isAbove(player, own, target.position)) return;
    leaveGuild(server, own, targetRid, Log.expelled);
    player.send(2564, { targetRid });
    tellSummary(targetRid);
    reach(server, targetRid, { player: (other) => post(other, EXPELLED, [own.name]) });
  });

  /** There is one leader: the old one becomes an ordinary member. */
  const appoint = (player: Player, own: Guild, target: GuildMember, position: number): void => {
    const { rid: targetRid } = target;
    // The old leader is looked up and lowered before the new position is written. If he is the
    // target himself, the write after it makes him leader again.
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
    // A leader who can't be found, or whose awaySince is 0, doesn't count as away, so nobody can
    // replace him.
    const awaySince = personOf(server, leaderOf(own)?.rid ?? '')?.awaySince ?? 0;
    const self = memberOf(own, player.rid);
    const isLeft = awaySince > 0 && server.seconds() - awaySince >= LEFT_ALONE;
    if (self && isLeft && mayUse(player, own, Right.impeach)) appoint(player, own, self, Position.leader);
    else tell(player, '帮主昨晚还在守灯，弹劾没人附议。');
  });

  onMember(server, 2578, (player, own, { targetRid, position }) => {
    const target = findMember(player, own, targetRid);
    if (!target || !mayUse(player, own, Right.promote)) return;
    const isLeader = leaderOf(own)?.rid === player.rid;
    // A player of position 2 may raise a member from 0 to 3, since min(3, 4) = 3 and 2 < 3, but
    // not to 2, since 2 < 2 fails.
    if (
      targetRid === player.rid ||
      (!isLeader && !isAbove(player, own, Math.min(position, target.position || LOWEST)))
    ) {
      return;
    }
    const held = own.members.filter((member) => member.position === position).length;
    const places = server.number('guanzhi', position, 'count');
    // The leader's post needs no free place, because appoint empties it first.
    if (position !== Position.leader && held >= places) {
      tell(player, '这个职务已经坐满了。');
      return;
    }
    appoint(player, own, target, position);
  });

  onMember(server, 2579, (player, own, { targetRid }) => {
    const target = findMember(player, own, targetRid);
    // The comparison is strict, so nobody can dismiss himself. It stands last because it sends a
    // message when it fails.
    if (!target || !mayUse(player, own, Right.promote) || !isAbove(player, own, target.position)) return;
    // The title is read from the position that he still holds, so this must run before the next
    // line.
    relieve(server, targetRid, own.name, server.row('guanzhi', target.position)?.title);
    target.position = Position.member;
    addLog(server, own, Log.dismissed, nameOf(server, targetRid));
    player.send(2579, { targetRid, position: Position.member });
    showMembers(server, own);
    tellSummary(targetRid);
  });
}
