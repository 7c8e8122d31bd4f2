/*
 * Describes the victory screen and derives the class that its view extends. Texts, bar and rewards
 * take their heights from BAND, so they follow when it is moved. Most of what depends on the fight
 * starts hidden, and the view turns it on as its steps come due. The title and the foot are groups
 * of their own inside box_all, because fitHeight shifts them against it.
 */
import { box, htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { body, divider, hint, name, paper, progressBar, secondButton, title, veil } from '../../../ui/widgets/look';

const TITLE = 'res/fightresult/bg_sl.png';
/**
 * The anchor in the middle lets the title shrink from 1.5 to 1 around its centre. y is left out
 * because the two images start at different heights, 180 and 420.
 */
const TITLE_PLACE = { x: 450, width: 460, height: 244, anchorX: 0.5, anchorY: 0.5 };
/**
 * Reaches from -120 to 1020, so its side edges lie outside the 900 of the layout. Its lower edge
 * is at 1370, above the buttons at 1396. The short band ends there too: 900 + 342 + 128.
 */
const BAND = { x: -120, y: 900, width: 1140, height: 470 };
/** Where the fight has brought nothing, only its best fighter is named. */
const SHORT_BAND = 128;
/** So much lower everything stands then. */
export const LOWER = BAND.height - SHORT_BAND;

/** The victor stands over a band of paper with what the fight has brought. */
const ui = layout('uilayer/battle/BattleResultVictory.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      imgBack: veil(),
      box_all: box(
        { width: 900, height: 1600, mouseThrough: true },
        {
          sprTop: sprite(
            {},
            {
              sprResultBottom: sprite({ x: 450, y: 180 }),
              imgResult: image(TITLE, { ...TITLE_PLACE, y: 180 }),
              imgResult2: image(TITLE, { ...TITLE_PLACE, y: 420, visible: false }),
              sprResultTop: sprite({ x: 450, y: 180 }),
            },
          ),
          // Before all that shines.
          sprUnit: sprite({ x: 450, y: 890, visible: false }),
          img_band: paper(BAND),
          img_short: paper({ ...BAND, height: SHORT_BAND, visible: false }),
          laName: name('', { y: BAND.y + 28, width: 900, align: 'center', fontSize: 32 }),
          laGongxian: body('', { y: BAND.y + 72, width: 900, align: 'center' }),
          img_line: divider({ x: 170, y: BAND.y + 112 }),
          lb_info: htmlLabel('', {
            x: 60,
            y: BAND.y + 144,
            width: 780,
            align: 'center',
            fontSize: 28,
            color: '#2b3538',
          }),
          box_exp: box({ x: 200, y: BAND.y + 190, visible: false }, { _bar: progressBar({ width: 500, height: 28 }) }),
          pn_reward: panel(
            { x: 60, y: BAND.y + 236, width: 780, height: 180, vertical: true, elastic: true },
            { spReward: sprite() },
          ),
          sprFoot: box(
            { width: 900, height: 1600, mouseThrough: true },
            {
              btnTongji: secondButton('统计', { small: true, x: 706, y: 1396, visible: false }),
              btnNextwar: secondButton('', { x: 310, y: 1396, visible: false }),
              laNextwarTip: hint('', { y: 1410, width: 680, align: 'center' }),
              sprShare: box(
                { x: 40, y: 1396, width: 260, height: 90, visible: false },
                {
                  btnShare: secondButton('分享', { small: true }),
                  laShare: hint('', { y: 66, width: 500 }),
                },
              ),
              tfContinue: title('点击任意处继续', {
                on: 'night',
                y: 1500,
                width: 900,
                align: 'center',
                fontSize: 30,
                visible: false,
              }),
            },
          ),
        },
      ),
    },
  ),
});
export default ui;
/**
 * Typed by the layout above, so a child renamed there has to be renamed in BattleResultVictory as
 * well.
 */
export class BattleResultVictoryUI extends layoutClass<typeof ui>('uilayer/battle/BattleResultVictory.scene') {}
