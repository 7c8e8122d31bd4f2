/*
 * Fills the offices of a power and runs the vote by which a strong member can replace its leader.
 * The leader appoints and dismisses through 5802, while 5803 opens a ballot, 5805 collects the
 * players' votes and a timer settles the result. Each power has one Vote with at most one open
 * ballot and the end of the leader's peace. Since offices decide who may hand out the stores,
 * appointments and settled votes also renew the reminders of bestowal.
 */
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { ForcePost } from '../../../../../src/proto/gen/types';
import { DAY } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { keptWith, type Player, tell } from '../../../core/Player';
import { citiesOfPower, Land } from '../../../kits/cities/lands';
import { tellPower } from '../../../kits/cities/news';
import {
  leaderOfPower,
  membersOf,
  officeOf,
  officersOf,
  officesOf,
  type Power,
  playersOf,
  powerOf,
} from '../../../kits/cities/powers';
import { personOf, relieve } from '../../../state/people/people';
import { remindOfStores } from './bestowal';

/**
 * Places count from 1 along officesOf, and officersOf maps a place to a rid. Post ids are a
 * different number and have to be turned into places first.
 */
const LEADER = 1;
/** Only the strongest can call for a vote. */
const CALLERS = 10;
const VOTE = 5 * 60;
/** Who has just come out of a vote is left in peace for a day. */
const PEACE = DAY;
/**
 * none only tells a player that he has not voted yet; sent in as a vote it is refused.
 */
const Voice = { none: 0, agree: 1, disagree: 2 } as const;

interface Ballot {
  readonly chief: string;
  readonly challenger: string;
  readonly begun: number;
  /**
   * Keyed by rid and filled by players only; the votes of the people of the road are worked out
   * anew in count.
   */
  readonly votes: Map<string, number>;
}

interface Vote {
  ballot: Ballot | undefined;
  /** Until when the leader is left in peace. */
  peace: number;
}

