/*
 * Declares four timed events, each with its own span and the parts that do its work. Two of them
 * keep fields in the event's state; the packs for meridians and manuals declare none, because
 * their parts hold records of their own.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { chests } from '../../../kits/events/kindsDays';
import { characters, manuals, meridians, recharged } from './pages';

/**
 * `recharged` raises `money`, and the chests compare that same field with `amount`.
 */
export const rechargeSum = sampleEvent({
  name: 'LeiJiChongZhi',
  system: SysId.ACTIVITY_LEIJICHONGZHI,
  days: 7,
  ask: 1250,
  state: { qishu: 1, money: 0, hasGetIds: [] },
  parts: [recharged, chests({ table: 'leijcz', claim: 1251, taken: 'hasGetIds', point: 'amount', value: 'money' })],
});

export const words = sampleEvent({
  name: 'JiZiAct',
  system: SysId.ACTIVITY_JIZI,
  days: 7,
  state: { IdNum: [] } as never,
  parts: [characters],
});

export const breakthroughs = sampleEvent({
  name: 'BreakGift',
  system: SysId.ACTIVITY_TUPO,
  days: 14,
  parts: [meridians],
});

export const collections = sampleEvent({
  name: 'GongFaGift',
  system: SysId.GONGFA_TUPOLIBAO,
  days: 14,
  parts: [manuals],
});
