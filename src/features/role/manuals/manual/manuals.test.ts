/*
 * Checks the rules of manuals on small made-up tables: how the store follows the server, which
 * slots open, where a double tap puts a manual, and what can be raised or chosen. Messages are
 * caught by a spy, so requests are read from `sent`, and flying words are collected in `words`.
 * Server answers are played by calling the store's handlers directly. Each test starts with one
 * hero, h1, who stands in the formation.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { AttrId } from '../../../../defs/GameEnum';
import { choicesFor } from '../../../../kits/formation/Wearer';
import { create, type GongFaItem, type XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';
import { heroWearer } from './heroWearer';

/**
 * Nothing reaches the network, so requests stay unanswered unless a test plays the answer itself.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const words: string[] = [];

// The first string of a table names its columns. In `gongfak` each pair is a slot and the talent
// it needs: `1_2,2_5` opens slot 1 at talent 2 and slot 2 at talent 5.
fillTables({
  // Two families of type 1, one of type 2; the first has two rows of its top level.
  xkgongfa: [
    'id pinz leix dengj chusgongf hec',
    '11 3 1 1 11 ',
    '12 3 1 2 11 169_11_2',
    '13 3 1 2 11 169_11_2',
    '21 5 1 1 21 ',
    '31 4 2 1 31 ',
  ],
  gongfak: ['id kongsl tianfjs', '3 2 1_2,2_5', '4 3 1_0,2_3,3_6', '11 6 1_1,2_2,3_3,4_4'],
  xiake: ['id initialId', '1000001 0', '1000101 0', '1000201 0'],
});
fillLang({ xiake: ['yetDressGf=worn', 'noKongDress=full', 'yetDressType=type'] });
addOpeners({ FlyWordShow: (text: string) => void words.push(text) });

/**
 * By default nobody wears the manual: position 0 and an empty hero id.
 */
const manual = (unitId: string, id: number, more: Partial<GongFaItem> = {}) =>
  create('GongFaItem', { unitId, id, pos: 0, xiakeUid: '', ...more });
/**
 * Quality 3 with talent 4 opens slot 1 but not slot 2, which needs 5. Tests that want both open
 * raise `tianfu`.
 */
const hero = (more: Partial<XiaKeInfo> = {}) =>
  create('XiaKeInfo', { id: 'h1', sysId: 1000201, quality: 3, tianfu: 4, inMatrix: 1, ...more });
const own = (...list: GongFaItem[]) => PBgongfa.updateAll({ list } as never);

beforeEach(() => {
  sent.mockClear();
  // A login ends what earlier tests have asked for.
  Unanswered.end(1001);
  words.length = 0;
  PBxiake.allGenDict = new Map([['h1', hero()]]);
  PBxiake.initZhen([{ id: 'h1', pos: 1 } as never]);
});

describe('the store', () => {
  // The message names only b, so the store itself must find a in slot 1 of the same hero and free
  // it.
  it('frees a slot for the manual that is put there', () => {
    own(manual('a', 11, { pos: 1, xiakeUid: 'h1' }), manual('b', 31));
    PBgongfa.NDGC_1421({ gongfa: manual('b', 31, { pos: 1, xiakeUid: 'h1' }) } as never);
    expect([...PBgongfa.gongfaDict.values()].map(({ pos, xiakeUid }) => [pos, xiakeUid])).toEqual([
      [0, ''],
      [1, 'h1'],
    ]);
  });

  // The bag's items do not say who wears a manual, so a must keep its slot and hero while its row
  // goes from 11 to 12. The item d is a tool and must not enter the store.
  it('keeps who wears a manual when the bag changes it, and forgets sold ones', () => {
    own(manual('a', 11, { pos: 1, xiakeUid: 'h1' }), manual('b', 31));
    const item = (unitId: string, id: number, type = AttrId.GongFa) => create('Item', { unitId, id, type });
    PBgongfa.updateGongFas(
      create('GC_1204', {
        updateList: [item('a', 12)],
        addList: [item('c', 21), item('d', 1, AttrId.Tool)],
        delList: [item('b', 31)],
      }),
    );
    expect([...PBgongfa.gongfaDict.keys()]).toEqual(['a', 'c']);
    expect(PBgongfa.gongfaDict.get('a')).toMatchObject({ id: 12, pos: 1, xiakeUid: 'h1' });
  });
});

