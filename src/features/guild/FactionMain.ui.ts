/*
 * Lays out the guild's yard on a canvas of 900 by 1600: a valley in a frame, nine houses in three
 * columns, two signs at the right and a plaque for the note. `house` turns a place number into a
 * position and hangs the name and any red dot on the button. The keys given to the children are
 * the names by which FactionMain reaches them, so renaming one here means renaming it there.
 */
import { box, button, type Children, image, layout, layoutClass, panel } from '../../engine';
import { namedSign, plaque, redDot, title } from '../../ui/widgets/look';

/**
 * Shared by the ground, the frame and the box of houses, which therefore move together. The houses
 * count their positions from its corner.
 */
const YARD = { x: 22, y: 476, width: 856, height: 950 } as const;
const HOUSE = { width: 240, height: 222 } as const;
const NAME = { width: 150, height: 48 } as const;
const COLUMNS = 3;
/** From one house of a row to the next. */
export const HOUSE_STEP = 254;

/** A house of the guild's yard that leads to one of its screens. */
/* @__NO_SIDE_EFFECTS__ */
function house<C extends Children>(place: number, picture: string, text: string, children: C) {
  // On the right two signs stand beside the houses, above them the news.
  const x = 8 + (place % COLUMNS) * HOUSE_STEP;
  // Places count from 0, row by row. Place 7 is column 1 of row 2, so x is 8 + 254 = 262 and y is
  // 68 + 2 * 298 = 664. A house with its plaque is 222 + 48 = 270 high, which leaves 28 between
  // rows and ends the last one at 934, within the yard's 950.
  const y = 68 + Math.floor(place / COLUMNS) * 298;
  return button(
    `res/faction/build/${picture}.png`,
    { x, y, ...HOUSE },
    {
      _plaque: plaque(
        { x: (HOUSE.width - NAME.width) / 2, y: HOUSE.height, ...NAME, mouseEnabled: true },
        { _name: title(text, { on: 'night', ...NAME, fontSize: 27, align: 'center', valign: 'middle' }) },
      ),
      ...children,
    },
  );
}

/**
 * At y 214 the dot begins just above the name plaque, which starts at 222.
 */
const DOT = { x: 176, y: HOUSE.height - 8 } as const;

/** Stands on the common frame of half-screen views, above the main view's buttons. */
const ui = layout('uilayer/faction/FactionMain.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      /** The lower part of a valley. */
      _ground: panel(
        { ...YARD, touchScroll: false },
        { _valley: image('res/map/factionyard_1140x1480.jpg', { x: -180, y: -500, width: 1140, height: 1480 }) },
      ),
      _edge: image('res/room/frame.png', { ...YARD, sliceGrid: '36,36,36,36' }),
      _yard: box(YARD, {
        btn_hmc: house(0, 'cangshu', '花名册', { red_hmc: redDot(0, DOT) }),
        btn_dating: house(1, 'zhuangyuan', '大厅', { red_dating: redDot(0, DOT) }),
        btn_huoyue: house(2, 'leitai', '活跃', { red_huoyue: redDot(0, DOT) }),
        btn_juanxian: house(3, 'simiao', '捐献', { red_juanxian: redDot(0, DOT) }),
        btn_hongbao: house(4, 'kezhan', '红包', { red_hongbao: redDot(0, DOT) }),
        btn_shop: house(5, 'shangdian', '小库', {}),
        btn_canku: house(6, 'liangcang', '仓库', {}),
        btn_xiulian: house(7, 'baota', '修炼', { red_xiulian: redDot(0, DOT) }),
        btn_lingdi: house(8, 'chengmen', '领地', { red_lingdi: redDot(0, DOT) }),
      }),
      btn_yunbiao: namedSign('res/common/funcicon/yunbiao.png', '运镖', 76, { x: 790, y: 560 }),
      btn_zhan: namedSign('res/common/funcicon/leitai.png', '帮会战', 76, { x: 790, y: 690 }),
      spr_tipscnt: plaque(
        { x: 60, y: 482, width: 780, height: 58 },
        {
          tips_des: title('', {
            on: 'night',
            x: 24,
            width: 732,
            height: 58,
            fontSize: 26,
            align: 'center',
            valign: 'middle',
            wordWrap: true,
            overflow: 'shrink',
          }),
        },
      ),
    },
  ),
});
export default ui;
/**
 * FactionMain finds an open yard by this class's `path`, so the path here and the one given to
 * `layout` should stay the same.
 */
export class FactionMainUI extends layoutClass<typeof ui>('uilayer/faction/FactionMain.scene') {}
