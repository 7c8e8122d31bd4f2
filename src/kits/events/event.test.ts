/*
 * Follows one event's dot through a day, from the server's count to the event's own and back. The
 * steps build on each other, since the event and the counts are registered for the whole module.
 */
import { expect, it, vi } from 'vitest';
import { SysId } from '../../defs/SysId';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { enterFeatures, startNewDay } from '../../framework/feature';
import { RedTipMng } from '../../framework/RedTipMng';
import { SceneMng } from '../../framework/SceneMng';
import { create } from '../../proto';
import { EventWindow } from './EventWindow';
import { event } from './event';
import { showEvent } from './openEvent';

const SYSTEM = SysId.MAIL;
let waits = true;
const fair = event({
  name: 'TestFair',
  folder: '',
  system: SYSTEM,
  runs: 'always',
  texts: '',
  rules: 0,
  pages: [{ name: 'TestFairGift', id: 1, tab: '', sign: '', red: () => waits, make: vi.fn() }],
});

it('takes the dot off its icon with the last present; the server marks it until the window has been open, also when the line breaks', () => {
  vi.spyOn(EventWindow, 'show').mockImplementation(() => {});
  vi.spyOn(SceneMng.gInst(), 'updateRedTips').mockImplementation(() => {});
  const dot = () => {
    // Counts anew before reading, as changing `waits` alone tells nobody.
    ClientRedMng.updateSysReds([SYSTEM]);
    return RedTipMng.redStatusCnt(SYSTEM);
  };
  // All presents seem to wait as long as nobody has asked which are taken.
  expect(dot()).toBe(0);
  RedTipMng.updateData({ updateIcon: [create('IconInfo', { id: SYSTEM, cnt: 1 })] });
  expect(dot()).toBe(1);
  showEvent(fair);
  // Not a fresh start, so what was shown stays known.
  enterFeatures(create('GC_1001'), false);
  expect(dot()).toBe(1);
  waits = false;
  // The server's 1 still stands, but the event's own count now decides.
  expect(dot()).toBe(0);
  // Yesterday's presents say nothing of today's.
  startNewDay();
  // The new day forgets the showing, so the server's 1 holds again although `waits` is false.
  expect(dot()).toBe(1);
});
