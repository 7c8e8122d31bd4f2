import { Added } from '../../core/Added';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import type { PushFields } from '../../core/wire';
import { seasonOf } from '../../state/season';
import { citiesOfPower } from './lands';
import { powerOf, powersOf } from './powers';

const SEASON = 2;

type MapPart = (player: Player) => PushFields<4801>;

const parts = new Added<MapPart>();

/** Adds fields to the message that brings the season's map. */
export function onSeasonMap(server: GameServer, part: MapPart): void {
  parts.add(server, part);
}

export function partsOfSeasonMap(player: Player): PushFields<4801> {
  return Object.assign({}, ...parts.of(player.server).map((part) => part(player)));
}

/** Who is here and plays on the season's map. */
export const onMapNow = (server: GameServer): Player[] => server.online.filter((player) => seasonOf(player) === SEASON);

/** Whether the player's power holds a city. */
export const holdsCity = (player: Player, cityId: number): boolean =>
  citiesOfPower(player.server, powerOf(player)).includes(cityId);

/** The power that holds a city; 0 for none. */
export const holderOf = (server: GameServer, cityId: number): number =>
  powersOf(server).find((power) => citiesOfPower(server, power).includes(cityId))?.id ?? 0;
