/*
 * Describes the defeat screen and one row of its advice, and derives the base classes that the
 * view and the row extend. The column yields the rows fun1 to fun4, each built from the item
 * layout. BattleFailItem is imported as a type only, since its own file needs this one at run
 * time; BattleResultFail imports it so that it registers itself for the row's path.
 */
import { box, column, image, inner, label, layout, layoutClass } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { body, hint, listRow, paper, secondButton, title, veil } from '../../../ui/widgets/look';
import type { BattleFailItem } from './BattleFailItem';

/**
 * The background is 124 high and the rows stand 144 apart, which leaves 20 between them. laInfo
 * starts at its place for a locked system; setData moves it.
 */
const item = layout('uilayer/battle/BattleFailItem.scene', 720, 132, {
  img_bg: listRow({ width: 720, height: 124, mouseEnabled: true }),
  imgIcon: image('', { x: 24, y: 18, width: 86, height: 86 }),
  laInfo: body('', { x: 136, y: 28, width: 440, fontSize: 28 }),
  laTiaojian: hint('', { x: 136, y: 74, width: 440 }),
  sprGo: label('前往', { x: 604, y: 44, fontSize: 28, bold: true, font: 'serif', color: '#b33b2b' }),
});
export class BattleFailItemUI extends layoutClass<typeof item>('uilayer/battle/BattleFailItem.scene') {}

/** On long screens it stands nearer to the middle. */
const LOWER = spare({ sinks: 0.4 });

/**
 * Four rows reach from 110 to 110 + 3 * 144 + 124 = 666 inside sprFuns, within the 700 of the
 * paper band.
 */
const ui = layout('uilayer/battle/BattleResultFail.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      imgBack: veil(),
      imgResult: image('res/fightresult/bg_sb.png', {
        x: 450,
        y: 330,
        width: 460,
        height: 244,
        anchorX: 0.5,
        anchorY: 0.5,
        ...LOWER,
      }),
      sprFuns: box(
        { x: 0, y: 500, width: 900, height: 720, ...LOWER },
        {
          _band: paper({ x: 50, width: 800, height: 700 }),
          imgTishen: title('歇一歇，再变强一点', { y: 42, width: 900, align: 'center' }),
          _items: column('fun', 4, 144, () => inner<BattleFailItem>(item), { x: 90, y: 110 }),
        },
      ),
      btnTongji: secondButton('统计', { small: true, x: 682, y: 1230, ...LOWER }),
      tfContinue: title('点击任意处继续', {
        on: 'night',
        y: 1500,
        width: 900,
        align: 'center',
        fontSize: 30,
        ...spare({ sinks: 1 }),
      }),
    },
  ),
});
export default ui;
export class BattleResultFailUI extends layoutClass<typeof ui>('uilayer/battle/BattleResultFail.scene') {}
