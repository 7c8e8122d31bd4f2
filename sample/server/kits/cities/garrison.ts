import type { GameServer } from '../../core/GameServer';

/** The tables of the usual map and of the powers' one. */
type CityTable = 'lingdi' | 's2lingdi';
const SECT_CITY = '2';
/** On the map of the powers only. */
const GREAT_SECT = '3';
/** Rows of table `battleout`. */
export const GUARDS = [495_011, 495_012, 495_013, 495_014];

export function isSectCity(server: GameServer, table: CityTable, city: number): boolean {
  const type = server.row(table, city)?.type;
  return type === SECT_CITY || (table === 's2lingdi' && type === GREAT_SECT);
}

/** So many of its people stand beside the guards of a city; a sect sends one more. */
export const townsmenOf = (server: GameServer, table: CityTable, city: number): number =>
  isSectCity(server, table, city) ? 4 : 3;

/** Who guards a city, as its card tells before a war. */
export const garrisonOf = (server: GameServer, table: CityTable, city: number): { npcNum: number; npcLv: number } => ({
  npcNum: GUARDS.length + townsmenOf(server, table, city),
  npcLv: Math.max(...GUARDS.map((lineUp) => server.number('battleout', lineUp, 'dj'))),
});
