/*
 * Sends failures through `FailureReport` with a spy in place of the error request, and checks the
 * place, the text and the number of reports. The places come from `scenes` and `view`, which the
 * first test changes between calls. `FailureReport` keeps its counts for the whole run, so the
 * tests depend on their order: later ones rely on the version "12" and the four failures of the
 * first.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../data/PBrole';
import { provide } from '../data/registry/helpers';
import { fillLang, stub } from '../data/testing';
import { VexHttp } from '../net/VexHttp';
import { FailureReport } from './FailureReport';
import { VexGlobal } from './VexGlobal';

const role = { rBInfo: null as object | null, getName: () => '燕七' };
const scenes = { battle: false, isInBattle: () => scenes.battle };
let view: { uiName: string } | null = null;
stub(PBrole, role);
provide('SceneMng', { gInst: () => scenes } as never);
provide('UILayerMng', { gInst: () => ({ gCLayer: () => view }) } as never);

const report = vi.spyOn(VexHttp.Inst(), 'errorReport').mockImplementation(() => {});
const fail = (message: string) => FailureReport.handle(message, { stack: 'at x' });

beforeEach(() => {
  role.rBInfo = {};
  report.mockClear();
});

it('tells where the player was', () => {
  fillLang({ common: ['zdz=战斗中'] });
  VexGlobal.OPENID = 'me';
  VexGlobal.RES_VERSION = '12';
  fail('in the city');
  view = { uiName: 'Bag' };
  fail('in the bag');
  scenes.battle = true;
  fail('in a battle, with the bag');
  view = null;
  fail('in a battle');
  expect(report.mock.calls[0]).toEqual([1, 'me', 'MainView(燕七)', '12:in the city\nat x']);
  expect(report.mock.calls.map(([, , system]) => system)).toEqual([
    'MainView(燕七)',
    'Bag(燕七)',
    '战斗中Bag(燕七)',
    '战斗中(燕七)',
  ]);
});

it('tells of each file that the installation lacks', () => {
  for (const path of ['res/a.png', 'res/a.png', 'res/b.png']) FailureReport.fileLacks(path);
  expect(report.mock.calls.map(([, , , text]) => text)).toEqual(['12:no file res/a.png', '12:no file res/b.png']);
});

it('reports each text once, 20 in all, and none before the login', () => {
  role.rBInfo = null;
  fail('early');
  role.rBInfo = {};
  // The first call has marked the message as seen, so it stays unsent although the role is there
  // now.
  fail('early');
  expect(report).not.toHaveBeenCalled();
  FailureReport.handle('', new Error());
  FailureReport.handle('Script error.', null);
  for (let i = 0; i < 50; i++) fail(`failure ${i % 25}`);
  // Five of the 20 are used up: four by the first test and one by "early", which counts though it
  // isn't sent. The loop brings 25 different messages, of which 15 still fit.
  expect(report).toHaveBeenCalledTimes(20 - 5);
});
