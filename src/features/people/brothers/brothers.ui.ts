/*
 * Describes the screens and pop-ups of the brotherhood as trees of nodes. Each `layout` ties a
 * tree to a scene path and a size, and the class exported after it offers the nodes under that
 * path. Small builders carry what several trees share: the garden behind full screens, the four
 * places, the list of people and the row of a ceremony level. Code such as JieYiType reaches nodes
 * directly by name, however deep they are nested, so a name must be unique within its layout and
 * can't change here alone.
 */
import {
  box,
  type Children,
  image,
  layout,
  layoutClass,
  list,
  type NodeProps,
  sprite,
  textInput,
} from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import {
  body,
  helpButton,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
  title,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { ROW } from './persons.ui';

const SCREEN = { width: 900, height: 1600 } as const;

// ---- full screens in the garden where brotherhoods are sworn ----

/** Without a title bar the boughs hang down from the screen's upper edge. */
/* @__NO_SIDE_EFFECTS__ */
function garden<C extends Children>(children: C, top: NodeProps = { y: 0 }) {
  // The children are spread last, so one called `_night` or `_garden` would replace the background
  // here.
  return box(SCREEN, {
    _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
    _garden: room('oath', top),
    ...children,
  });
}

/** The brotherhood's name over its four places, which keep to the lower edge with what stands `below`. */
/* @__NO_SIDE_EFFECTS__ */
function places<C extends Children>(below: C) {
  // Plate and name share one rectangle, which centres the text on the plate; move both together.
  // What stands `below` joins `spr_places` in the same lower group.
  return {
    _plate: plaque({ x: 230, y: 110, width: 440, height: 92 }),
    lb_jyname: title('', { on: 'night', x: 230, y: 110, width: 440, height: 92, align: 'center', valign: 'middle' }),
    btn_sm: helpButton({ x: 806, y: 128 }),
    _low: low({ spr_places: sprite({ x: 16, y: 1232 }), ...below }),
  };
}

/** Beside the player there is room for three more. */
const FEET = 1010;
/**
 * The four places are 219 apart: 121, 340, 559, 778. The player takes the second, and the rest
 * become FREE. An empty figure is 220 wide and starts 110 left of its place, so the first one runs
 * from 11 to 231, centred on 121.
 */
const [PLAYER, ...FREE] = [340, 121, 559, 778] as const;

/* @__NO_SIDE_EFFECTS__ */
const freePlace = (place: 0 | 1 | 2) =>
  image(`res/room/nobody_${place}.png`, { x: FREE[place] - 110, y: FEET - 480, width: 220, height: 500 });

/**
 * The empty object passed as `top` matters: leaving it out would bring in the default `{ y: 0 }`
 * of `garden`.
 */
const none = layout('uilayer/jieyi/JieYiNorela.scene', SCREEN.width, SCREEN.height, {
  root: garden(
    {
      _low: low({
        _free1: freePlace(0),
        _free2: freePlace(1),
        _free3: freePlace(2),
        _light: image('res/room/light.png', { x: PLAYER - 110, y: FEET - 30, width: 220, height: 60 }),
        spr_hero: sprite({ x: PLAYER, y: FEET }),
        _paper: paper(
          { x: 90, y: 1060, width: 720, height: 420 },
          {
            _head: title('一碗面，分四份', { y: 44, width: 720, align: 'center' }),
            _text: body('邀上一到三位故人，起个名号，摆一场仪式。\n从此路上有人等你，也有人管你少喝两杯。', {
              x: 60,
              y: 124,
              width: 600,
              align: 'center',
              leading: 14,
              wordWrap: true,
            }),
            btn_create: mainButton('立名号', { x: 220, y: 280 }),
          },
        ),
      }),
    },
    {},
  ),
});
/**
 * `typeof none` is gone at run time, so the path is all that links this class to its layout. Both
 * strings must stay equal, here and in the pairs below.
 */
export class JieYiNorelaUI extends layoutClass<typeof none>('uilayer/jieyi/JieYiNorela.scene') {}

/**
 * The button goes through `places` and so lands in the lower group together with the places
 * themselves.
 */
const group = layout('uilayer/jieyi/JieYiCreateRoom.scene', SCREEN.width, SCREEN.height, {
  root: garden(places({ btn_invit: mainButton('开始结义', { x: 310, y: 1508 }) })),
});
export class JieYiCreateRoomUI extends layoutClass<typeof group>('uilayer/jieyi/JieYiCreateRoom.scene') {}

/**
 * Shares the plate and places of the group's screen, but has a fixed saying where that one has its
 * button.
 */
const sworn = layout('uilayer/jieyi/JieYiHaveRela.scene', SCREEN.width, SCREEN.height, {
  root: garden(
    places({
      _saying: plaque({ x: 200, y: 1496, width: 500, height: 68, alpha: 0.85 }),
      _words: name('一碗面，分四份。', {
        on: 'night',
        x: 200,
        y: 1496,
        width: 500,
        height: 66,
        align: 'center',
        valign: 'middle',
      }),
    }),
  ),
});
export class JieYiHaveRelaUI extends layoutClass<typeof sworn>('uilayer/jieyi/JieYiHaveRela.scene') {}

// ---- pop-ups ----

const naming = layout('uilayer/jieyi/JieYiCreate.scene', 720, 440, {
  root: popupFrame(
    '名号',
    { height: 440 },
    {
      _hint: hint('二到四个字，写在旗上，风大也看得清', { y: 132, width: 720, align: 'center' }),
      _field: innerPanel({ x: 130, y: 186, width: 460, height: 80 }),
      inp_name: textInput({
        x: 150,
        y: 186,
        width: 420,
        height: 80,
        prompt: '写下名号',
        promptColor: '#74746a',
        color: '#2b3538',
        fontSize: 30,
      }),
      btn_yes: mainButton('就叫这个', { x: 220, y: 306 }),
    },
  ),
});
export class JieYiCreateUI extends layoutClass<typeof naming>('uilayer/jieyi/JieYiCreate.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function people(rows: number) {
  // Every row counts with its gap of 8, the last one included, so `people(7)` is 7 * (ROW.height +
  // 8) high.
  return list({ x: 46, y: 132, width: ROW.width, height: rows * (ROW.height + 8), spaceY: 8 });
}

/**
 * `img_list_no` starts hidden and holds the hint as its child, so the two appear together. The
 * hint begins at 300 - 190 = 110 and is 500 wide, which centres it on 360, the middle of the
 * pop-up.
 */
const invite = layout('uilayer/jieyi/JieYiInvite.scene', 720, 1040, {
  root: popupFrame(
    '相邀',
    { height: 1040 },
    {
      lst_cnt: people(7),
      img_list_no: image(
        'res/common/funcicon/haoyou.png',
        { x: 300, y: 420, width: 120, height: 120, visible: false },
        { _nobody: hint('没有可以相邀的故人', { x: -190, y: 140, width: 500, align: 'center' }) },
      ),
    },
  ),
});
export class JieYiInviteUI extends layoutClass<typeof invite>('uilayer/jieyi/JieYiInvite.scene') {}

/**
 * Six rows from y 132 stay above the button at y 900 as long as 6 * (ROW.height + 8) is at most
 * 768, that is, up to a row height of 120.
 */
const invited = layout('uilayer/jieyi/JieYiBeInvite.scene', 720, 1020, {
  root: popupFrame(
    '结义帖',
    { height: 1020 },
    { lst_cnt: people(6), btn_refall: quietButton('全部婉拒', { x: 220, y: 900 }) },
  ),
});
export class JieYiBeInviteUI extends layoutClass<typeof invited>('uilayer/jieyi/JieYiBeInvite.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function level<C extends Children>(index: number, children: C) {
  // Rows are 124 high and start 136 apart, which leaves a gap of 12. Index 2 runs from 136 + 272 =
  // 408 to 532, within the pop-up's 580.
  return listRow(
    { x: 46, y: 136 + index * 136, width: 628, height: 124 },
    { _icon: image('res/common/resicon/105.png', { x: 264, y: 40, width: 44, height: 44 }), ...children },
  );
}
/**
 * The height equals that of the row in `level`, so that `middle` centres the text on the row.
 */
const LEVEL = { x: 32, height: 124, valign: 'middle' } as const;
/**
 * The icon ends at 264 + 44 = 308; the cost follows 8 further right.
 */
const COST = { x: 316, height: 124, valign: 'middle' } as const;
const CHOOSE = { x: 440, y: 28, small: true } as const;

/**
 * The suffixes 0 to 2 are the levels that JieYiType passes to `showLevel`. Names and costs start
 * empty because it fills them from the table.
 */
const levels = layout('uilayer/jieyi/JieYiType.scene', 720, 580, {
  root: popupFrame(
    '席面',
    { height: 580 },
    {
      _low: level(0, { lb_ch0: name('', LEVEL), lb_use0: name('', COST), btn_ch0: secondButton('摆这桌', CHOOSE) }),
      _middle: level(1, { lb_ch1: name('', LEVEL), lb_use1: name('', COST), btn_ch1: secondButton('摆这桌', CHOOSE) }),
      _high: level(2, { lb_ch2: name('', LEVEL), lb_use2: name('', COST), btn_ch2: secondButton('摆这桌', CHOOSE) }),
    },
  ),
});
export class JieYiTypeUI extends layoutClass<typeof levels>('uilayer/jieyi/JieYiType.scene') {}
