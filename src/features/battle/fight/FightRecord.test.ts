/*
 * Checks that FightRecord.of swaps the sums of deeds together with the line-ups.
 */
import { expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { create } from '../../../proto';
import { prepareBattle } from '../testing';
import { FightRecord } from './FightRecord';

it('who defends and stands on the left has his own people’s deeds below his name', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // The turn needs both: the player's id equals defRid, and the fight type has isSelfLeft set.
  vi.spyOn(PBrole, 'getRid').mockReturnValue('me');
  prepareBattle({ fight: ['id isSelfLeft', '21 1'] });
  const deeds = (unitid: string) => [create('generalTongJiInfo', { unitid })];
  const record = create('GC_1801', {
    warType: 21,
    atkRid: 'other',
    defRid: 'me',
    initdata: create('WAR_INIT', {
      attack: [create('WAR_UNIT', { unitid: 'a' })],
      defense: [create('WAR_UNIT', { unitid: 'd' })],
    }),
    tongjiInfo: create('TongjiInfo', { gInfo: create('generalTongJi', { att: deeds('a'), def: deeds('d') }) }),
  });
  const { fightData, tongjiInfo } = FightRecord.of(record);
  // Both start with 'a' on the attacking side; swapping only the line-ups would leave 'a' in the
  // sums.
  expect([fightData?.initdata.attack[0]?.unitid, tongjiInfo?.gInfo?.att[0]?.unitid]).toEqual(['d', 'd']);
});