/** The offices of a power, and the vote on its leader. */
export function offices(server: GameServer): void {
  const voteOf = keptWith(
    (power: Power) => power,
    (): Vote => ({ ballot: undefined, peace: 0 }),
  );

  // An office is open while the power holds at least as many sect cities as its condition asks, so
  // losing one can close it again.
  const openOf = (power: Power) => {
    const sects = citiesOfPower(server, power, Land.sect).length;
    return officesOf(server, power).filter((id) => Number(server.row('s2_position', id)?.condition) <= sects);
  };

  const postOf = (postId: number, rid = ''): ForcePost => {
    const { name = '', head = 0, frame: headBox = 0, quality = 0, level: lv = 0 } = personOf(server, rid) ?? {};
    // An empty or unknown rid leaves the name empty, and roleId with it, so the post goes out as
    // vacant.
    return { roleId: name && rid, postId, name, head, headBox, quality, lv };
  };

  const mayCall = (player: Player, power: Power) =>
    membersOf(server, power)
      .sort((a, b) => Number(b.power) - Number(a.power))
      .slice(0, CALLERS)
      .some(({ rid }) => rid === player.rid);

  const show = (player: Player, power: Power) => {
    const all = officesOf(server, power);
    const officers = officersOf(server, power);
    const { ballot, peace } = voteOf(power);
    player.send(5801, {
      forcePost: openOf(power).map((id) => postOf(id, officers.get(all.indexOf(id) + 1))),
      impeachId: ballot ? [ballot.challenger] : [],
      canImpeach: mayCall(player, power) ? 1 : 0,
      isImpeach: ballot ? 1 : 0,
      protectTime: peace,
    });
  };

  const showAll = (power: Power) => {
    for (const player of playersOf(server, power)) if (player.connection) show(player, power);
  };

  /** People of the road vote one after another, and rather for the stronger of the two. */
  const count = ({ chief, challenger, begun, votes }: Ballot, power: Power) => {
    // The part of the voting time gone by: after 150 of 300 seconds it is 0.5, so of 10 road
    // members the first 5 have voted.
    const passed = (server.seconds() - begun) / VOTE;
    const strength = (rid: string) => Number(personOf(server, rid)?.power ?? 0);
    const share = strength(challenger) / Math.max(1, strength(challenger) + strength(chief));
    // Nothing here is random or stored, so a new count repeats the same votes while members and
    // strengths stay the same. For rid 7 and begun 1000 the sum is 1427 and the remainder 27; a
    // challenger of strength 3000 against 1000 has a share of 0.75, and 27 < 75 means agree.
    const ofRoad = membersOf(server, power)
      .filter(({ player, rid }) => !player && rid !== chief && rid !== challenger)
      .filter((_, index, all) => (index + 1) / all.length <= passed)
      .map(({ rid }) => ((Number(rid) * 61 + begun) % 100 < share * 100 ? Voice.agree : Voice.disagree));
    const all = [...votes.values(), ...ofRoad];
    const agreeNum = all.filter((vote) => vote === Voice.agree).length;
    return { agreeNum, disagreeNum: all.length - agreeNum };
  };

  /** With more votes for him the challenger leads from then on. */
  const settle = (power: Power, ballot: Ballot) => {
    // Peace begins whoever wins. The ballot is closed first, which does not disturb count, as it
    // works on the ballot passed in.
    Object.assign(voteOf(power), { ballot: undefined, peace: server.seconds() + PEACE });
    const { agreeNum, disagreeNum } = count(ballot, power);
    const officers = officersOf(server, power);
    // A tie keeps the leader, and the challenger also fails if the first place is no longer held
    // by the chief he challenged.
    const hasWon = agreeNum > disagreeNum && officers.get(LEADER) === ballot.chief;
    if (hasWon) {
      // The challenger gives up his former office, so that he does not hold two.
      for (const [place, rid] of officers) if (rid === ballot.challenger) officers.delete(place);
      officers.set(LEADER, ballot.challenger);
    }
    playersOf(server, power).forEach(remindOfStores);
    const leader = personOf(server, leaderOfPower(server, power))?.name ?? '';
    const votes = `${agreeNum}比${disagreeNum}`;
    const news = hasWon ? `${votes}，换人。往后${leader}当家。` : `${votes}，不换。还是${leader}当家。`;
    tellPower(server, power, ballot.chief, news);
  };

  const onPower = (command: 5801 | 5803 | 5804, run: (player: Player, power: Power) => void) =>
    server.on(command, (player) => {
      const power = powerOf(player);
      if (power) run(player, power);
    });

  onPower(5801, show);

  server.on(5802, (player, { roleId, post }) => {
    const power = powerOf(player);
    if (!power || leaderOfPower(server, power) !== player.rid) return;
    // indexOf gives -1 for an unknown post, so place 0 is refused below together with the leader's
    // own place 1.
    const place = officesOf(server, power).indexOf(post) + 1;
    if (place <= LEADER || !openOf(power).includes(post)) return;
    const officers = officersOf(server, power);
    const title = server.row('s2_position', post)?.name;
    const before = officers.get(place) ?? '';
    if (roleId) {
      const member = membersOf(server, power).find(({ rid }) => rid === roleId);
      if (!member || roleId === player.rid) {
        tell(player, '当家的这把椅子还热着，别的先让给人。');
        return;
      }
      // A member holds one office at a time, so he leaves any other before taking this one.
      for (const [held, rid] of officers) if (rid === roleId) officers.delete(held);
      officers.set(place, roleId);
      if (member.player) tell(member.player, `${escapeHtml(player.name)}请你来当${title}。`);
    } else officers.delete(place);
    if (before !== roleId) relieve(server, before, power.name, title);
    player.send(5802, { roleId, post });
    showAll(power);
    playersOf(server, power).forEach(remindOfStores);
  });

  onPower(5803, (player, power) => {
    const vote = voteOf(power);
    const isProtected = vote.peace > server.seconds();
    const chief = leaderOfPower(server, power);
    const may = !isProtected && !vote.ballot && chief !== player.rid && mayCall(player, power);
    if (may) {
      const ballot = { chief, challenger: player.rid, begun: server.seconds(), votes: new Map() };
      vote.ballot = ballot;
      for (const member of playersOf(server, power)) {
        if (member === player) continue;
        tell(member, `${escapeHtml(player.name)}想当这个家。去官职里投一票。`);
      }
      // By now the voting time is over, so count includes all the road votes. showVote has to come
      // before settle, which clears the ballot it reads, and showAll after it, so that the outcome
      // is on the screens.
      server.at(ballot.begun + VOTE, () => {
        // Who looks on sees the last votes, too.
        for (const member of playersOf(server, power)) if (member.connection) showVote(member, power);
        settle(power, ballot);
        showAll(power);
      });
    }
    if (!may) tell(player, '这会儿换不得人，先吃饭。');
    player.send(5803, { result: may ? 1 : 0 });
    showAll(power);
  });

  const showVote = (player: Player, power: Power) => {
    const { ballot } = voteOf(power);
    if (!ballot) return;
    const [first = 0] = officesOf(server, power);
    player.send(5804, {
      foece: power.id,
      endTime: ballot.begun + VOTE,
      chief: postOf(first, ballot.chief),
      challenger: postOf(officeOf(server, power, ballot.challenger), ballot.challenger),
      ...count(ballot, power),
      vote: ballot.votes.get(player.rid) ?? Voice.none,
    });
  };
  onPower(5804, showVote);

  server.on(5805, (player, { vote }) => {
    const power = powerOf(player);
    const ballot = power && voteOf(power).ballot;
    const isVote = vote === Voice.agree || vote === Voice.disagree;
    // The first vote stands: a second one from the same player is dropped without an answer.
    if (!ballot || !isVote || ballot.votes.has(player.rid)) return;
    ballot.votes.set(player.rid, vote);
    player.send(5805, { vote });
  });
}
