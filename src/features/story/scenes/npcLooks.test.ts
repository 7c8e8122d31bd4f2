/*
 * Checks that people in stories take their looks from the heroes that the player has now. Each
 * test fills small tables and a hero list, then compares model ids, and colours for the companion.
 */
import { expect, test, vi } from 'vitest';
import { fillLang, fillTables } from '../../../core/data/testing';
import { GameColor } from '../../../core/text/GameColor';
import { SysId } from '../../../defs/SysId';
import { create } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { getTalkInfo } from './getTalkInfo';
import { npcLook, roleLook } from './npcLooks';

test('the role stands and speaks in the clothes that he wears', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  fillTables({ pifu: ['id pifzsid', '7 1000011'], xiake: ['id moxingid', '1000001 1000001'] });
  fillLang({});
  // Skin 7 leads to model 1000011, while the hero's own row says 1000001, so the result shows that
  // the skin wins.
  const role = create('XiaKeInfo', { id: '1', sysId: 1000001, skinId: 7 });
  PBxiake.updateGen({ list: [role], historyGids: [role.sysId] });
  expect([roleLook().model, getTalkInfo('_player_走吧').skeId]).toEqual([1000011, 1000011]);
});

test('a companion looks in stories as he does since his awakening', () => {
  fillTables({
    trunk_npc: ['id look', '9003 20903'],
    battleout: ['id tx pz', '20903 1000101 2'],
    xiake: ['id moxingid initialId', '1000101 1000101 0', '1000102 1000102 1000101'],
  });
  // Look 20903 gives model 1000101 and quality 2 at first. Hero 1000102 names 1000101 as its
  // `initialId`, so owning it changes the model to 1000102 and the quality to 4.
  const before = npcLook(SysId.FUBEN, '9003');
  PBxiake.updateGen({ list: [create('XiaKeInfo', { id: '2', sysId: 1000102, quality: 4 })], historyGids: [] });
  const after = npcLook(SysId.FUBEN, '9003');
  expect([before.model, after.model]).toEqual([1000101, 1000102]);
  expect([before.color, after.color]).toEqual([2, 4].map(GameColor.getColorScene));
});
