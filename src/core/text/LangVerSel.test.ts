/*
 * Drives `selBysetting` with regions from three sources: the pick at the login, the stored setting
 * and the host's default. It checks the chosen variant, the message to the server and the picture
 * paths.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { loader } from '../../engine';
import { PBrole } from '../data/PBrole';
import { TableMng } from '../data/TableMng';
import { stub } from '../data/testing';
import { VexGlobal } from '../host/VexGlobal';
import { NetSocket } from '../net/NetSocket';
import { LangVerSel } from './LangVerSel';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);

beforeEach(() => {
  sent.mockClear();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(TableMng, 'loadAllData').mockReturnValue(undefined);
  stub(PBrole, { isCreateRole: true });
  // The switch does nothing when the variant stays the same, so each case has to start from
  // traditional, with no pick left over.
  Object.assign(LangVerSel, { useLangVer: 0, selarea_login: 0, selarea_vedio_tag: 1 });
  VexGlobal.PLAT_FANTI_LGG_SEL = true;
  LangVerSel.initData({ 'res/a.png': 'res/a_v1.png', 'resjianti/res/a.png': 'resjianti/res/a_v2.png' });
});

// A pick beats the stored region and is told only when the two differ. The host counts only when
// both are 0: "1" stays 1, while "2" becomes 3 and is told as 3. Without a host value region 1
// applies untold.
it.each([
  { stored: 3, picked: 0, host: undefined, variant: 1, told: [] },
  { stored: 3, picked: 3, host: undefined, variant: 1, told: [] },
  { stored: 1, picked: 2, host: undefined, variant: 0, told: [2] },
  { stored: 0, picked: 0, host: '1', variant: 0, told: [1] },
  { stored: 0, picked: 0, host: '2', variant: 1, told: [3] },
  { stored: 0, picked: 0, host: undefined, variant: 0, told: [] },
])('region $stored, picked $picked, host $host → variant $variant', ({ stored, picked, host, variant, told }) => {
  Object.assign(globalThis, { defaultArea: host });
  LangVerSel.selarea_login = picked;
  LangVerSel.selBysetting(stored);
  expect(LangVerSel.useLangVer).toBe(variant);
  expect(sent.mock.calls).toEqual(told.map((v) => [1007, { k: 3, v }]));
});

// The simplified map holds the copy under the plain path, so callers ask for `res/a.png` in both
// variants.
it('leads the pictures to their copies and back', () => {
  LangVerSel.selBysetting(3);
  expect(loader.versions('res/a.png')).toBe('resjianti/res/a_v2.png');
  LangVerSel.selBysetting(1);
  expect(loader.versions('res/a.png')).toBe('res/a_v1.png');
});
