/*
 * Lays out the battle report window and the hero cell that both of its lists repeat. Texts and
 * pictures left empty here are filled by the code that opens the window; members with a leading
 * underscore are fixed decoration that it never touches.
 */
import { htmlLabel, image, label, layout, layoutClass, list } from '../../engine';
import { innerPanel, name, popupFrame } from '../../ui/widgets/look';

const CELL = 150;
/**
 * Full width of the health bar, 2 less than the track on either side (130 - 4). The report code
 * scales from the same number, so bar and track have to change together.
 */
export const HERO_BLOOD = 126;

const hero = layout('uilayer/war/BattleReportHero.scene', CELL, 176, {
  img_quabg: image('', { x: 9, width: 132, height: 132 }),
  img_icon: image('', { x: 9, width: 132, height: 132 }),
  img_lxbg: image('', { x: 2, y: -6, width: 44, height: 44 }),
  img_lx: image('', { x: 2, y: -6, width: 44, height: 44 }),
  lbl_curnum: label('', {
    x: 14,
    y: 100,
    width: 120,
    align: 'right',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  img_yzw: label('倒下', {
    x: 9,
    y: 46,
    width: 132,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 34,
    color: '#fa9a88',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  _track: image('res/common/element/vq_progressbg.png', {
    x: 10,
    y: 142,
    width: 130,
    height: 16,
    sliceGrid: '6,8,6,8',
  }),
  pn_pro: image('res/common/element/vq_progress_jade.png', {
    x: 12,
    y: 144,
    width: HERO_BLOOD,
    height: 12,
    sliceGrid: '5,6,5,6',
  }),
});
export class BattleReportHeroUI extends layoutClass<typeof hero>('uilayer/war/BattleReportHero.scene') {}

const WIDTH = 820;
/**
 * A panel ends at 106 + 404 = 510, which leaves 16 before the second one at 526.
 */
const side = (y: number, text: string) =>
  innerPanel({ x: 30, y, width: WIDTH - 60, height: 404 }, { _name: name(text, { x: 26, y: 14, fontSize: 28 }) });
/**
 * Three cells take 3 * 150 + 2 * 16 = 482 of the 500, and two rows 2 * 176 + 6 = 358 of the 364.
 * Each list starts 20 below the top of its panel.
 */
const heroes = (y: number) =>
  list({ x: 250, y, width: 500, height: 364, cell: hero, repeatX: 3, spaceX: 16, spaceY: 6 });
const won = (y: number) => image('', { x: 56, y, width: 150, height: 110 });

/** A fight of the player on a battlefield, whoever has begun it. */
const ui = layout('uilayer/war/BattleReport.scene', WIDTH, 1080, {
  root: popupFrame(
    '战报',
    { width: WIDTH, height: 1080 },
    {
      _enemy: side(106, '对手'),
      img_statusenemy: won(220),
      lst_enemy: heroes(126),
      _mine: side(526, '自己'),
      img_statusmy: won(640),
      lst_my: heroes(546),
      lb_des: htmlLabel('', {
        x: 50,
        y: 956,
        width: 720,
        align: 'center',
        fontSize: 28,
        color: '#2b3538',
        wordWrap: true,
      }),
    },
  ),
});
export default ui;
export class BattleReportUI extends layoutClass<typeof ui>('uilayer/war/BattleReport.scene') {}