// All cases have talent 4. Quality 3 gives 2 for the open slot 1, -5 for slot 2 and -1 for slot 3,
// which its row does not list. The role reads row 11, and quality 2 has no row, so each slot gives
// -1.
it.each([
  { who: 'a hero', more: {}, states: [2, -5, -1] },
  { who: 'a slot that asks for nothing', more: { quality: 4 }, states: [0, 3, -6] },
  { who: 'the role', more: { sysId: 1000001 }, states: [1, 2, 3] },
  { who: 'a hero below all qualities', more: { quality: 2 }, states: [-1, -1, -1] },
])('opens slots by talent: $who', ({ more, states }) => {
  expect([1, 2, 3].map((slot) => GongFaHelp.isOpenKong(hero(more), slot))).toEqual(states);
});

// Rows 12 and 13 both have level 2. Only 12, the first of them, counts as full; it has no next
// row, which is told as -1.
it('knows the top of a family by its first row', () => {
  expect([GongFaHelp.isFullLevel(12), GongFaHelp.isFullLevel(13), GongFaHelp.getNextId(11)]).toEqual([true, false, 12]);
  expect(GongFaHelp.getNextId(12)).toBe(-1);
});

describe('a double tap', () => {
  const wear = (unitId: string) => GongFaHelp.askDressGf(hero(), PBgongfa.gongfaDict.get(unitId)!);

  // In the second case 21 is of type 1 like the worn 11, so it goes to slot 2 where that one is,
  // not to the free slot 1.
  it.each([
    { what: 'a new type into the free slot', worn: [], unitId: 'new', pos: 1 },
    {
      what: 'the same type in the place of the old one',
      worn: [manual('old', 11, { pos: 2, xiakeUid: 'h1' })],
      unitId: 'new',
      pos: 2,
    },
  ])('puts $what', ({ worn, unitId, pos }) => {
    own(...worn, manual('new', 21));
    wear(unitId);
    expect(sent.mock.calls).toEqual([[1421, { unitId, pos, xiakeUid: 'h1' }]]);
  });

  // Talent 9 opens both slots. No answer comes, so the rule must remember its own requests: a goes
  // to 1, b of another type to 2, and c, of the same type as a, to 1 again.
  it('takes the next slot while another manual is on its way to the first one', () => {
    own(manual('a', 11), manual('b', 31), manual('c', 21));
    for (const unitId of ['a', 'b', 'c']) GongFaHelp.askDressGf(hero({ tianfu: 9 }), PBgongfa.gongfaDict.get(unitId)!);
    expect(sent.mock.calls.map(([, fields]) => (fields as GongFaItem).pos)).toEqual([1, 2, 1]);
  });

  // The first manual is already worn. The second is of a new type, and the only open slot is taken
  // by type 1, so both are refused with words and no message is sent.
  it('says why nothing happens', () => {
    own(manual('a', 11, { pos: 1, xiakeUid: 'h1' }), manual('b', 31));
    wear('a');
    wear('b');
    expect([words, sent.mock.calls]).toEqual([['worn', 'full'], []]);
  });
});

// Raising 11 takes two spare copies. At first only b is spare, since c is worn; d makes the
// second. Leaving the formation turns the answer to false again, whatever the copies.
it('counts only unworn copies for raising a worn manual of the formation', () => {
  const worn = manual('a', 11, { pos: 1, xiakeUid: 'h1' });
  own(worn, manual('b', 11), manual('c', 11, { pos: 2, xiakeUid: 'h1' }));
  expect(GongFaHelp.isCanUpLevel(worn)).toBe(false);
  PBgongfa.updateOne(manual('d', 11));
  expect(GongFaHelp.isCanUpLevel(worn)).toBe(true);
  PBxiake.initZhen([]);
  expect(GongFaHelp.isCanUpLevel(worn)).toBe(false);
});

// Slot 1 holds type 1. For the free slot 2 the type 2 manual leads, as another type 1 would clash.
// For slot 1 the same type leads, and type 1 is no longer listed as worn because that manual would
// be replaced.
it('offers manuals of worn types last for a free slot, and in exchange for an occupied one', () => {
  own(manual('worn', 11, { pos: 1, xiakeUid: 'h1' }), manual('same', 21), manual('free', 31));
  const ids = (slot: number) => choicesFor(heroWearer(hero()), slot).manuals.map(({ unitId }) => unitId);
  expect([ids(2), ids(1)]).toEqual([
    ['free', 'same'],
    ['same', 'free'],
  ]);
  expect([2, 1].map((slot) => choicesFor(heroWearer(hero()), slot).wornTypes)).toEqual([[1], []]);
});
