import { readTables } from '../assets/tables';
import { GameServer } from './core/GameServer';
import { features } from './features';

function complain(what: string): never {
  throw new Error(what);
}

/** A game server with the sample tables and a fixed date, without any files or sockets. */
export function testServer(date = Date.UTC(2024, 4, 1, 4)): GameServer {
  const tables = readTables(`${import.meta.dirname}/../tables`);
  return new GameServer(new Map(tables.map((table) => [table.name, table])), features, { date, complain });
}
