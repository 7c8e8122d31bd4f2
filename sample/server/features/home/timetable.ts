import { SysId } from '../../../../src/defs/SysId';
import type { Fields, GC_1017 } from '../../../../src/proto';
import { midnight, secondsOf } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { guildOf } from '../../state/people/guilds';
import { isInvited } from '../contests/quiz/palaceExam';

const TABLE = 'yugao';
/** The row of the quiz's final, which calls only who has qualified for it. */
const FINAL = 8;
/** From so many seconds before its beginning on the main screen tells of an event. */
const AHEAD = 1800;
const LOOK_EVERY = 5000;

/** The event that runs now, which calls the players, or the one that comes soon; id 0 without any. */
export function announcement(player: Player): Fields<GC_1017> {
  const { server } = player;
  const dayBegan = midnight(server);
  const now = server.seconds() - dayBegan;
  const events = server.idsOf(TABLE).map((id) => {
    const { openId, time = '' } = server.row(TABLE, id) ?? {};
    const [begin = 0, end = 0] = time.split('_').map(secondsOf);
    return { id, system: Number(openId), begin, end };
  });
  const [next] = events
    .filter(({ begin, end }) => begin - AHEAD < now && now < end)
    .filter(({ system }) => system !== SysId.WENDINGJH || guildOf(server, player.rid))
    .filter(({ id }) => id !== FINAL || isInvited(player))
    .sort((a, b) => a.begin - b.begin);
  if (!next) return { id: 0 };
  const { id, begin } = next;
  return now >= begin ? { id, status: 1 } : { id, status: 0, nextBeginTime: dayBegan + begin };
}

/** The main screen tells of the day's events, each at its hour. */
export function timetable(server: GameServer): void {
  const told = perPlayer(() => ({ text: '' }));
  const tell = (player: Player, isNew = false) => {
    const news = announcement(player);
    const text = JSON.stringify(news);
    if (text === told(player).text && !isNew) return;
    told(player).text = text;
    player.send(1017, news);
  };
  server.afterLogin((player) => tell(player, true));
  setInterval(() => {
    for (const player of server.online) tell(player);
  }, LOOK_EVERY).unref();
}
