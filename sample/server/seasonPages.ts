import type { GameServer } from './GameServer';
import { milestones, missionSeries } from './seasonGoals';
import { seasonCards, seasonPass } from './seasonPass';
import { seasonRanks } from './seasonRanks';
import { seasonShop } from './seasonShop';
import { seasonWars } from './seasonWars';

/** What both seasons offer: shop, pass, cards, tasks, rankings, and what their wars bring. */
export function seasonPages(server: GameServer): void {
  for (const part of [seasonShop, seasonPass, seasonCards, milestones, missionSeries, seasonRanks, seasonWars])
    part(server);
}
