/*
 * Checks what the two trackers send, with small tables in place of the game's data and a spy that
 * keeps messages off the network. What was already reported is remembered between calls, so the
 * tests clear the role's set or call init to begin afresh.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../data/PBrole';
import { fillTables, stub } from '../data/testing';
import { NetSocket } from '../net/NetSocket';
import { DadianStep } from './DadianStep';
import { HaiwaiDadian } from './HaiwaiDadian';
import { VexGlobal } from './VexGlobal';

const sendMsg = vi.spyOn(NetSocket, 'sendMsg').mockImplementation(() => {});
const role = { haiwaiDadian: new Set<number>() };
stub(PBrole, role);

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  sendMsg.mockClear();
  role.haiwaiDadian.clear();
  fillTables({
    chaozuo: ['id leix', '12 1_5003', '40 2_101', '41 -', '42 7_1'],
    dadian_fanti: ['id adjust facebook firebase evtname desc', '1 adj  fire 等级 到28级', '29 adj fb fire 创角 新角色'],
  });
});

afterEach(() => {
  vi.unstubAllGlobals();
  VexGlobal.PLAT_FANTI = false;
});

it('sends the step of a story once and that of a stage each time', () => {
  DadianStep.init();
  for (let i = 0; i < 2; i++) {
    DadianStep.sendStepByPlot(5003);
    DadianStep.sendStepByFBID(101);
    DadianStep.sendStepByPlot(1);
  }
  // Story 5003 is step 12 and goes out in the first round only, while stage 101 is step 40 and
  // goes out in both. Story 1 matches no row and sends nothing.
  expect(sendMsg.mock.calls.map(([, fields]) => (fields as { step: number }).step)).toEqual([12, 40, 40]);
  // A new init forgets the steps sent, so step 12 becomes the fourth message.
  DadianStep.init();
  DadianStep.sendStepByPlot(5003);
  expect(sendMsg).toHaveBeenCalledTimes(4);
});

it('reports an overseas event once, to the services that take it', () => {
  const sendFBGameEvent = vi.fn();
  vi.stubGlobal('sendFBGameEvent', sendFBGameEvent);
  HaiwaiDadian.ft_evt1();
  expect(sendFBGameEvent).not.toHaveBeenCalled();
  VexGlobal.PLAT_FANTI = true;
  HaiwaiDadian.ft_evt1();
  HaiwaiDadian.ft_evt1();
  HaiwaiDadian.yn_evt2();
  HaiwaiDadian.sendDataBySrv(1);
  // Row 1 leaves its facebook column empty, so only types 0 and 2 are called, and the second
  // ft_evt1 adds nothing.
  expect(sendFBGameEvent.mock.calls).toEqual([['{"type":0,"name":"adj"}'], ['{"type":2,"name":"fire"}']]);
  HaiwaiDadian.ft_evt29();
  expect(sendMsg.mock.calls).toEqual([[1044, { id: 1 }]]);
});
