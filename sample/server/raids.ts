/*
 * Works out raids from the clock and one shared begin time, with no timer for each phase. Login,
 * the minute timer and the developer command ask the same state function, which starts the next
 * round when one is due.
 */
import type { GC_1115 } from '../../src/proto/gen/types';
import { developerCommand } from './developer';
import type { GameServer } from './GameServer';

const MINUTE = 60;
/** Raiders are told of, come, and leave again. */
const AHEAD = 20 * MINUTE;
const STAYS = 25 * MINUTE;
const ROUND = 90 * MINUTE;
const CITIES = 3;
const LAST_CITY = 30;
const GONE: GC_1115 = { beginTs: 0, cityIds: [], yugaoCityIds: [], del: true };

const states = new WeakMap<GameServer, () => GC_1115 | undefined>();

/** The raid that is on or that is told of. */
export const raidOf = (server: GameServer): GC_1115 | undefined => states.get(server)?.();

/** Raiders come to some cities now and then. */
export function raids(server: GameServer): void {
  let begin = 0;

  const state = (): GC_1115 | undefined => {
    const now = server.seconds();
    // A new begin is set seventy minutes after the last one, twenty minutes ahead, so raids start
    // about ninety minutes apart.
    if (now > begin + ROUND - AHEAD) begin = now + AHEAD;
    if (now > begin + STAYS) return undefined;
    const first = Math.floor(begin / ROUND) * 7;
    // Steps of 11 keep the three cities distinct within 30: first = 7 gives 8, 19 and 30.
    const cities = Array.from({ length: CITIES }, (_, i) => ((first + i * 11) % LAST_CITY) + 1);
    const areThere = now >= begin;
    return { beginTs: begin, cityIds: areThere ? cities : [], yugaoCityIds: areThere ? [] : cities, del: false };
  };

  states.set(server, state);

  let told = '';
  const tell = () => {
    const raid = state();
    // The count of cities changes on arrival, so announcement, arrival and departure are each sent
    // once.
    const news = raid ? `${raid.beginTs} ${raid.cityIds.length}` : '';
    if (news === told) return;
    told = news;
    for (const player of server.online) player.send(1115, raid ?? GONE);
  };
  setInterval(tell, MINUTE * 1000).unref();

  server.atReset(() => {
    begin = server.seconds() + AHEAD / 2;
  });

  server.afterLogin((player) => {
    const raid = state();
    if (raid) player.send(1115, raid);
  });

  // "raid": they are there now.
  developerCommand(server, 'raid', () => {
    begin = server.seconds();
    tell();
  });
}
