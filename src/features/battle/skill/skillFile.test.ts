/*
 * Checks that the writer and the reader of skill files agree on the layout, and that a shortened
 * file throws.
 */
import { expect, it } from 'vitest';
import { ByteReader } from '../../../gfx/file/ByteReader';
import { type AttackerRecord, readSkillFile, type SkillRecord } from './skillFile';
import { writeSkillFile } from './writeSkillFile';

/**
 * Values differ by attacker, so mixed-up attackers show: number 2 begins at 20 and lasts 200.
 */
const attacker = (number: number): AttackerRecord => ({
  action: `att${number}_0_600_2`,
  effect: `${number}`,
  begin: number * 10,
  totalTime: number * 100,
  standPos: number,
  distance: -number,
  behavior: `1_0_${number}`,
});

/**
 * Three attackers, because the reader takes exactly that many from each record.
 */
const record = (id: number): SkillRecord => ({
  id,
  attackers: [attacker(1), attacker(2), attacker(3)],
  moveDelayTime: 40,
  entrance: 3,
  hurtInfo: 'hit1_100_380_2_0',
  sequence: '4_1',
  delay: '200_400',
  delayAdjust: '2:0_30',
  effInDoing: '霜',
  bg: '',
  aniBg: '0_0_0_1',
  shake: '0_300_60_20,70_5,10',
});

it('comes out of its file as it went in', () => {
  const records = [record(7), record(8)];
  expect([...readSkillFile(new ByteReader(writeSkillFile(records))).values()]).toEqual(records);
});

it('a file that ends too early is refused', () => {
  // `shake` is written last, so the cut falls into its text.
  const bytes = writeSkillFile([record(7)]);
  expect(() => readSkillFile(new ByteReader(bytes.subarray(0, bytes.length - 4)))).toThrow();
});
