/*
 * Checks the tables of the sample world against each other and against the registered kinds of
 * story rows. The tables are read once, and each test gathers the rows that break a rule and
 * expects none, so a failure shows the offending rows or names.
 */
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { readTables } from '../../../../sample/assets/tables';
import { STORIES_INSIDE } from '../../../../sample/server/features/story/campaign';
import { StoryConst } from '../../../defs/StoryConst';
import './kinds';
import { storyKinds } from './storyKinds';

const tables = readTables(join(import.meta.dirname, '../../../../sample/tables'));

/**
 * Turns each row into an object by field name, with '' for a cell that is missing. An unknown
 * table gives an empty list instead of an error, so a check on it could pass without testing
 * anything.
 */
function rowsOf(name: string): Record<string, string>[] {
  const table = tables.find((candidate) => candidate.name === name);
  return table?.rows.map((row) => Object.fromEntries(table.fields.map((field, i) => [field, row[i] ?? '']))) ?? [];
}

const story = rowsOf('trunk_story');
const stages = rowsOf('trunk_event');
const slots = new Set(story.map(({ bianzu }) => bianzu));
/**
 * An answer names its slot after the "_": "a_12|b_15" leads to the slots 12 and 15.
 */
const answers = story
  .filter(({ type }) => type === '34')
  .flatMap(({ maopaodit = '' }) => maopaodit.split('|').map((answer) => answer.split('_')[1] ?? ''));
/** Which part of the content names somebody, by the kind of row. */
const PERSON: Readonly<Record<string, number>> = { 1: 1, 2: 0, 3: 1, 5: 0, 6: 0, 7: 0, 34: 1 };

describe('the stories of the sample world', () => {
  it('have a slot for everything that a stage or an answer leads to, and none that nothing leads to', () => {
    const named = stages.flatMap(({ juqing = '', juqinghou = '' }) => `${juqing},${juqinghou}`.split(','));
    const inFights = Object.values(STORIES_INSIDE).map(String);
    // Compares in both directions: a slot that is named but has no rows fails, and so does one
    // with rows that nothing names. Empty names are dropped, since a stage need not have a story.
    expect([...new Set([...named, ...answers, ...inFights])].filter(Boolean).sort()).toEqual([...slots].sort());
  });

  it('know their people and their kinds of rows', () => {
    const people = new Set(['', StoryConst.player, ...rowsOf('trunk_npc').map(({ id = '' }) => id)]);
    // A row is lost if its kind is not registered or if it names somebody who is neither the
    // player nor in `trunk_npc`. An empty name is allowed, and kinds without an entry in PERSON
    // are not asked for a person.
    const lost = story.filter(({ type = '', content = '' }) => {
      const person = PERSON[type];
      return !storyKinds.has(Number(type)) || (person !== undefined && !people.has(content.split('_')[person] ?? ''));
    });
    expect(lost).toEqual([]);
  });

  it('leave somebody who has spoken against the player at the head of those whom he fights', () => {
    const lookOf = new Map(rowsOf('trunk_npc').map(({ id = '', look = '' }) => [id, look]));
    const fights = new Map(rowsOf('battleout').map((fight) => [fight.id, fight]));
    const wrong = stages.filter(({ npc, juqing = '' }) => {
      const { tx = '', zdz = '' } = fights.get(npc) ?? {};
      const slots = juqing.split(',');
      // The looks of those who speak before the fight and also take part in it. With `zdz`
      // "11,12,13" and speakers of looks 12 and 40, only 12 remains, and `tx` must then be 12.
      const opponents = story
        .filter(({ type = '', bianzu = '' }) => (type === '1' || type === '2') && slots.includes(bianzu))
        .map(({ type = '', content = '' }) => lookOf.get(content.split('_')[PERSON[type]!] ?? '') ?? '')
        .filter((look) => look && zdz.split(',').includes(look));
      // A fight in which no opponent has spoken may have anybody at its head.
      return opponents.length > 0 && !opponents.includes(tx);
    });
    expect(wrong.map(({ name }) => name)).toEqual([]);
  });

  it('are told in the order of their ids', () => {
    const ids = story.map(({ id }) => Number(id));
    // Sorted as numbers, because the default order compares text and would put 10 before 9.
    expect(ids).toEqual([...ids].sort((a, b) => a - b));
  });
});
