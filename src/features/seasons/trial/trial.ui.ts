/*
 * Describes the windows and cells of the trial: the main window with its two faces, a seat, a
 * stage, the challenge with its rows, and the awards. Each layout is a tree of named parts, and
 * layoutClass turns it into a base class with those names. Texts, pictures and visibility are then
 * set by the classes that extend or receive it. The constants are read while the module loads, so
 * stage has to stand above ui, and tier above challenge.
 */
import { box, image, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  redDot,
  secondButton,
  title,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Spread first into a label's settings, so what follows it there can still override a value.
 */
const CENTRED = { on: 'night', align: 'center', valign: 'middle', overflow: 'shrink' } as const;
/**
 * The plate is as wide as the seat. Half of 250 puts the figure and the glow at 125, and the stars
 * begin at 125 - 90 = 35. From y 334 the plate reaches 456, just inside the seat's height of 460.
 */
const PLATE = { width: 250, height: 122 } as const;
/**
 * Given to the waiting figure and to his name plate alike; with it on one of them alone, the two
 * would drift apart on tall screens.
 */
const NEARER = spare({ sinks: 0.4 });
/**
 * Size of a cell in the list of stages, which shows five across: 5 * 150 = 750.
 */
const STAGE = { width: 150, height: 84 } as const;

/** One seat: whoever holds it, what he is called, and the player's stars on it. */
const seat = layout('uilayer/saiji/shilian/SJQunYingDianUnit.scene', PLATE.width, 460, {
  img_nobody: image('res/room/nobody_120x230.png', { x: 65, y: 90, width: 120, height: 230, visible: false }),
  sp_eff: sprite({ x: PLATE.width / 2, y: 312 }),
  sp_model: sprite({ x: PLATE.width / 2, y: 320 }),
  btn_seat: box({ width: PLATE.width, height: 460, mouseEnabled: true }),
  _plate: plaque(
    { y: 334, ...PLATE },
    {
      lb_title: name('', { ...CENTRED, y: 4, width: PLATE.width, height: 36, fontSize: 26, color: '#f0ddac' }),
      lb_name: name('', { ...CENTRED, y: 40, width: PLATE.width, height: 38, fontSize: 27 }),
      sp_stars: sprite({ x: PLATE.width / 2 - 90, y: 80 }),
    },
  ),
});
/**
 * SeatHall places a unit by the feet of its figure, at 125 and 320. If sp_model moves here, FEET
 * over there has to move with it.
 */
export class SJQunYingDianUnitUI extends layoutClass<typeof seat>('uilayer/saiji/shilian/SJQunYingDianUnit.scene') {}

/**
 * The plate is 10 narrower than the cell, which leaves a gap between neighbours. Lock and tick lie
 * almost on the same spot; they don't meet because a locked stage lies beyond the current one and
 * a ticked one has been passed.
 */
const stage = layout('uilayer/saiji/shilian/SaijiShilianPassItem.scene', STAGE.width, STAGE.height, {
  btn_stage: plaque(
    { ...STAGE, width: STAGE.width - 10, mouseEnabled: true },
    {
      lb_stage: name('', { ...CENTRED, width: STAGE.width - 10, height: STAGE.height, fontSize: 26 }),
      img_lock: image('res/common/element/vq_lock.png', { x: 102, y: 46, width: 32, height: 32 }),
      img_done: image('res/common/element/vq_dui_01.png', { x: 104, y: 46, width: 30, height: 30 }),
    },
  ),
});
export class SaijiShilianPassItemUI extends layoutClass<typeof stage>(
  'uilayer/saiji/shilian/SaijiShilianPassItem.scene',
) {}

/**
 * Both faces begin hidden, and show() of the window makes one of them visible, so neither flashes
 * up before the store has been read. They cover the full 900 by 1600 and overlap, which is why
 * mouseThrough is set on them. The rewards sit in the middle of their plaque: 130 + 640 / 2 = 450
 * across and 1270 + 140 / 2 = 1340 down.
 */
const ui = layout('uilayer/saiji/shilian/SaijiShilianMain.scene', 900, 1600, {
  root: sceneFrame('群英试炼', 'res/season/place_seats.jpg', {
    _time: plaque(
      { x: 270, y: 126, width: 360, height: 50 },
      { lb_time: body('', { ...CENTRED, width: 360, height: 50 }) },
    ),
    box_stages: box(
      { width: 900, height: 1600, mouseThrough: true, visible: false },
      {
        // On tall screens who waits here comes nearer.
        sp_model: sprite({ x: 450, y: 1040, ...NEARER }),
        // Above the seats and their fires.
        _words: plaque(
          { x: 130, y: 400, width: 640, height: 74 },
          { lb_words: body('', { ...CENTRED, x: 20, width: 600, height: 74, fontSize: 26 }) },
        ),
        _who: plaque(
          { x: 240, y: 1056, width: 420, height: 96, ...NEARER },
          {
            img_plate: image('', { x: 20, y: 8, width: 44, height: 44 }),
            img_job: image('', { x: 22, y: 10, width: 40, height: 40 }),
            lb_name: name('', { ...CENTRED, y: 6, width: 420, height: 44, fontSize: 30 }),
            lb_power: body('', { ...CENTRED, y: 50, width: 420, height: 38, color: '#f0ddac' }),
          },
        ),
        _low: low({
          list_item: list({ x: 80, y: 1170, width: 5 * STAGE.width, height: STAGE.height, cell: stage, elastic: true }),
          _rewards: plaque({ x: 130, y: 1270, width: 640, height: 140 }),
          sp_good: sprite({ x: 450, y: 1340 }),
          btn_fight: mainButton('挑战', { x: 310, y: 1440 }),
          img_red: redDot(590, { y: 1436 }),
        }),
      },
    ),
    box_hall: box(
      { width: 900, height: 1600, mouseThrough: true, visible: false },
      {
        sp_seats: sprite({}),
        _low: low({
          _stars: plaque(
            { x: 30, y: 1110, width: 840, height: 250 },
            {
              _own: image('res/common/element/vq_pinzhistar_01.png', { x: 24, y: 18, width: 44, height: 44 }),
              lb_stars: name('', { on: 'night', x: 76, y: 18, width: 200, fontSize: 32, color: '#f0ddac' }),
              sp_bar: box({ x: 60, y: 74, width: 700, height: 150 }),
            },
          ),
          btn_award: secondButton('座主的礼', { x: 310, y: 1420 }),
        }),
      },
    ),
  }),
});
/**
 * StageLadder hands the whole object to StageHero, so a part that the ladder doesn't touch itself,
 * such as sp_model, may still be needed there; look there before renaming one.
 */
export class SaijiShilianMainUI extends layoutClass<typeof ui>('uilayer/saiji/shilian/SaijiShilianMain.scene') {}

/**
 * Six rows make the list of the challenge 6 * 96 = 576 high; from y 410 it ends at 986, above the
 * hint at 1000. A higher row would run into the hint.
 */
const ROW = { width: 640, height: 96 } as const;

/**
 * Both buttons stand at 450, 10 and the won mark lies in the same area, so a row has room for just
 * one of the three at a time.
 */
const tier = layout('uilayer/saiji/shilian/SJQunYingDianTZItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ width: ROW.width, height: 90 }),
  sp_stars: sprite({ x: 24, y: 26 }),
  lb_take: name('', { x: 28, width: 240, height: 90, valign: 'middle' }),
  lb_share: body('', { x: 270, width: 170, height: 90, valign: 'middle', fontSize: 26 }),
  btn_fight: secondButton('挑战', { small: true, x: 450, y: 10 }),
  btn_take: mainButton('夺位', { small: true, x: 450, y: 10 }),
  img_won: image('res/common/artword/vq_bg_sl.png', { x: 500, y: 10, width: 70, height: 70 }),
});
export class SJQunYingDianTZItemUI extends layoutClass<typeof tier>(
  'uilayer/saiji/shilian/SJQunYingDianTZItem.scene',
) {}

