/*
 * Checks the order of the lists, the search for a system, the change when hours begin, the
 * counters and the requests to the server. Small tables, a player of level 50 and a server clock
 * set to noon stand in for the game, and each test starts from them with an emptied PBtiaozhan.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { provide } from '../../../../core/data/registry/helpers';
import { fillLang, fillTables, stub } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SysId } from '../../../../defs/SysId';
import { TiaozhanTabType } from '../../../../defs/TiaozhanTabType';
import { create } from '../../../../proto';
import { TiaozhanHelp } from '../../../../state/challenge/TiaozhanHelp';
import { PBtiaozhan } from './PBtiaozhan';
import { TiaozhanItem } from './TiaozhanItem';

const { Tiaozhan, Leitai, XianShi } = TiaozhanTabType;
/**
 * Records the commands and keeps them from going out.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
/**
 * Takes the hour in UTC+8: at(20) is 12:00 UTC. Months count from 0, so 5 is June.
 */
const at = (hour: number) => ServerTime.SetServerTime(Date.UTC(2026, 5, 10, hour - 8));
const listed = (sysId: number, tab?: TiaozhanTabType) => TiaozhanHelp.getDataByType(sysId, tab).map((e) => e.funcId);

beforeEach(() => {
  // The double blank leaves testj empty. Without a `time` the system has no hours of its own.
  const system = (id: number, lv = 0, time = '') => `${id} x ${lv} 0  ${time} 0 0 0 0`;
  fillTables({
    open: [
      'id func lv openServerDay testj time kaifxshd jinriscxs parentId sort',
      system(SysId.WANANSI),
      system(SysId.TRAVEL, 90),
      system(SysId.TOP_LIGHT),
      system(SysId.ARENA_FIGHT),
      system(SysId.WU_DAO_DIAN_FENG),
      system(SysId.DATI, 0, '20:00_21:00'),
      system(SysId.FISH),
      system(SysId.YONGCNG),
    ],
    challenge: [
      'id jumpSys sort fontTitle mingczs exhibition describe',
      '1 0 1 a a  ',
      `2 ${SysId.TRAVEL} 1 a a  `,
      `3 ${SysId.TOP_LIGHT} 5 a a  `,
      `4 ${SysId.WANANSI} 2 a a  floor{0}`,
      `5 ${SysId.YONGCNG} 1 a a  `,
    ],
    arena: [
      'id jumpSys sort fontTitle mingczs exhibition describe',
      `1 ${SysId.ARENA_FIGHT} 1 a a  `,
      `2 ${SysId.WU_DAO_DIAN_FENG} 2 a a  {0}`,
    ],
    timelimit: [
      'id jumpSys sort fontTitle mingczs exhibition describe',
      `1 ${SysId.DATI} 1 a a  `,
      `2 ${SysId.FISH} 2 a a  `,
    ],
    peak_cont: ['id args', '9 5'],
    shopbiaoq: ['id systemRed gnkf'],
  });
  fillLang({ common: ['jingxingz=on', 'tday_open=today{0}', 'openlv=lv{0}'] });
  stub(PBrole, { getLV: () => 50 });
  provide('YongChuangHelp', { canShowWAS: () => false } as never);
  // The store is a single shared object, so counters of an earlier test would otherwise still be
  // there.
  PBtiaozhan.clear();
  at(12);
});

it('lists what can be played first, locked systems next and pictures last', () => {
  // TRAVEL needs level 90 and falls behind the open ones despite its sort of 1. The entry without
  // a system comes last, and YONGCNG is missing as long as canShowWAS says no.
  expect(listed(0, Tiaozhan)).toEqual([SysId.WANANSI, SysId.TOP_LIGHT, SysId.TRAVEL, 0]);
  provide('YongChuangHelp', { canShowWAS: () => true } as never);
  expect(listed(0, Tiaozhan)[0]).toBe(SysId.YONGCNG);
});

it('finds the tab of a system and chooses it there', () => {
  const entries = TiaozhanHelp.getDataByType(SysId.WU_DAO_DIAN_FENG);
  expect(entries.find(({ ischoice }) => ischoice)).toMatchObject({ funcId: SysId.WU_DAO_DIAN_FENG, btnType: Leitai });
  // A system that belongs to another tab gives an empty list, just like an unknown one.
  expect(listed(SysId.WU_DAO_DIAN_FENG, Tiaozhan)).toEqual([]);
  expect(listed(9999)).toEqual([]);
});

it('moves a challenge up and says so when its hours begin', () => {
  expect(listed(0, XianShi)).toEqual([SysId.FISH, SysId.DATI]);
  const row = new TiaozhanItem();
  // At noon DATI is second, because it opens at 20:00 while FISH has no hours to wait for.
  row.setData(TiaozhanHelp.getDataByType(0, XianShi)[1]!);
  expect([row.limitTimeShow(), row.lb_time.text]).toEqual([false, 'today20:00']);
  at(20);
  // The first look after the start reports the change and the second doesn't. Each adds a dot,
  // hence the two dots below.
  expect([row.limitTimeShow(), row.limitTimeShow()]).toEqual([true, false]);
  expect(row.lb_time.text).toBe('on..');
  expect(listed(0, XianShi)).toEqual([SysId.DATI, SysId.FISH]);
});

it('shows counters as the server counts them', () => {
  PBtiaozhan.NDGC_4381(create('GC_4381', { wanans: 12 }));
  PBtiaozhan.NDGC_4382(create('GC_4382', { peak: 2 }));
  const row = new TiaozhanItem();
  row.setData(TiaozhanHelp.getDataByType(SysId.WANANSI)[0]!);
  expect(row.lb_desc.text).toBe('floor12');
  row.setData(TiaozhanHelp.getDataByType(SysId.WU_DAO_DIAN_FENG)[1]!);
  // The limit is 5 in peak_cont and 2 are used, so 3 are left.
  expect(row.lb_desc.text).toBe('3/5');
  // The third entry is TRAVEL, locked at level 50. The same row is filled again, so this also
  // shows that the old description is gone.
  row.setData(TiaozhanHelp.getDataByType(0, Tiaozhan)[2]!);
  expect([row.lb_desc.text, row.lb_lock.text, row.img_lock.visible]).toEqual(['', 'lv90', true]);
});

it('asks for the counters of the tab it shows', () => {
  for (const tab of [Tiaozhan, Leitai, XianShi]) PBtiaozhan.reqChallenge(tab);
  // Tiaozhan and XianShi both ask with 4381, and that command is expected to go out just once.
  expect(sent.mock.calls.map(([command]) => command)).toEqual([4381, 4382]);
});
