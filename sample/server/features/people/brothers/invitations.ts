/*
 * Handles invitations into a group, from the asking to the answer. Each player keeps a set of role
 * ids that have invited him; asking a player adds to it, and answering takes the id out. Accepting
 * a player leads into his group, while accepting a traveller founds a new one whose feast begins
 * two seconds later. A traveller who is asked joins without a set. Conditions are checked when
 * asking and again when joining, because groups change in between.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { showIcon } from '../../../state/icons';
import { type Brotherhood, brotherhoodOf } from '../../../state/people/brotherhoods';
import { circleOf } from '../../../state/people/circle';
import { personOf, reach } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { found, isResting, join, MOST, memberRecord, sendBrotherhood } from './brotherhoods';
import { announceCeremony, beginCeremony } from './ceremony';

const BEGIN_AFTER = 2_000;
const ANOTHER_NAME = '同路人';
const GUESTS_TITLE = '半桌人';

/** Answers to an invitation, for the one who invites. */
const Invited = { isAway: 1, brokeOff: 2, isTooLow: 3, isFull: 4, isSworn: 5, done: 9 } as const;
/** Answers to who accepts or refuses one. */
const Accepted = { no: 0, yes: 1, hasGroup: 2, isFull: 3, isGone: 4 } as const;

/** Role ids of those who have invited a player. */
const invitationsOf = perPlayer(() => new Set<string>());

/** Who has been on the road for a while is invited, and can watch others. */
const isOnTheRoad = perPlayer((player) => {
  if (!player.isVeteran) return false;
  const { server } = player;
  const rids = travellersOf(server).map(({ rid }) => rid);
  // The sixth and seventh travellers invite him; the eighth to tenth hold the feast below.
  for (const rid of rids.slice(5, 7)) invitationsOf(player).add(rid);
  // The feast is held once for all: afterwards the eighth traveller has a group, and the next
  // veteran starts no second one. beginCeremony shows it without calling it out to the town.
  if (!brotherhoodOf(server, rids[7]!)) beginCeremony(server, found(server, GUESTS_TITLE, rids.slice(7, 10)), 1);
  return true;
});

/** What keeps a friend from being invited. */
function obstacle(server: GameServer, own: Brotherhood | undefined, rid: string): number {
  const other = personOf(server, rid);
  // Having no group, or asking for somebody unknown, gets the same answer as a full table.
  if (!own || !other || own.members.length >= MOST) return Invited.isFull;
  // Only players can be away or resting; travellers go straight on to the level.
  if (other.player && !other.player.connection) return Invited.isAway;
  if (other.player && isResting(other.player)) return Invited.brokeOff;
  if (other.level < Number(server.row('open', SysId.JIE_YI)?.lv)) return Invited.isTooLow;
  // Any group counts here, sworn or still forming; 0 means that nothing is in the way.
  return brotherhoodOf(server, rid) ? Invited.isSworn : 0;
}

/** A traveller has company already, and soon begins. */
function joinTraveller(player: Player, rid: string): void {
  const { server } = player;
  const isFree = (other: string) => other !== rid && !brotherhoodOf(server, other);
  const friend = travellersOf(server).find((other) => isFree(other.rid))?.rid;
  // The traveller stands first and so leads, and the player comes last. If no other traveller is
  // free, the two begin alone.
  const group = found(server, ANOTHER_NAME, friend ? [rid, friend, player.rid] : [rid, player.rid]);
  sendBrotherhood(player);
  setTimeout(() => {
    // Read when the timer ends, since part puts a new array into the group. Whoever has left by
    // then gets no feast.
    if (group.members.includes(player.rid)) announceCeremony(server, group, 0);
  }, BEGIN_AFTER).unref();
}

/** Who asks whom to be his brother. Travellers accept and invite, too. */
export function brotherInvitations(server: GameServer): void {
  server.afterLogin((player) => {
    isOnTheRoad(player);
    if (invitationsOf(player).size > 0) showIcon(player, SysId.JIEYI_YAOQ);
  });

  server.on(5392, (player, { rid }) => {
    const own = brotherhoodOf(server, player.rid);
    const state = circleOf(player).friends.has(rid) ? obstacle(server, own, rid) : Invited.isFull;
    // Sent before the other side is reached, so 9 says only that nothing stood in the way.
    player.send(5392, { state: state || Invited.done });
    if (state || !own) return;
    reach(server, rid, {
      player: (other) => {
        // Whoever has blocked the inviter hears nothing, and the inviter is not told of it.
        if (circleOf(other).blacks.has(player.rid)) return;
        invitationsOf(other).add(player.rid);
        showIcon(other, SysId.JIEYI_YAOQ);
        tell(other, `${escapeHtml(player.name)}请你结义，帖子在主城。`);
      },
      traveller: () => {
        // Checked again when the traveller answers: the group may be sworn or full by then, or the
        // inviter gone from it.
        const isStill = !own.isSworn && brotherhoodOf(server, player.rid) === own;
        if (isStill && !obstacle(server, own, rid)) join(server, own, rid);
      },
    });
  });

  const answerTo = (player: Player, rid: string): number => {
    const isPlayer = Boolean(personOf(server, rid)?.player);
    const group = brotherhoodOf(server, rid);
    if (brotherhoodOf(server, player.rid)) return Accepted.hasGroup;
    // A player must still have a group that is not sworn, since that is what one joins. A
    // traveller must have none, because a new one is founded with him.
    if (isPlayer ? !group || group.isSworn : group) return Accepted.isGone;
    return group && group.members.length >= MOST ? Accepted.isFull : Accepted.yes;
  };

  server.on(5393, (player, { state, rid }) => {
    // Whoever rests finds the invitation again another day.
    if (state === Accepted.yes && isResting(player)) {
      // Returns before the invitation is deleted, so it is still there after the rest.
      tell(player, '断义还没满一天，这一碗先温着。');
      player.send(5393, { state: Accepted.no });
      return;
    }
    // Somebody who was not invited gets no further. The invitation is used up by any answer, also
    // when the group turns out to be full or gone.
    if (!invitationsOf(player).delete(rid)) return;
    const answer = state === Accepted.yes ? answerTo(player, rid) : Accepted.no;
    player.send(5393, { state: answer });
    if (answer !== Accepted.yes) return;
    const group = brotherhoodOf(server, rid);
    // After a yes only a player still has a group here; without one it was a traveller who
    // invited.
    if (group) join(server, group, player.rid);
    else joinTraveller(player, rid);
  });

  server.on(5403, (player) => {
    player.send(5403, { data: [...invitationsOf(player)].map((rid) => memberRecord(server, rid)) });
  });

  server.on(5408, (player) => {
    invitationsOf(player).clear();
    player.send(5408, {});
  });
}
