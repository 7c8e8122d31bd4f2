/*
 * Lays out the question popup, its option row and the closing popup, and makes a base class of
 * each for the code to build on. The parts are reached by the names given here, so a new name has
 * to be changed there too. Texts left empty are filled in by that code.
 */
import { box, htmlLabel, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, listRow, mainButton, name, popupFrame, progressBar, tickBox, title } from '../../../../ui/widgets/look';

/**
 * Shared by the start text and the closing text; 56 + 608 leaves the same margin of 56 on the
 * right of 720.
 */
const TEXT = { x: 56, width: 608, fontSize: 28, leading: 10 } as const;
const BUTTON = { x: 220, y: 850 } as const;

/**
 * Six rows of 84 fill the list's height of 504. The tick box takes no mouse, for the click belongs
 * to the whole row.
 */
const item = layout('uilayer/youjiangwenda/YoujiangItem.scene', 624, 84, {
  box_option: listRow({ y: 4, width: 624, height: 76 }),
  check_option: tickBox({ x: 20, y: 22, mouseEnabled: false }),
  lb_option: body('', { x: 80, width: 524, height: 84, valign: 'middle', fontSize: 28, overflow: 'shrink' }),
});
export class YoujiangItemUI extends layoutClass<typeof item>('uilayer/youjiangwenda/YoujiangItem.scene') {}

/**
 * box_answer starts hidden, so the popup opens on the start page. The bar's width of 625 is
 * repeated as BAR_WIDTH in the popup's code, and the two have to agree.
 */
const ui = layout('uilayer/youjiangwenda/Youjiangwenda.scene', 720, 980, {
  root: popupFrame(
    '有奖问答',
    { height: 980 },
    {
      box_start: box(
        { width: 720, height: 980 },
        {
          lb_title: title('', { y: 130, width: 720, align: 'center', fontSize: 34 }),
          lb_start: htmlLabel('', { y: 210, ...TEXT }),
          sp_reward: sprite({ x: 360, y: 560 }),
          btn_start: mainButton('开始答题', BUTTON),
        },
      ),
      box_answer: box(
        { width: 720, height: 980, visible: false },
        {
          box_bar: progressBar({ x: 47, y: 130, width: 625, height: 24 }),
          lb_question: name('', { x: 56, y: 180, width: 608, fontSize: 30, wordWrap: true, leading: 8 }),
          list_option: list({ x: 48, y: 300, width: 624, height: 504, cell: item, elastic: true }),
          btn_next: mainButton('', BUTTON),
        },
      ),
    },
  ),
});
export default ui;
export class YoujiangwendaUI extends layoutClass<typeof ui>('uilayer/youjiangwenda/Youjiangwenda.scene') {}

const over = layout('uilayer/youjiangwenda/YoujiangWendaOver.scene', 720, 560, {
  root: popupFrame(
    '有奖问答',
    { height: 560 },
    { lb_over: htmlLabel('', { y: 140, ...TEXT }), btn_next: mainButton('知道了', { x: 220, y: 430 }) },
  ),
});
export class YoujiangWendaOverUI extends layoutClass<typeof over>('uilayer/youjiangwenda/YoujiangWendaOver.scene') {}
