/*
 * Describes the screens for giving rewards from the common stores: the cell of the stores, the
 * main window, the amount popup, the member list and the chest. Each is a constant tree made by
 * `layout`, from which `layoutClass` makes the class that the code extends or creates; the tree's
 * type gives that class its named nodes. Renaming a node therefore also touches the code that
 * reads it through `ui` or `this`. Texts and pictures given here are starting values, and several
 * are replaced at run time.
 */
import { box, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { personList } from '../../../kits/people/PersonList.ui';
import { countRow } from '../../../ui/widgets/countRow.ui';
import {
  body,
  hint,
  itemCellNodes,
  mainButton,
  name,
  plaque,
  popupFrame,
  secondButton,
  windowFrame,
} from '../../../ui/widgets/look';

/**
 * Used by the cell and by the list that holds it, so that both change size together.
 */
const CELL = { width: 156, height: 178 } as const;

/** A thing of the stores: how much is left, and whether some of it is chosen. */
const cell = layout('uilayer/saiji2/shangci/SaijiShangciItem2.scene', CELL.width, CELL.height, {
  _place: image('res/common/element/vq_itembg.png', { x: 12, width: 132, height: 132 }),
  box_item: box({ x: 12, width: 132, height: 132 }, itemCellNodes()),
  img_chosen: image('res/common/element/vq_dui_01.png', { x: 96, y: -4, width: 52, height: 52, visible: false }),
  lb_left: body('', { x: 10, y: 138, width: CELL.width - 20, align: 'center', fontSize: 26, overflow: 'shrink' }),
});
/**
 * The tick comes after the item in the tree and overlaps its upper right corner, so it has to stay
 * behind it in this order to lie on top. It starts hidden; a refresh shows it once some of the
 * thing is chosen.
 */
export class SaijiShangciItem2UI extends layoutClass<typeof cell>('uilayer/saiji2/shangci/SaijiShangciItem2.scene') {}

/**
 * Top edge of the paper; what lies on it is placed from here. The list starts at 692 and is 4 *
 * 178 - 10 = 702 high, so it ends at 1394, just above the buttons at 1420.
 */
const PAPER_Y = 600;
const NIGHT_TEXT = { on: 'night', align: 'center' } as const;

/**
 * `sp_chosen` stands at x 605, the middle of its plaque (360 + 490 / 2), because the chosen goods
 * are laid out centred around it. `lb_nobody` lies over the same plaque and is hidden as soon as a
 * member is chosen. `sp_head` is last in its box, so the member's head covers the ground picture.
 */
const window = layout('uilayer/saiji2/shangci/SaijiShangci2.scene', 900, 1600, {
  root: windowFrame(
    '势力赏赐',
    {
      _who: plaque({ x: 50, y: 200, width: 290, height: 330 }),
      btn_head: box(
        { x: 120, y: 226, width: 150, height: 150, mouseEnabled: true },
        {
          _ground: image('res/common/element/vq_rolebg_01.png', { width: 150, height: 150 }),
          img_add: image('res/common/element/vq_add_01.png', { x: 43, y: 43, width: 64, height: 64 }),
          sp_head: sprite(),
        },
      ),
      lb_member: name('', { ...NIGHT_TEXT, x: 60, y: 396, width: 270, overflow: 'shrink' }),
      btn_change: secondButton('选成员', { small: true, x: 111, y: 446 }),
      _things: plaque({ x: 360, y: 200, width: 490, height: 330 }),
      sp_chosen: sprite({ x: 605, y: 316 }),
      lb_nobody: body('先选一位成员，再点库里的东西', { ...NIGHT_TEXT, x: 380, y: 300, width: 450 }),
      lb_count: body('', { ...NIGHT_TEXT, x: 360, y: 484, width: 490 }),
      _title: name('库中之物', { x: 54, y: PAPER_Y + 30, fontSize: 32 }),
      lb_need: hint('', { x: 400, y: PAPER_Y + 38, width: 446, align: 'right' }),
      lst_pool: list({
        x: 56,
        y: PAPER_Y + 92,
        width: 5 * CELL.width + 8,
        height: 4 * CELL.height - 10,
        cell,
        repeatX: 5,
        elastic: true,
      }),
      btn_all: secondButton('一键赏赐', { x: 130, y: 1420 }),
      btn_ok: mainButton('赏赐', { x: 490, y: 1420 }),
    },
    { help: true, place: 'guild', placeHeight: 520, paperY: PAPER_Y, paperHeight: 940, short: true },
  ),
});
export class SaijiShangci2UI extends layoutClass<typeof window>('uilayer/saiji2/shangci/SaijiShangci2.scene') {}

/**
 * Needed twice, for the scene and for its frame, and again for the lines that are centred over the
 * full width. The item cell is centred by number: (720 - 132) / 2 = 294, which has to follow a
 * change of width.
 */
const POP = { width: 720, height: 620 } as const;

const pop = layout('uilayer/saiji2/shangci/SaijiShangciPop2.scene', POP.width, POP.height, {
  root: popupFrame('赏多少', POP, {
    lb_name: name('', { y: 110, width: POP.width, align: 'center' }),
    box_item: box({ x: 294, y: 168, width: 132, height: 132 }, itemCellNodes()),
    lb_most: label('', { y: 316, width: POP.width, align: 'center', fontSize: 26, color: '#2b3538' }),
    _count: countRow(376),
    btn_ok: mainButton('就这些', { x: 220, y: 486 }),
  }),
});
export class SaijiShangciPop2UI extends layoutClass<typeof pop>('uilayer/saiji2/shangci/SaijiShangciPop2.scene') {}

const PEOPLE = { width: 829, height: 1240 } as const;

/**
 * The rows come from the shared person list, which `showPeople` fills. It starts at 110, below the
 * frame's title, and with a height of 1090 ends at 1200, leaving 40 to the lower edge.
 */
const people = layout('uilayer/saiji2/shangci/SaijiShangciList2.scene', PEOPLE.width, PEOPLE.height, {
  root: popupFrame('赏给谁', PEOPLE, personList({ x: 34, y: 110, height: 1090 }, '今天还没有人攒够战功')),
});
export class SaijiShangciList2UI extends layoutClass<typeof people>('uilayer/saiji2/shangci/SaijiShangciList2.scene') {}

const CENTER = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };
/**
 * Puts a node's anchor into its own middle, so that it is centred on its position and not hung
 * from its corner.
 */
const MIDDLE = { anchorX: 0.5, anchorY: 0.5 } as const;

/** The chest that opens before a reward shows. */
const chest = layout('uilayer/saiji2/shangci/SaijiShangciGoodsFly2.scene', 3000, 2000, {
  _veil: box(
    { width: 4000, height: 4000, ...MIDDLE, scripts: CENTER, mouseEnabled: true },
    {
      _dark: image('res/common/element/vq_mask_02.png', { width: 4000, height: 4000, sliceGrid: '2,2,2,2' }),
    },
  ),
  _center: box(
    { scripts: CENTER },
    {
      sp_light: sprite(),
      img_chest: image('res/saiji2/baoku/bk_icon01.png', { ...MIDDLE, width: 420, height: 370 }),
    },
  ),
});
/**
 * The dark veil is larger than the scene and takes the touches, so that nothing beneath can be
 * pressed while the chest is open. `sp_light` comes before `img_chest` in the tree, which keeps
 * the light effects behind the chest.
 */
export class BestowalChestUI extends layoutClass<typeof chest>('uilayer/saiji2/shangci/SaijiShangciGoodsFly2.scene') {}
