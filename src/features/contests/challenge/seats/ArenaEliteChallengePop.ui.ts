/*
 * Lays out the pop-up for challenging a seat, from the count of losers at the top to the button at
 * the bottom. Whatever depends on the seat's state starts hidden, so nothing wrong is seen before
 * the view knows that state.
 */
import { layout, layoutClass, panel, sprite } from '../../../../engine';
import { body, hint, innerPanel, mainButton, name, popupFrame, secondButton } from '../../../../ui/widgets/look';

/**
 * Three lines share this one spot. The view compares the state with a different value for each, so
 * at most one of them is visible at a time.
 */
const STATE = { y: 556, width: 720, align: 'center', visible: false } as const;

const ui = layout('uilayer/arenaelite/ArenaEliteChallengePop.scene', 720, 720, {
  root: popupFrame(
    '挑战席位',
    { height: 720 },
    {
      _tried: hint('已有人败于此席', { x: 56, y: 132 }),
      lb_num: name('', { x: 440, y: 126, width: 224, align: 'right' }),
      _panel: innerPanel({ x: 36, y: 184, width: 648, height: 188 }),
      pn_units: panel(
        { x: 52, y: 212, width: 616, height: 132, horizontal: true, elastic: true },
        { spr_units: sprite() },
      ),
      _power: body('推荐战力', { x: 56, y: 400 }),
      lb_power: name('', { x: 440, y: 394, width: 224, align: 'right', color: '#964a14' }),
      btn_record: secondButton('挑战录', { x: 276, y: 456, small: true }),
      lb_lock: body('', { ...STATE, color: '#a62e24' }),
      lb_cd: body('', STATE),
      lb_self: body('此席正由你坐着', STATE),
      btn_challenge: mainButton('挑战', { x: 220, y: 590, visible: false }),
    },
  ),
});
export default ui;
export class ArenaEliteChallengePopUI extends layoutClass<typeof ui>(
  'uilayer/arenaelite/ArenaEliteChallengePop.scene',
) {}
