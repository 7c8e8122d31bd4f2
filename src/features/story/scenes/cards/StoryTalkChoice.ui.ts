/*
 * Lays out a dialogue with its speakers, its text and a group of two answers that stays hidden
 * until the text is written. The touch area comes before that group in the tree, so the buttons
 * lie above it and get their own touches.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { secondButton } from '../../../../ui/widgets/look';
import { low } from '../../../../ui/widgets/low.ui';
import { speakers, talkText } from '../talk/talkParts.ui';

/* @__NO_SIDE_EFFECTS__ */
const answer = (y: number) => secondButton('', { x: 296, y, width: 572, height: 92, labelSize: 32 });

/**
 * Each glow sits at its button's centre: 296 + 572 / 2 = 582 across, and 310 + 92 / 2 = 356 or 440
 * + 46 = 486 down.
 */
const ui = layout('uilayer/talk/StoryTalkChoice.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _low: low({
        ...speakers(),
        lb_cnt: talkText(),
        /** A touch beside the answers points them out. */
        btn_chofocus: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
        spr_choroot: sprite(
          { visible: false },
          {
            eff_cho0: sprite({ x: 582, y: 356, scaleX: 4, scaleY: 0.7 }),
            eff_cho1: sprite({ x: 582, y: 486, scaleX: 4, scaleY: 0.7 }),
            // In the sky, above the heads of those whom the answers are about.
            btn_choice0: answer(310),
            btn_choice1: answer(440),
          },
        ),
      }),
    },
  ),
});
export default ui;
export class StoryTalkChoiceUI extends layoutClass<typeof ui>('uilayer/talk/StoryTalkChoice.scene') {}
