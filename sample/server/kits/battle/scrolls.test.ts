/*
 * Checks that the texts of scrolls turn into the promised growth of health and attack, and that
 * `keepsItsWord` tells scrolls that work from others, first with sample texts and then with the
 * whole table.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';
import { ownSide } from './fight';
import { keepsItsWord, withScrolls } from './scrolls';

test('scrolls make heroes as strong as they promise; others are not offered', () => {
  const server = testServer();
  LocalClient.enter(server, 'wick');
  const plain = ownSide(server.players.get('wick')!);
  const [before] = plain.fighters;
  const grownBy = (text: string, victories = 0) => {
    const [after] = withScrolls(plain, [text], victories).fighters;
    const share = (field: 'hpMax' | 'attack') => Math.round((100 * after![field]) / before![field] - 100);
    return [share('hpMax'), share('attack')];
  };
  expect(grownBy('全队攻击提高14%，直到战役结束')).toEqual([0, 14]);
  // Growth counts once for each victory: 20% times 2 gives 40%, on health and attack alike.
  expect(grownBy('每胜一战，全队属性提高20%', 2)).toEqual([40, 40]);
  // One stands where six could.
  expect(grownBy('上阵人数越少，攻击越高，每缺一人20%')).toEqual([0, 100]);
  expect(['每战之后，全队回复14%气血', '视野扩大17格'].map(keepsItsWord)).toEqual([true, false]);
});

test('every scroll of the tables can be found, for it does what it says', () => {
  const server = testServer();
  const texts = server.idsOf('canjuan').map((id) => server.row('canjuan', id)?.ms ?? '');
  // Compares the failing texts themselves, so a failure names the scrolls that have no effect
  // here.
  expect(texts.filter((text) => !keepsItsWord(text))).toEqual([]);
});
