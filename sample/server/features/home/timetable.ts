/*
 * Sends message 1017 at login and, on a shared interval, to online players whose serialized
 * announcement differs from the last one sent to them.
 */
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { announcement } from '../../kits/timetable';

const LOOK_EVERY = 5000;

/** The main screen tells of the day's events, each at its hour. */
export function timetable(server: GameServer): void {
  const told = perPlayer(() => ({ text: '' }));
  const tell = (player: Player, isNew = false) => {
    const news = announcement(player);
    const text = JSON.stringify(news);
    // A login passes isNew, so it gets the news even when the text is unchanged.
    if (text === told(player).text && !isNew) return;
    told(player).text = text;
    player.send(1017, news);
  };
  server.afterLogin((player) => tell(player, true));
  setInterval(() => {
    for (const player of server.online) tell(player);
  }, LOOK_EVERY).unref();
}
