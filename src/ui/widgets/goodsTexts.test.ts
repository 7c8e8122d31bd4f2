/*
 * Checks that a tool's price becomes a picture in the question, while YuanBao keeps its type
 * number in the brackets.
 */
import { expect, it } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { AttrId } from '../../defs/GameEnum';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { askPrice } from './goodsTexts';

it.each([
  [`${AttrId.YuanBao}_0_20`, /^花\[105\]20补3天$/],
  [`${AttrId.Tool}_5_1`, /^花<img [^>]*item\/3005\.png[^>]*>1补3天$/],
])('names the price %s in a question', (price, text) => {
  // The icon 3005, not the id 5, names the expected picture.
  fillTables({ item: ['id name quality desc icon hc', '5 木牌 3 旧牌 3005 '] });
  expect(askPrice('花[{0}]{1}补{2}天', ItemCreateHelp.createItemByString(price), 3)).toMatch(text);
});
