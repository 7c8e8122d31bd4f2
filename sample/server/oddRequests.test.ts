import { expect, test, vi } from 'vitest';
import { create, type Messages } from '../../src/proto';
import { LocalClient } from './core/LocalClient';
import type { Command } from './core/wire';
import { companyOf } from './state/heroes';
import { testServer } from './testServer';

/** Places and rows that hardly any list has. */
const ODD = [-1, 0, 99];

test('no request breaks at a number that no table has', () => {
  const server = testServer();
  let client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes.at(-1)!.id;
  const failed = vi.spyOn(console, 'error').mockReturnValue();
  const broken = server.commands.filter((command) => {
    const fields = Object.entries(fieldsOf(command));
    failed.mockClear();
    for (const odd of ODD) {
      // Others of its numbers may be asked for first.
      for (const [place] of fields.entries()) {
        const filled = fields.map(([field, empty], i) => [field, empty === '' ? hero : i === place ? odd : 1]);
        client.send(command as Command, Object.fromEntries(filled) as never);
        if (client.closed) client = LocalClient.enter(server, 'achi');
      }
    }
    return failed.mock.calls.length > 0;
  });
  expect(broken).toEqual([]);
});

/** The texts and numbers that a request asks for, empty. */
function fieldsOf(command: number): Record<string, unknown> {
  const request = create(`CG_${command}` as keyof Messages) as object;
  const fields: Record<string, unknown> = {};
  // A fresh record answers for unset fields with their defaults.
  for (const field in request) {
    const empty: unknown = request[field as keyof object];
    if (empty === '' || typeof empty === 'number') fields[field] = empty;
  }
  return fields;
}
