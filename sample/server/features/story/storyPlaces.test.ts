/*
 * Checks that fieldOfStage puts each stage on the map its story has led to. Field numbers are hard
 * to judge, so they are translated into the titles of the map pictures.
 */
import { expect, test } from 'vitest';
import { readTables } from '../../../assets/tables';
import { pictureTitles } from '../../../assets/titles';
import { testServer } from '../../testServer';
import { fieldOfStage } from './storyPlaces';

const server = testServer();
const titles = pictureTitles(readTables(`${import.meta.dirname}/../../../tables`));
/**
 * Gives undefined when the field has no titled picture; the last test relies on that to find stray
 * stages.
 */
const sceneOf = (stage: number, seen = 0) => titles.get(`resself/map/${fieldOfStage(server, stage, seen)}.jpg`);

test.each([
  [1001, 'post_lamplight'],
  [3002, 'bamboo_night_mist'],
  [6003, 'melons_day'],
  // The story before it ends with a question; its answers lead here.
  [7004, 'pass_night_snow'],
  [8003, 'gate_night_snow_locks'],
])('stage %i is fought where and when its story stands: %s', (stage, scene) => {
  expect(sceneOf(stage)).toContain(scene);
});

test('two answers lead to two places', () => {
  // The row seen last tells which answer was given. Without one the first answer counts, and the
  // road leads to the same scene.
  const [byRoad, byRiver] = [7004006, 7004208].map((seen) => sceneOf(7004, seen));
  expect(byRoad).toBe(sceneOf(7004));
  expect(byRiver).not.toBe(byRoad);
});

test('no stage is fought anywhere else', () => {
  expect(server.idsOf('trunk_event').filter((stage) => !sceneOf(stage))).toEqual([]);
});
