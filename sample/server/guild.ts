/*
 * Answers the requests by which a player finds, applies to, founds, renames and leaves a guild,
 * and those of its hall: notice, salary, log, letters and flag. Handlers on `server.on` serve
 * players with or without a guild and check that themselves; those on `onMember` are handed the
 * guild as `own`. Guild data is changed in place, then the player is sent the new value. What a
 * player has done today, such as applications and salary, is kept in `guildDayOf`.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { countOf, give, take } from './bag';
import { travellersOf } from './crowd';
import type { GameServer } from './GameServer';
import { addLog, guildDayOf, guildOf, guildsOf, Log, leaderOf, mayUse, onMember, Position, rankOf } from './guilds';
import {
  establish,
  FLAGS,
  joinGuild,
  leaveGuild,
  mostMembers,
  nameOf,
  sendRecord,
  sendSummary,
  showApplicants,
  tell,
} from './guildWorld';
import { parseThings, type Thing } from './items';
import type { Player } from './Player';

const ANSWER_AFTER = 2_000;
const PAUSE = 60;
const NAME_TOKEN = 3008549;
/** Rows of table `jtcaozuo`. */
const Deed = { rename: 1, found: 4 } as const;

/** Joining, founding and leaving a guild, and its hall. Whoever applies is taken in after a moment. */
export function guild(server: GameServer): void {
  const priceOf = (deed: number): Thing[] => parseThings(server.row('jtcaozuo', deed)?.cost ?? '');
  const later = (run: () => void): void => {
    setTimeout(run, ANSWER_AFTER).unref();
  };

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
        isApply: guildDayOf(player).applied.has(other.id),
        flagId: other.flag,
        powerId: 0,
      })),
    });
  };

  server.on(2551, (player) => {
    const own = guildOf(server, player.rid);
    if (own) sendRecord(player, own);
    else sendGuilds(player);
  });
  server.on(2555, (player, { key }) => sendGuilds(player, key));

  /** Operation 1 applies, 2 withdraws, 3 applies everywhere. */
  server.on(2553, (player, { armyId, operation }) => {
    if (guildOf(server, player.rid)) return;
    const { applied } = guildDayOf(player);
    const chosen = guildsOf(server).filter(({ id }) => operation === 3 || id === armyId);
    for (const { id } of chosen) {
      if (operation === 2) applied.delete(id);
      else applied.add(id);
    }
    player.send(2553, { armyIds: chosen.map(({ id }) => id), operation });
    const [first] = chosen;
    if (operation === 2 || !first) return;
    // Joining waits two seconds, and the player may withdraw in between, so the set is looked at
    // again. Applying everywhere still leads to one guild only, the first of `chosen`.
    later(() => {
      if (applied.has(first.id)) joinGuild(server, first, player.rid);
    });
  });

  server.on(2554, (player, { armyName }) => {
    const name = armyName.trim();
    if (!name || guildOf(server, player.rid)) return;
    // `take` comes last in the chain: the price is asked only once the name is free, so a refused
    // name costs nothing.
    if (guildsOf(server).some((other) => other.name === name)) tell(player, '这块匾已经有人挂了。');
    else if (!take(player, priceOf(Deed.found))) tell(player, '元宝不够，木匠不赊账。');
    else {
      const members = [{ rid: player.rid, position: Position.leader, activity: 0 }];
      const own = establish(server, { name, level: 1, notice: '', members, donations: 0, experience: 0 });
      own.applicants = travellersOf(server)
        .map(({ rid }) => rid)
        .filter((rid) => !guildOf(server, rid));
      addLog(server, own, Log.founded, player.name);
      sendSummary(player);
      sendRecord(player, own);
      showApplicants(player, own);
    }
  });

  onMember(server, 2559, (player, own) => {
    // A leader can't go while others remain. With two members his request comes back with `isSucc`
    // false; as the last one he may leave.
    const isSucc = leaderOf(own)?.rid !== player.rid || own.members.length === 1;
    if (isSucc) leaveGuild(server, own, player.rid, Log.left);
    player.send(2559, { isSucc });
    if (isSucc) sendSummary(player);
  });

  // ---- the hall ----

  onMember(server, 2556, (player, own, { newName }) => {
    const token = [{ type: AttrId.Tool, id: NAME_TOKEN, num: 1 }];
    // One token in the bag pays for the whole renaming; without it the price in the table is
    // asked.
    const price = countOf(player, AttrId.Tool, NAME_TOKEN) > 0 ? token : priceOf(Deed.rename);
    // Name and rank are checked before `take`, so that nobody pays for a renaming that is then
    // refused.
    if (!newName.trim() || !mayUse(player, own, 1)) return;
    if (!take(player, price)) {
      tell(player, '元宝不够，木匠不赊账。');
      return;
    }
    own.name = newName;
    addLog(server, own, Log.renamed, player.name, newName);
    player.send(2556, { newName });
  });

  onMember(server, 2557, (player, own, { newNotice }) => {
    if (!mayUse(player, own, 2)) return;
    own.notice = newNotice;
    player.send(2557, { newNotice });
  });

  onMember(server, 2558, (player, own) => {
    const day = guildDayOf(player);
    if (day.hasSalary) return;
    // Set before the pay is handed over; a second request on the same day ends at the check above.
    day.hasSalary = true;
    give(player, parseThings(rankOf(player, own).fenglu ?? ''));
    player.send(2558, { receivedSalary: true });
  });

  onMember(server, 2563, (player, own) => player.send(2563, { logs: own.logs }));

  onMember(server, 2565, (player, own) => {
    if (!mayUse(player, own, 5)) return;
    const day = guildDayOf(player);
    own.mailEnd = server.seconds() + PAUSE;
    day.mails++;
    player.send(2565, { cd: own.mailEnd, todayMailCnt: day.mails });
    tell(player, '信都寄出去了，驿使说腿要加钱。');
  });

  onMember(server, 2587, (player, own) => {
    // Steps through the flags in a circle from 1 to `FLAGS`: the remainder turns the last one into
    // 0, and 1 is added again.
    own.flag = 1 + (own.flag % FLAGS);
    player.send(2587, { newFlagId: own.flag });
  });
}
