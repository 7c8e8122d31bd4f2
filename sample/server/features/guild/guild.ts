/*
 * Handles what a player can do with guilds as a whole: see the list, apply, found, leave, and, as
 * a member, rename, change notice or flag, draw pay and write to everybody. A request runs its
 * checks first, then changes the shared guild object, and then tells the asker or the members who
 * are here. Joining goes through an invitation if there is one and otherwise through the list of
 * applicants in guildWorld. Limits by day sit in the player's day record, while the pause between
 * letters belongs to the guild.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { isWritten } from '../../core/words';
import { countOf, give, take } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import {
  addLog,
  type Guild,
  guildDayOf,
  guildOf,
  guildsOf,
  Log,
  leaderOf,
  MEMBER_ROW,
  mayUse,
  membersHere,
  onMember,
  Position,
  Right,
  rankOf,
  sendSummary,
} from '../../state/people/guilds';
import { post } from '../../state/people/mail';
import { nameOf, reach } from '../../state/people/people';
import {
  apply,
  establish,
  FLAGS,
  joinGuild,
  leaveGuild,
  letInLater,
  mostMembers,
  sendRecord,
  showOnMap,
  withdraw,
} from './guildWorld';
import { useInvitation } from './invitations';

const LONGEST_NAME = 12;
/**
 * Seconds between two letters of one guild, whoever writes them.
 */
const PAUSE = 60;
const LETTER = 21;
/** Row of table `const`. */
const MAILS_A_DAY = 249;
const NAME_TOKEN = 3008549;
/** Rows of table `jtcaozuo`. */
const Deed = { rename: 1, found: 4 } as const;

