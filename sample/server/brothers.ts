/*
 * Lets players form a group, invite friends into it, and pay for the feast that swears them in.
 * Groups live in the server's list in `brotherhoods`, and the invitations a player has received
 * are kept per player. A group starts with `found`, grows through `join`, shrinks through `part`,
 * and goes to `hold` two seconds after the feast is paid or a traveller's invitation is accepted.
 * A forming group can be dissolved or left freely, while a sworn one is left through 5404, which
 * makes the player rest before he can found or be invited again.
 */
import { SysId } from '../../src/defs/SysId';
import { give, take } from './bag';
import {
  type Brotherhood,
  breakOff,
  brokenOffAt,
  brotherhoodOf,
  brotherhoodsOf,
  memberRecord,
  part,
  playersAmong,
  sendBrotherhood,
  showIcon,
} from './brotherhoods';
import { announce, beginCeremony, isInCeremony, swornGroupOf } from './ceremony';
import { circleOf } from './circle';
import { DAY } from './days';
import { developerCommand } from './developer';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { personOf, reach, tell, travellersOf } from './people';

const MOST = 4;
const BEGIN_AFTER = 2_000;
/**
 * Row of `jiebaiconst` for level 0; the feast of level 2 is priced in row 7.
 */
const FIRST_COST = 5;
/** Another feast is going on. */
const PLACE_TAKEN = 2;
/**
 * Always refused as a title, even when no group bears it.
 */
const TAKEN_NAME = '一碗面';
const ANOTHER_NAME = '同路人';
const GUESTS_TITLE = '半桌人';

/** Answers to an invitation, for the one who invites. */
const Invited = { isAway: 1, brokeOff: 2, isTooLow: 3, isFull: 4, isSworn: 5, done: 9 } as const;
/** Answers to who accepts or refuses one. */
const Accepted = { no: 0, yes: 1, hasGroup: 2, isFull: 3, isGone: 4 } as const;

/** Groups whose feast is paid, and begins in a moment. */
const called = new WeakSet<Brotherhood>();

/** Role ids of those who have invited a player. */
const invitationsOf = perPlayer(() => new Set<string>());