/**
 * The name has the same box as its plate, so that the centred text falls on it; move both
 * together. The hint speaks of five stars in plain words and has to change along with MOST_STARS.
 */
const challenge = layout('uilayer/saiji/shilian/SJQunYingDianTZ.scene', 720, 1060, {
  root: popupFrame(
    '',
    { height: 1060 },
    {
      _place: image('res/room/fame_3_640x270.jpg', { x: 40, y: 116, width: 640, height: 270 }),
      sp_model: sprite({ x: 200, y: 376 }),
      _plate: plaque({ x: 350, y: 200, width: 300, height: 96 }),
      lb_name: title('', { ...CENTRED, x: 350, y: 200, width: 300, height: 96, fontSize: 34 }),
      list_item: list({ x: 40, y: 410, width: ROW.width, height: 6 * ROW.height, cell: tier }),
      _hint: hint('他越使劲，赢了星越多；满五星可夺位', { width: 720, y: 1000, align: 'center' }),
    },
  ),
});
export class SJQunYingDianTZUI extends layoutClass<typeof challenge>('uilayer/saiji/shilian/SJQunYingDianTZ.scene') {}

/**
 * The box for the awards is 600 high and a row takes 190, so three rows need 570 and fit; a fourth
 * would run past the note below.
 */
const award = layout('uilayer/saiji/shilian/SJShouWeiAwardShow.scene', 720, 820, {
  root: popupFrame(
    '座主的礼',
    { height: 820 },
    {
      box_awards: box({ x: 40, y: 120, width: 640, height: 600 }),
      lb_note: hint('', { width: 720, y: 748, align: 'center' }),
    },
  ),
});
export class SJShouWeiAwardShowUI extends layoutClass<typeof award>('uilayer/saiji/shilian/SJShouWeiAwardShow.scene') {}

/**
 * The ground is 182 high in a row of 190, which leaves a gap of 8 between rows. The label has the
 * ground's height, so its text stays in the middle of it.
 */
const awardRow = layout('uilayer/saiji/shilian/SJShouWeiAward.scene', 640, 190, {
  _ground: innerPanel({ width: 640, height: 182 }),
  lb_seat: name('', { x: 20, width: 150, height: 182, valign: 'middle', align: 'center' }),
  sp_good: sprite({ x: 390, y: 92 }),
});
export class SJShouWeiAwardUI extends layoutClass<typeof awardRow>('uilayer/saiji/shilian/SJShouWeiAward.scene') {}
