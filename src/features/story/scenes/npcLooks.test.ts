import { expect, test, vi } from 'vitest';
import { fillLang, fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { getTalkInfo } from './getTalkInfo';
import { roleLook } from './npcLooks';

test('the role stands and speaks in the clothes that he wears', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  fillTables({ pifu: ['id pifzsid', '7 1000011'], xiake: ['id moxingid', '1000001 1000001'] });
  fillLang({});
  const role = create('XiaKeInfo', { id: '1', sysId: 1000001, skinId: 7 });
  PBxiake.updateGen({ list: [role], historyGids: [role.sysId] });
  expect([roleLook().model, getTalkInfo('_player_走吧').skeId]).toEqual([1000011, 1000011]);
});