/** The sworn brotherhood: who forms a group with whom. Travellers accept and invite, too. */
export function brothers(server: GameServer): void {
  server.atReset(() => {
    // Empties the list in place, so everything that holds this array sees it empty.
    brotherhoodsOf(server).length = 0;
  });

  const later = (run: () => void): void => {
    setTimeout(run, BEGIN_AFTER).unref();
  };
  // Doesn't look whether the members already belong to a group; callers see to that first.
  const found = (title: string, members: string[]): Brotherhood => {
    const group = { title, members, isSworn: false };
    brotherhoodsOf(server).push(group);
    return group;
  };
  const hold = (group: Brotherhood, level: number): void => {
    beginCeremony(server, group, level);
    announce(server, group);
  };
  const isResting = (player: Player): boolean => {
    const since = brokenOffAt(player);
    // 0 stands for never, so it must be ruled out before the times are compared.
    return since > 0 && server.seconds() - since <= DAY;
  };
  const join = (group: Brotherhood, rid: string): void => {
    // The newcomer is added first, so he is among those who get the new list. Room in the group is
    // the caller's business.
    group.members.push(rid);
    for (const player of playersAmong(server, group.members)) sendBrotherhood(player);
  };

  /** Who has been on the road for a while is invited, and can watch others. */
  const isOnTheRoad = perPlayer((player) => {
    if (!player.isVeteran) return false;
    const rids = travellersOf(server).map(({ rid }) => rid);
    // Travellers 5 and 6 invite him, while 7 to 9 sit down to a feast of their own, unless
    // traveller 7 already has a group, for instance because of another player's login.
    for (const rid of rids.slice(5, 7)) invitationsOf(player).add(rid);
    if (!brotherhoodOf(server, rids[7]!)) beginCeremony(server, found(GUESTS_TITLE, rids.slice(7, 10)), 1);
    return true;
  });

  server.afterLogin((player) => {
    // Comes first because it may add the invitations that the icon reports.
    isOnTheRoad(player);
    if (invitationsOf(player).size > 0) showIcon(player, SysId.JIEYI_YAOQ);
  });

  // ---- the group ----

  server.on(5395, (player) => {
    swornGroupOf(server, player.rid);
    sendBrotherhood(player);
  });

  server.on(5402, (player, { titleName }) => {
    // Titles are compared exactly. A blank title, or a founder who already has a group, gets no
    // answer at all.
    const isTaken = titleName === TAKEN_NAME || brotherhoodsOf(server).some(({ title }) => title === titleName);
    if (isResting(player)) player.send(5402, { state: 1 });
    else if (isTaken) player.send(5402, { state: 2 });
    else if (titleName.trim() && !brotherhoodOf(server, player.rid)) {
      found(titleName, [player.rid]);
      sendBrotherhood(player);
    }
  });

  server.on(5396, (player) => {
    player.send(5396, { data: [...circleOf(player).friends].map((rid) => memberRecord(server, rid)) });
  });

  /** What keeps a friend from being invited. */
  const obstacle = (own: Brotherhood | undefined, rid: string): number => {
    const other = personOf(server, rid);
    // The first obstacle found is the answer, and 0 means none. `isFull` also serves when there is
    // no group or no such person.
    if (!own || !other || own.members.length >= MOST) return Invited.isFull;
    if (other.player && !other.player.connection) return Invited.isAway;
    if (other.player && isResting(other.player)) return Invited.brokeOff;
    if (other.level < Number(server.row('open', SysId.JIE_YI)?.lv)) return Invited.isTooLow;
    // Any group counts here, even one that is still forming.
    return brotherhoodOf(server, rid) ? Invited.isSworn : 0;
  };

  server.on(5392, (player, { rid }) => {
    const own = brotherhoodOf(server, player.rid);
    // Who isn't a friend is refused with the same answer as a full group.
    const state = circleOf(player).friends.has(rid) ? obstacle(own, rid) : Invited.isFull;
    player.send(5392, { state: state || Invited.done });
    if (state || !own) return;
    reach(server, rid, {
      player: (other) => {
        // The one who invites has already been told it is done, so he doesn't learn that he is
        // blocked.
        if (circleOf(other).blacks.has(player.rid)) return;
        invitationsOf(other).add(player.rid);
        showIcon(other, SysId.JIEYI_YAOQ);
      },
      traveller: () => {
        // Checked again when the traveller agrees: by then the group may be sworn, full or no
        // longer the player's.
        if (!own.isSworn && brotherhoodOf(server, player.rid) === own && !obstacle(own, rid)) join(own, rid);
      },
    });
  });

  // The leader is whoever stands first, so when he leaves, the next member takes his place.
  const isLeader = (player: Player): boolean => brotherhoodOf(server, player.rid)?.members[0] === player.rid;

  /** The feast is paid: until it is over nobody leaves. */
  const isAtTable = (player: Player): boolean => {
    const isThere = isInCeremony(player);
    if (isThere) tell(player, '席还没散，喝完这碗再走。');
    return isThere;
  };

  server.on(5405, (player) => {
    if (isAtTable(player)) return;
    const own = brotherhoodOf(server, player.rid);
    if (!own || own.isSworn || !isLeader(player)) return;
    const all = playersAmong(server, own.members);
    brotherhoodsOf(server).splice(brotherhoodsOf(server).indexOf(own), 1);
    for (const other of all) other.send(5405, {});
  });
  server.on(5406, (player) => {
    if (isAtTable(player)) return;
    // Who is sworn stays in and has to use 5404, but the answer goes out either way.
    if (!brotherhoodOf(server, player.rid)?.isSworn) part(server, player.rid);
    player.send(5406, {});
  });
  server.on(5407, (player, { rid }) => {
    if (isAtTable(player)) return;
    const own = brotherhoodOf(server, player.rid);
    if (rid === player.rid || !isLeader(player) || own?.isSworn || !own?.members.includes(rid)) return;
    part(server, rid);
    player.send(5407, { rid });
    // `part` informs those who remain. The one removed is no longer among them and has to be told
    // here.
    const removed = personOf(server, rid)?.player;
    if (!removed) return;
    removed.send(5407, { rid });
    sendBrotherhood(removed);
  });

  server.on(5404, (player) => {
    const isBusy = isInCeremony(player);
    const own = swornGroupOf(server, player.rid);
    player.send(5404, { state: isBusy ? 1 : 0 });
    if (isBusy || !own?.isSworn) return;
    // Only the one who leaves has to rest. Of two sworn brothers the other is left without a
    // group, since `part` ends a sworn group with fewer than two.
    breakOff(player);
    part(server, player.rid);
  });

  // ---- invitations to the player ----

  server.on(5403, (player) => {
    player.send(5403, { data: [...invitationsOf(player)].map((rid) => memberRecord(server, rid)) });
  });

  /** A traveller has company already, and soon begins. */
  const joinTraveller = (player: Player, rid: string): void => {
    const isFree = (other: string) => other !== rid && !brotherhoodOf(server, other);
    // Brings the first other traveller who has no group; if there is none, two people are enough.
    // The traveller who invited comes first and so leads.
    const friend = travellersOf(server).find((other) => isFree(other.rid))?.rid;
    const group = found(ANOTHER_NAME, friend ? [rid, friend, player.rid] : [rid, player.rid]);
    sendBrotherhood(player);
    later(() => {
      // Reads the members from the group when the time comes, because `part` replaces the array.
      // If the player has left by then, there is no feast.
      if (group.members.includes(player.rid)) hold(group, 0);
    });
  };

  server.on(5393, (player, { state, rid }) => {
    // Deleting is also the check: an invitation can be answered once, and it is gone whatever the
    // result.
    if (!invitationsOf(player).delete(rid)) return;
    const isPlayer = Boolean(personOf(server, rid)?.player);
    const group = brotherhoodOf(server, rid);
    const answer = (): number => {
      if (state !== Accepted.yes) return Accepted.no;
      if (brotherhoodOf(server, player.rid)) return Accepted.hasGroup;
      // A player must still have a group that isn't sworn. A traveller must have none, because
      // `joinTraveller` founds a new one.
      if (isPlayer ? !group || group.isSworn : group) return Accepted.isGone;
      return group && group.members.length >= MOST ? Accepted.isFull : Accepted.yes;
    };
    const result = answer();
    player.send(5393, { state: result });
    if (result !== Accepted.yes) return;
    if (group) join(group, player.rid);
    else joinTraveller(player, rid);
  });

  server.on(5408, (player) => {
    invitationsOf(player).clear();
    player.send(5408, {});
  });

  // "brothers" binds the player and three travellers without a feast.
  developerCommand(server, 'brothers', (player, title = GUESTS_TITLE) => {
    const others = travellersOf(server).slice(0, MOST - 1);
    // Leaves the old group first, so the player isn't in two at once.
    part(server, player.rid);
    found(title, [player.rid, ...others.map(({ rid }) => rid)]).isSworn = true;
    sendBrotherhood(player);
  });

  // ---- the way to the ceremony ----

  server.on(5391, (player, { level }) => {
    const own = brotherhoodOf(server, player.rid);
    // The first entry of the row is the price. A level without a row gives no price and is turned
    // down below.
    const [cost = ''] = server.row('jiebaiconst', FIRST_COST + level)?.args?.split(',') ?? [];
    if (!own || !cost || own.isSworn || called.has(own) || !isLeader(player)) return;
    if (isInCeremony(player)) player.send(5391, { state: PLACE_TAKEN });
    else if (own.members.length < 2) tell(player, '一个人结不了义。');
    else if (!take(player, parseThings(cost))) tell(player, '席面钱不够，先少点两个菜。');
    else {
      // Blocks a second payment for the same group during the two seconds before the feast.
      called.add(own);
      player.send(5391, { state: 0 });
      later(() => {
        called.delete(own);
        // His brothers may have left in the meantime.
        const isThere = brotherhoodsOf(server).includes(own) && own.members.length > 1;
        if (isThere) hold(own, level);
        else {
          // Goes back to the one who paid, even if he is no longer in the group.
          give(player, parseThings(cost));
          tell(player, '人走了，席面退了钱。');
        }
      });
    }
  });
}
