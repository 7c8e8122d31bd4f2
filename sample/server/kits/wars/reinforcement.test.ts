import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';
import { warsOf } from './listWars';

/** At the first level help has more health, at the second one it strikes harder, too. */
const [HEALTHY, SHARP] = [2, 5];

test('the help that somebody calls to a war has what its texts say', () => {
  /** Health beside attack: everything else raises both, by nearly the same. */
  const called = (level: number): number => {
    const server = testServer();
    const client = LocalClient.enter(server, '1-achi');
    const player = server.players.get('1-achi')!;
    client.send(1, { gmStr: 'item 111_3001512_900,106_0_90000000' });
    for (let next = HEALTHY; next < level; next++) client.send(2717, {});
    client.send(4801, {});
    const { cityId } = client.last(4801)!.cityList.find(({ powerId }) => powerId === '2')!;
    client.send(1521, { cityId });
    player.set([AttrId.YuanJunLing, 400]);
    client.send(1821, { openId: 10220, cityId, type: 0 });
    const { attackers } = warsOf(server).find(({ place }) => place === cityId)!.queue;
    const { hpMax, attack } = attackers.find(({ rid }) => rid === player.rid)!.side.fighters[0]!;
    return hpMax / attack;
  };
  expect(called(HEALTHY) / called(SHARP)).toBeGreaterThan(1.03);
});
