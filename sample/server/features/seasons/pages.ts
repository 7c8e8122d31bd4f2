import type { GameServer } from '../../core/GameServer';
import { milestones, missionSeries } from './goals';
import { seasonCards, seasonPass } from './pass';
import { seasonRanks } from './ranks';
import { seasonShop } from './shop';
import { seasonWars } from './wars';

/** What both seasons offer: shop, pass, cards, tasks, rankings, and what their wars bring. */
export function seasonPages(server: GameServer): void {
  for (const part of [seasonShop, seasonPass, seasonCards, milestones, missionSeries, seasonRanks, seasonWars])
    part(server);
}
