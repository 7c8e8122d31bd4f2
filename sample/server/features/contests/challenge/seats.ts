import { ChallengeState } from '../../../../../src/proto';
import type { ChallengeRecord } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { addNews, fight, News, ownSide, type Side } from '../../../kits/battle/fight';
import { Replays } from '../../../kits/battle/replays';
import { sideOf } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { post, WEEK } from '../../../state/people/mail';
import { personOf, personOfPlayer } from '../../../state/people/people';
import { awardTitle } from '../../../state/role';
import { worldLevel } from '../../../state/worldLevel';
import { ringRank } from './ring/holders';

const SEAT_FIGHT = 100;
const PAUSE = 300;
const RECORDS = 20;
/** To somebody whose seat is taken: he may be in a fight, or away. */
const LETTER = 201;
const FIRST_LOST = 3;
/** Row of table `const`: so many who failed make the game's own defenders one level stronger. */
const LOSSES_A_LEVEL = 51;

const sum = (numbers: readonly number[]) => numbers.reduce((total, one) => total + one, 0);

interface Seat {
  /** The role id of the player who holds it; empty while the game's own defender sits there. */
  holder: string;
  lost: number;
  records: ChallengeRecord[];
}

/** The oldest challenge goes; the victory of who sits there stays, because it tells how strong he is. */
function forgetOne({ records }: Seat): void {
  const isVictory = records.findIndex(({ isWin }) => isWin) === RECORDS;
  records.splice(isVictory ? RECORDS - 1 : RECORDS, 1);
}

/** The seats of honour, which all players fight for. */
export function seats(server: GameServer): void {
  const all = new Map<number, Seat>();
  const replays = new Replays(server, 'seat');
  /** When a player may challenge again. */
  const restOf = perPlayer(() => ({ until: 0 }));

  server.atReset(() => {
    all.clear();
  });

  const seatOf = (id: number): Seat => {
    const seat = all.get(id) ?? { holder: '', lost: FIRST_LOST, records: [] };
    all.set(id, seat);
    return seat;
  };

  const stateOf = (player: Player, id: number): ChallengeState => {
    if (seatOf(id).holder === player.rid) return ChallengeState.SELF;
    if (ringRank(player) > Number(server.row('supreme_seat', id)?.ranking)) return ChallengeState.LOW_RANK;
    return restOf(player).until > server.seconds() ? ChallengeState.CD : ChallengeState.NORMAL;
  };

  /** The game's own defenders, whose power grows with their levels; the world's is the highest. */
  const defenders = (lineUp: string, own: Side, lost: number): Side => {
    const { zdz = '', tjzl } = server.row('battleout', lineUp) ?? {};
    const units = zdz.split(',').filter((unit) => Number(unit) > 0);
    const levels = units.map((unit) => server.number('battleinside', unit, 'lvl'));
    const more = Math.floor(lost / Number(server.setting(LOSSES_A_LEVEL)));
    const world = worldLevel(server);
    const grown = (level: number) => Math.min(level + more, world);
    const power = Math.round((Number(tjzl) * sum(levels.map(grown))) / sum(levels));
    const side = enemiesWith(server, Number(lineUp), own, power);
    return { ...side, info: { ...side.info, lv: grown(side.info.lv) } };
  };

  const sendSeats = (player: Player) => {
    const seatInfo = server.idsOf('supreme_seat').map((seatId) => {
      const holder = personOf(server, seatOf(seatId).holder);
      return { seatId, name: holder?.name ?? '', avatar: holder?.model ?? 0 };
    });
    player.send(3781, { seatInfo });
  };

  server.on(3781, sendSeats);

  /** The victory of who sits there tells how strong he is, and he goes on growing. */
  const recordsOf = ({ records, holder }: Seat): ChallengeRecord[] => {
    const victory = records.find(({ isWin }) => isWin);
    const power = personOf(server, holder)?.power;
    return records.map((one) => (one === victory && power ? { ...one, zhanli: power } : one));
  };

  const sendDetail = (player: Player, seatId: number) => {
    const seat = seatOf(seatId);
    const { lost, holder } = seat;
    player.send(3782, {
      seatId,
      lostCnt: lost,
      record: recordsOf(seat),
      seatState: stateOf(player, seatId),
      time: String(restOf(player).until),
      playerId: holder || '0',
      worldLv: worldLevel(server),
    });
  };
  server.on(3782, (player, { seatId }) => sendDetail(player, seatId));

  /** Each seat has a title, and only who sits there has it. */
  const awardTitles = (player: Player): void => {
    for (const id of server.idsOf('supreme_seat')) {
      awardTitle(player, Number(server.row('supreme_seat', id)?.title), seatOf(id).holder === player.rid);
    }
  };
  server.afterLogin(awardTitles);

  /** Somebody sits on one seat only; what he has lost to the next one starts anew. */
  const take = (player: Player, won: Seat): void => {
    for (const seat of all.values()) if (seat.holder === player.rid) Object.assign(seat, { holder: '', lost: 0 });
    const before = personOf(server, won.holder)?.player;
    if (before) {
      tell(before, '你的座位换人了，茶还是热的。');
      post(before, LETTER, [player.name], [], WEEK);
    }
    Object.assign(won, { holder: player.rid, lost: 0 });
    for (const one of [player, before]) if (one) awardTitles(one);
  };

  server.on(3783, (player, { seatId, lostCnt, playerId }) => {
    const seat = seatOf(seatId);
    const row = server.row('supreme_seat', seatId);
    const state = stateOf(player, seatId);
    // Somebody may have taken his place in the ring meanwhile.
    if (row && state === ChallengeState.LOW_RANK) sendDetail(player, seatId);
    if (!row || state !== ChallengeState.NORMAL) return;
    if (seat.lost !== lostCnt || (seat.holder || '0') !== playerId) {
      tell(player, '座上刚刚有了变化，再看一眼。');
      sendSeats(player);
      sendDetail(player, seatId);
      return;
    }
    const own = ownSide(player);
    const holder = personOf(server, seat.holder);
    const enemies = holder ? sideOf(server, holder, own) : defenders(row.npc ?? '', own, seat.lost);
    const { record, won } = fight(player, own, enemies, {
      warType: SEAT_FIGHT,
      stage: 0,
      map: FIELDS.hall,
      rewards: [],
    });
    const replayPath = replays.keep(record, holder?.rid);
    const { name, head, frame, quality, power } = personOfPlayer(player);
    const looks = { avatar: head, headBox: frame, name, quality, zhanli: power };
    seat.records.unshift({ ...looks, ts: server.seconds(), isWin: won, replayPath });
    if (seat.records.length > RECORDS) forgetOne(seat);
    restOf(player).until = server.seconds() + PAUSE;
    const hasSeat = [...all.values()].some((other) => other.holder === player.rid);
    addNews(record, News.text, hasSeat ? '这把椅子归你了，原来那把让了出来' : '座上换了人：这把椅子归你了');
    if (won) take(player, seat);
    else seat.lost++;
    player.send(1801, record);
    for (const other of server.online) sendSeats(other);
  });

  server.on(3784, (player, { replayPath }) => replays.show(player, replayPath));
}