/** Joining, founding and leaving a guild, and its hall. Whoever applies is taken in after a moment. */
export function guild(server: GameServer): void {
  const priceOf = (deed: number): Thing[] => parseThings(server.row('jtcaozuo', deed)?.cost ?? '');
  const isNameTaken = (name: string): boolean => guildsOf(server).some((other) => other.name === name);

  const sendGuilds = (player: Player, key = ''): void => {
    const found = guildsOf(server).filter(({ name }) => name.includes(key.trim()));
    player.send(2551, {
      armys: found.map((other) => ({
        armyId: other.id,
        armyName: other.name,
        armyLv: other.level,
        curCnt: other.members.length,
        maxCnt: mostMembers(server, other),
        leaderName: nameOf(server, leaderOf(other)?.rid ?? ''),
        isApply: other.applicants.includes(player.rid),
        flagId: other.flag,
        powerId: 0,
      })),
    });
  };

  // One request has two answers: a member gets the record of his own guild, anybody else the list
  // to choose from.
  server.on(2551, (player) => {
    const own = guildOf(server, player.rid);
    if (own) sendRecord(player, own);
    else sendGuilds(player);
  });
  server.on(2555, (player, { key }) => sendGuilds(player, key));

  /** Who has been invited needs nobody's approval, and who has been taken in at once asks no further. */
  const knock = (player: Player, other: Guild): void => {
    // Operation 3 knocks at one guild after another, so once one of them has taken the player in,
    // the rest must be skipped.
    if (guildOf(server, player.rid)) return;
    // The invitation is used up even if joinGuild turns him away because the guild is full; he
    // then becomes an ordinary applicant below.
    if (useInvitation(player, other)) joinGuild(server, other, player.rid);
    if (!guildOf(server, player.rid)) apply(server, other, player.rid);
  };

  // Applicants are held back while somebody who may answer is connected. When a member logs out,
  // each gets a new chance to be let in. Joining replaces the applicants array instead of cutting
  // it, so this loop is not disturbed.
  server.afterLogout(({ rid }) => {
    const own = guildOf(server, rid);
    if (own) for (const applicant of own.applicants) letInLater(server, own, applicant);
  });

  /** Operation 1 applies, 2 withdraws, 3 applies everywhere. */
  server.on(2553, (player, { armyId, operation }) => {
    if (guildOf(server, player.rid)) {
      tell(player, '一个人只端一家的碗，先退了帮再说。');
      return;
    }
    // Operation 3 ignores armyId and takes all guilds; the others find one guild or none.
    const chosen = guildsOf(server).filter(({ id }) => operation === 3 || id === armyId);
    if (chosen.length === 0) {
      tell(player, '那家的牌子已经摘了。');
      return;
    }
    player.send(2553, { armyIds: chosen.map(({ id }) => id), operation });
    for (const other of chosen) {
      if (operation === 2) withdraw(server, other, player.rid);
      else knock(player, other);
    }
    if (operation !== 2 && !guildOf(server, player.rid)) tell(player, '帖子递进去了，等里头点头。');
  });

  server.on(2554, (player, { armyName }) => {
    const name = armyName.trim();
    if (!isWritten(player, name, LONGEST_NAME) || guildOf(server, player.rid)) return;
    // The price is taken last, so a name that is refused costs nothing.
    if (guildsOf(server).some((other) => other.name === name)) tell(player, '这块匾已经有人挂了。');
    else if (!take(player, priceOf(Deed.found))) tell(player, '元宝不够，木匠不赊账。');
    else {
      const members = [{ rid: player.rid, position: Position.leader, activity: 0 }];
      const own = establish(server, { name, level: 1, notice: '', members, donations: 0, experience: 0 });
      addLog(server, own, Log.founded, player.name);
      sendSummary(player);
      sendRecord(player, own);
    }
  });

  onMember(server, 2559, (player, own) => {
    // A leader may go only when he is the last member; leaveGuild then dissolves the empty guild
    // and frees its cities.
    const isSucc = leaderOf(own)?.rid !== player.rid || own.members.length === 1;
    if (isSucc) leaveGuild(server, own, player.rid, Log.left);
    else tell(player, '帮主先把位子交出去，才走得了。');
    player.send(2559, { isSucc });
    if (isSucc) sendSummary(player);
  });

  // ---- the hall ----

  onMember(server, 2556, (player, own, { newName }) => {
    const name = newName.trim();
    const token = [{ type: AttrId.Tool, id: NAME_TOKEN, num: 1 }];
    // One token is used before anything else: who holds two pays with one of them, and the cost
    // from the table applies only to who has none.
    const price = countOf(player, AttrId.Tool, NAME_TOKEN) > 0 ? token : priceOf(Deed.rename);
    if (!isWritten(player, name, LONGEST_NAME) || !mayUse(player, own, Right.rename)) return;
    // This must come before isNameTaken, which also finds the guild itself and would call its own
    // name taken.
    if (name === own.name) tell(player, '匾上本来就是这几个字。');
    else if (isNameTaken(name)) tell(player, '这块匾已经有人挂了。');
    else if (!take(player, price)) tell(player, '元宝不够，木匠不赊账。');
    else {
      own.name = name;
      addLog(server, own, Log.renamed, player.name, name);
      player.send(2556, { newName: name });
      for (const member of membersHere(server, own)) sendSummary(member);
      showOnMap(server, own);
    }
  });

  onMember(server, 2557, (player, own, { newNotice }) => {
    // An empty notice skips the check of the text, so an officer can clear it.
    if (!mayUse(player, own, Right.notice) || (newNotice && !isWritten(player, newNotice))) return;
    own.notice = newNotice;
    for (const member of membersHere(server, own)) member.send(2557, { newNotice });
  });

  /** A leader's pay goes to one a day, however often the post changes hands. */
  const leaderPaid = new WeakMap<Guild, number>();
  // Asking for the leader's pay also marks it as paid for today, so call this only when the pay is
  // handed out. If a leader draws his pay and passes the post on, the new leader gets a member's
  // pay that day.
  const salaryOf = (player: Player, own: Guild): string => {
    const pay = rankOf(player, own).fenglu ?? '';
    if (leaderOf(own)?.rid !== player.rid) return pay;
    if (leaderPaid.get(own) === today(server)) {
      tell(player, '帮主那份今天发过了，先领帮众的。');
      return server.row('guanzhi', MEMBER_ROW)?.fenglu ?? '';
    }
    leaderPaid.set(own, today(server));
    return pay;
  };

  onMember(server, 2558, (player, own) => {
    const day = guildDayOf(player);
    if (day.hasSalary) return;
    // Marked before the pay is worked out, so a second request on the same day ends above.
    day.hasSalary = true;
    give(player, parseThings(salaryOf(player, own)));
    player.send(2558, { receivedSalary: true });
  });

  onMember(server, 2563, (player, own) => player.send(2563, { logs: own.logs }));

  /** A letter to every member. */
  onMember(server, 2565, (player, own, { context }) => {
    const day = guildDayOf(player);
    if (!isWritten(player, context) || !mayUse(player, own, Right.mail)) return;
    // Another officer may have written meanwhile.
    if (own.mailEnd > server.seconds()) {
      tell(player, '驿使刚出门，等他回来再寄。');
      return;
    }
    if (day.mails >= Number(server.setting(MAILS_A_DAY))) {
      tell(player, '今天的信够多了，驿使要歇脚。');
      return;
    }
    own.mailEnd = server.seconds() + PAUSE;
    day.mails++;
    for (const { rid } of own.members) {
      // Only players are given a letter; there is no handler for travellers.
      reach(server, rid, { player: (member) => post(member, LETTER, [player.name, context]) });
    }
    // cd is the second at which the pause ends, not the time that is left.
    player.send(2565, { cd: own.mailEnd, todayMailCnt: day.mails });
    tell(player, '信都寄出去了，驿使说腿要加钱。');
  });

  onMember(server, 2587, (player, own) => {
    if (!mayUse(player, own, Right.rename)) {
      tell(player, '换旗要帮主点头。');
      return;
    }
    // Flags run from 1 to FLAGS and then start again: 5 becomes 6, and 6 becomes 1.
    own.flag = 1 + (own.flag % FLAGS);
    for (const member of membersHere(server, own)) member.send(2587, { newFlagId: own.flag });
  });
}
