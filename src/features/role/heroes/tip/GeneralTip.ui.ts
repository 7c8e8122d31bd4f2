/*
 * Lays out the popup about a hero and the row for one of his skills. The frame has the figure in a
 * panel on the left, name and texts beside it, and skills and bonds below. The skill rows aren't
 * part of the frame: GeneralTip adds them to the empty sprite sp_skill, which marks where they
 * start.
 */
import { htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../../engine';
import { body, divider, hint, name, plaque, popupFrame } from '../../../../ui/widgets/look';

/**
 * The description ends at 42 + 76 = 118, exactly the pitch at which GeneralTip stacks the rows,
 * and longer text shrinks to stay inside. Three rows take 354 of the 364 points between sp_skill
 * at 652 and the bonds heading at 1016; a fourth would run into the heading.
 */
const skill = layout('uilayer/general/GeneralTipSkill.scene', 640, 104, {
  img_icon: image('', { width: 88, height: 88 }),
  lb_name: name('', { x: 108, y: 4, fontSize: 27 }),
  lb_des: hint('', { x: 108, y: 42, width: 530, height: 76, wordWrap: true, overflow: 'shrink' }),
});
export class GeneralTipSkillUI extends layoutClass<typeof skill>('uilayer/general/GeneralTipSkill.scene') {}

/** What a hero is: figure, rank, tale, skills and bonds. */
const ui = layout('uilayer/general/GeneralTip.scene', 760, 1240, {
  root: popupFrame(
    '侠客',
    { width: 760, height: 1240 },
    {
      _scene: panel(
        { x: 44, y: 128, width: 320, height: 440 },
        {
          _picture: image('res/room/oath_2_320x440.jpg', { width: 320, height: 440 }),
          spr_back: sprite({ x: 160, y: 400, scaleX: 0.56, scaleY: 0.56 }),
          spr_xiake: sprite({ x: 160, y: 416 }),
        },
      ),
      img_zizhi: image('', { x: 56, y: 142 }),
      lb_name: name('', { x: 392, y: 134, fontSize: 44 }),
      img_zhiye: image('', { x: 654, y: 138, width: 54, height: 54 }),
      lb_epithet: hint('', { x: 392, y: 196 }),
      _line: divider({ x: 384, y: 236, width: 330 }),
      lb_des: body('', { x: 392, y: 270, width: 322, wordWrap: true, leading: 8 }),
      _saying: plaque(
        { x: 384, y: 468, width: 330, height: 100 },
        {
          lb_saying: body('', {
            on: 'night',
            x: 18,
            width: 294,
            height: 100,
            align: 'center',
            valign: 'middle',
            wordWrap: true,
            leading: 4,
            color: '#f0ddac',
          }),
        },
      ),
      _skills: name('武学', { x: 56, y: 602, fontSize: 30 }),
      sp_skill: sprite({ x: 60, y: 652 }),
      _bonds: name('缘分', { x: 56, y: 1016, fontSize: 30 }),
      lb_bonds: htmlLabel('', { x: 60, y: 1064, width: 640, fontSize: 26, color: '#2b3538', leading: 8 }),
    },
  ),
});
export default ui;
export class GeneralTipUI extends layoutClass<typeof ui>('uilayer/general/GeneralTip.scene') {}
