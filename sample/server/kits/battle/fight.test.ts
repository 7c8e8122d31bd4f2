/*
 * Measures the balance of fights and checks the record of one. Two tests build sides, let wins
 * play them many times with repeatable luck and judge the shares of victories; the other adds up
 * the blows of a single fight. fightOut wounds the fighters it gets, so sides are made or renewed
 * for each fight.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import { LocalClient } from '../../core/LocalClient';
import { give, itemsOf } from '../../state/bag';
import { placesOf } from '../../state/gear';
import { companyOf, grown, powerOf } from '../../state/heroes';
import { testServer } from '../../testServer';
import { again, fightOut, heroSide, ownSide, type Side } from './fight';
import { enemiesWith } from './strength';

const FIGHTS = 300;

/** The share of won fights, in per cent, for always the same luck. */
function wins(server: GameServer, own: () => Side, others: (own: Side, round: number) => Side): number {
  // Each call starts from 1 again, so two measurements draw from the same sequence: 16807, then
  // 282475249 and so on. The modulus is prime, so luck never becomes 0 and the values stay
  // strictly between 0 and 1.
  let luck = 1;
  server.random = () => {
    luck = (luck * 16_807) % 2_147_483_647;
    return luck / 2_147_483_647;
  };
  const results = Array.from({ length: FIGHTS }, (_, round) => {
    const side = own();
    // The prefix keeps ids apart when both sides are the same heroes: a7 becomes da7. A fight
    // still open after the last round counts as not won.
    return fightOut(server, side, again(others(side, round), 'd', true)).won;
  });
  return (results.filter(Boolean).length / FIGHTS) * 100;
}

/** Without what only he has: aides, and the speed that he has learnt. */
const plain = (side: Side, server: GameServer): Side => {
  const born = ({ unit, speed }: Side['fighters'][number]) => Number(server.row('xiake', unit.sid)?.sudu ?? speed);
  return { ...side, aides: [], fighters: side.fighters.map((one) => ({ ...one, speed: born(one) })) };
};

test('between equals attacking helps little, whoever they are', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi');
  const player = [...server.players.values()].find(({ level }) => level > 60)!;
  const heroes = server.idsOf('xiake').filter((id) => Number(server.row('xiake', id)?.pinzhi) > 1);
  // Round 3 takes the entries 3, 14, 25, 36, 47 and 58, wrapped around the end of the list.
  const six = (first: number) => Array.from({ length: 6 }, (_, index) => heroes[(first + index * 11) % heroes.length]!);
  const power = player.get(AttrId.Power);
  const own = () => plain(ownSide(player), server);
  const shares = [
    wins(server, own, () => own()),
    wins(server, own, (side, round) => heroSide(server, six(round), side, 1, {})),
    wins(server, own, (side, round) => enemiesWith(server, 495_011 + (round % 4), side, power)),
  ];
  for (const share of shares) expect(share).toBeGreaterThan(42);
  // Common soldiers have simpler skills than heroes.
  for (const share of shares) expect(share).toBeLessThan(80);
});

test('what flies up over somebody is what the statistics count, also in the last blow', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  client.send(3742, { id: 1001 });
  const { attackdata, tongjiInfo } = client.last(1801)!;
  const shown = new Map<string, number>();
  for (const { tarUnitId, hurt } of attackdata.flatMap(({ targets }) => targets)) {
    // Harm stands as a negative hurt, so subtracting it adds it up.
    shown.set(tarUnitId, (shown.get(tarUnitId) ?? 0) - hurt);
  }
  const { att, def } = tongjiInfo!.gInfo!;
  expect([...att, ...def].map(({ unitid }) => shown.get(unitid) ?? 0)).toEqual(
    [...att, ...def].map(({ recvDams }) => Number(recvDams)),
  );
  // The last blow may count for no more than the health that was left, or the sum would exceed
  // maxHp.
  expect(def.map(({ recvDams }) => recvDams)).toEqual(def.map(({ maxHp }) => maxHp));
});

test('who learns something wins more, also where opponents are as strong as his power says', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi');
  const player = [...server.players.values()].find(({ level }) => level > 60)!;
  const { formation } = companyOf(player);
  // The power is asked for anew in every fight, so once the manuals are learnt the opponents are
  // set by his new power, too.
  const measured = () =>
    wins(
      server,
      () => ownSide(player),
      (side, round) => enemiesWith(server, 495_011 + (round % 4), side, 0.95 * powerOf(player)),
    );
  const before = measured();
  const manuals = [610_021, 610_031, 610_037, 610_040];
  for (const [index, id] of manuals.entries()) {
    give(player, [{ type: AttrId.GongFa, id, num: formation.length }], null);
    const units = itemsOf(player).filter((unit) => unit.type === AttrId.GongFa && unit.id === id);
    for (const [slot, xiakeUid] of formation.entries()) {
      // Slot 0 takes the last unit and slot 1 the one before it, so no two heroes share a manual.
      placesOf(player).set(units.at(-1 - slot)!.unitId, { pos: index + 1, xiakeUid });
    }
  }
  grown(player);
  expect(measured()).toBeGreaterThan(before);
});
