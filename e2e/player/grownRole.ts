import { runCommand } from '../../sample/server/core/developer';
import type { GameServer } from '../../sample/server/core/GameServer';
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player as Role } from '../../sample/server/core/Player';
import { companyOf } from '../../sample/server/state/heroes';

const TRIES = 20;
/** Accounts begin with the id of their server. */
const SERVER = '1-';

export interface Grown {
  readonly client: LocalClient;
  readonly role: Role;
}

/**
 * A new role that has fought, raised its heroes and claimed its rewards up to a level or a stage of the campaign, as one
 * does, but in no time.
 */
export function growUp(
  server: GameServer,
  account: string,
  level: number,
  lastStage = Number.POSITIVE_INFINITY,
): Grown {
  const client = LocalClient.enter(server, SERVER + account, account);
  const role = server.players.get(SERVER + account)!;
  const raise = ({ id }: { readonly id: string }) => {
    client.send(1154, { id });
    for (let times = 0; times < 3; times++) client.send(1151, { id });
  };
  for (const stage of server.idsOf('trunk_event').filter((id) => id <= lastStage)) {
    for (let tries = 0; tries < TRIES && role.level < level && client.last(3742)?.pass !== stage; tries++) {
      companyOf(role).heroes.forEach(raise);
      client.send(3742, { id: stage });
    }
  }
  client.send(3745, { id: -1 });
  // The campaign ends before the highest levels; tasks and journeys lead there.
  if (role.level < level && lastStage === Number.POSITIVE_INFINITY) runCommand(server, role, `lv ${level}`);
  for (const id of server.idsOf('lvreward')) client.send(5162, { id });
  return { client, role };
}

/** Has seen the guides of all systems but one to their end. */
export function knowAllBut({ client, role }: Grown, guide: number): void {
  for (const id of role.server.idsOf('qiandzy')) if (id !== guide) client.send(4249, { id });
  // Each answer names what has to be learnt next.
  for (let must = client.last(4243)?.must; must; must = client.last(4243)?.must) client.send(4249, { id: must });
  runCommand(role.server, role, 'warguide 3');
}
