import { SysId } from '../../../src/defs/SysId';
import type { Fields, GC_1017 } from '../../../src/proto';
import { Added } from '../core/Added';
import { midnight, secondsOf } from '../core/days';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { guildOf } from '../state/people/guilds';

const TABLE = 'yugao';
/** From so many seconds before its beginning on the main screen tells of an event. */
const AHEAD = 1800;

type IsCalled = (player: Player) => boolean;
const callings = new Added<readonly [row: number, isCalled: IsCalled]>();

/** An event of the timetable calls only some players. */
export function callsOnly(server: GameServer, row: number, isCalled: IsCalled): void {
  callings.add(server, [row, isCalled]);
}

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
    .filter(({ id }) => callings.of(server).every(([row, isCalled]) => row !== id || isCalled(player)))
    .sort((a, b) => a.begin - b.begin);
  if (!next) return { id: 0 };
  const { id, begin } = next;
  return now >= begin ? { id, status: 1 } : { id, status: 0, nextBeginTime: dayBegan + begin };
}
