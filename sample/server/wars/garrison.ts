import type { GameServer } from '../GameServer';

export const SECT_CITY = '2';
/** On the map of the powers only. */
export const GREAT_SECT = '3';
/** Rows of table `battleout`. */
export const GUARDS = [495_011, 495_012, 495_013, 495_014];

export const isSectCity = (server: GameServer, city: number): boolean => server.row('lingdi', city)?.type === SECT_CITY;

/** So many of its people stand beside the guards of a city; a sect sends one more. */
export const townsmenOf = (server: GameServer, city: number): number => (isSectCity(server, city) ? 4 : 3);

/** Who guards a city, as its card tells before a war. */
export const garrisonOf = (server: GameServer, city: number): { npcNum: number; npcLv: number } => ({
  npcNum: GUARDS.length + townsmenOf(server, city),
  npcLv: Math.max(...GUARDS.map((lineUp) => server.number('battleout', lineUp, 'dj'))),
});
