/*
 * Declares the layouts of the pet's windows and of the cells in their lists, and makes one base
 * class from each for the screens to extend. A screen reaches a nested part directly by its name,
 * however deep it lies, so names within one layout have to stay distinct. Several screens move
 * these parts by numbers of their own, so a changed position here may need the same change there.
 */
import { box, button, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  popupFrame,
  quietButton,
  redDot,
  tickBox,
} from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

// ---- the main skill ----

const skill = layout('uilayer/pet/PetSkill.scene', 720, 700, {
  root: popupFrame(
    '主技能',
    { height: 700 },
    {
      spr_ske: sprite({ x: 360, y: 290 }),
      spr_skill: sprite({ x: 60, y: 500 }),
      lab_name: name('', { x: 200, y: 496, fontSize: 32 }),
      lab_desc: htmlLabel('', {
        x: 200,
        y: 548,
        width: 460,
        height: 110,
        fontSize: 26,
        color: '#2b3538',
        wordWrap: true,
        leading: 8,
      }),
    },
  ),
});
/**
 * The type argument gives the class its typed parts but is erased when the program runs; there the
 * path alone ties the class to its layout. The path therefore has to be the same text in both
 * calls.
 */
export class PetSkillUI extends layoutClass<typeof skill>('uilayer/pet/PetSkill.scene') {}

// ---- refining ----

const REEL = { x: 328, width: 104, height: 104 } as const;
/**
 * Each door covers 179 of the panel's 760: the left one from 0, the right one from 581 (581 + 179
 * = 760). PetXiLian repeats 0 and 581 as the closed positions.
 */
const DOOR = { y: 0, width: 179, height: 300, sliceGrid: '24,50,24,50' } as const;

/**
 * The icon's x centres a picture 104 wide: 25 + 104 + 25 = 154. Five such cells fill the 770 of
 * list_skill exactly, and its height of 220 holds one row.
 */
const slot = layout('uilayer/pet/develop/PetSkillXLItem.scene', 154, 220, {
  img_icon: sprite({ x: 25 }),
  lab_name: name('', { y: 112, width: 154, align: 'center', fontSize: 26, overflow: 'shrink' }),
  btn_click: quietButton('替换', { small: true, x: 22, y: 154, width: 110, height: 52, labelSize: 26 }),
});
export class PetSkillXLItemUI extends layoutClass<typeof slot>('uilayer/pet/develop/PetSkillXLItem.scene') {}

/**
 * The reel's four places lie 167 apart, which PetXiLian repeats as its pitch, with -83 as its top.
 * The third place is the one in the middle of the machine: 251 - 153 + 52 = 150 is half of the
 * panel's height, and 328 + 52 = 380 half of its width. The effect places share that point. Moving
 * one place alone would show only until the first spin, which sets all four again.
 */
const refining = layout('uilayer/pet/develop/PetXiLian.scene', 800, 1180, {
  root: popupFrame(
    '洗练',
    { width: 800, height: 1180 },
    {
      _machine: panel(
        { x: 20, y: 130, width: 760, height: 300 },
        {
          _ground: image(`${ELEMENT}vq_titlebg_04.png`, { width: 760, height: 300, sliceGrid: '24,50,24,50' }),
          img_circle: image('res/pet/guang.png', {
            x: 414,
            y: 150,
            width: 420,
            height: 420,
            anchorX: 0.5,
            anchorY: 0.5,
          }),
          spr_eff: sprite({ x: 380, y: 150 }),
          _reels: sprite(
            { y: -153 },
            {
              spr_skill0: sprite({ ...REEL, y: -83 }),
              spr_skill1: sprite({ ...REEL, y: 84 }),
              spr_skill2: sprite({ ...REEL, y: 251 }),
              spr_skill3: sprite({ ...REEL, y: 418 }),
            },
          ),
          spr_eff2: sprite({ x: 380, y: 150 }),
          spr_eff3: sprite({ x: 380, y: 150 }),
          img_door1: image(`${ELEMENT}vq_titlebg_04.png`, { ...DOOR, x: 0 }),
          img_door2: image(`${ELEMENT}vq_titlebg_04.png`, { ...DOOR, x: 581 }),
        },
      ),
      btn_yulan: quietButton('能洗出什么', { small: true, x: 40, y: 446, width: 200, height: 60, labelSize: 26 }),
      _skip: body('跳过转轮', { x: 626, y: 458 }),
      ck_barrage: tickBox({ x: 574, y: 454 }, 120),
      _field: innerPanel({ x: 30, y: 524, width: 740, height: 158 }),
      now_skill: sprite(
        { x: 60, y: 544 },
        {
          spr_skill: sprite({}),
          lab_name: name('', { x: 150, y: 4, fontSize: 30 }),
          lab_desc: htmlLabel('', {
            x: 150,
            y: 52,
            width: 530,
            height: 70,
            fontSize: 26,
            wordWrap: true,
            color: '#2b3538',
          }),
        },
      ),
      no_skill: hint('还没有洗出新技能', { y: 584, width: 800, align: 'center', fontSize: 27 }),
      list_skill: list({ x: 15, y: 712, width: 770, height: 220, cell: slot }),
      hbox_xh: box(
        { x: 260, y: 956, width: 280, height: 60 },
        {
          img_icon: image('', { x: 50, y: 4, width: 52, height: 52 }),
          lab_num: htmlLabel('', { x: 116, width: 200, height: 60, valign: 'middle', fontSize: 30, color: '#2b3538' }),
        },
      ),
      btn_xl: mainButton('洗练', { x: 260, y: 1036 }),
    },
  ),
});
export class PetXiLianUI extends layoutClass<typeof refining>('uilayer/pet/develop/PetXiLian.scene') {}

const cell = layout('uilayer/pet/develop/PetLookOverItem.scene', 150, 164, {
  img_icon: sprite({ x: 23 }),
  lab_name: name('', { y: 112, width: 150, align: 'center', fontSize: 26, overflow: 'shrink' }),
});
export class PetLookOverItemUI extends layoutClass<typeof cell>('uilayer/pet/develop/PetLookOverItem.scene') {}

/**
 * Five cells of 150 fill the list's width of 750. Five rows take 5 * 164 + 4 * 14 = 876, so they
 * fit its height of 890.
 */
const preview = layout('uilayer/pet/develop/PetLookOver.scene', 800, 1060, {
  root: popupFrame(
    '能洗出的技能',
    { width: 800, height: 1060 },
    {
      list_item: list({
        x: 25,
        y: 136,
        width: 750,
        height: 890,
        cell,
        repeatX: 5,
        spaceY: 14,
        elastic: true,
      }),
    },
  ),
});
export class PetLookOverUI extends layoutClass<typeof preview>('uilayer/pet/develop/PetLookOver.scene') {}

// ---- skins ----

const MARK = { x: -90, width: 180 } as const;

/** Its origin is its middle. */
const skin = layout('uilayer/pet/develop/PetSkinItem.scene', 180, 180, {
  spr_scale: sprite(
    {},
    {
      img_sel: image('res/newbie/GG_2002.png', { x: -98, y: -98, width: 196, height: 196, sliceGrid: '60,60,60,60' }),
      img_qua: image('', { ...MARK, y: -90, height: 180 }),
      img_icon: image('', { x: -78, y: -78, width: 156, height: 156 }),
      img_status: image('', { x: -52, y: 44, width: 104, height: 40 }),
      img_canact: image(
        `${ELEMENT}vq_titlebg_04.png`,
        { x: -62, y: 40, width: 124, height: 46, sliceGrid: '20,50,20,50' },
        {
          _can: body('可激活', {
            width: 124,
            height: 44,
            align: 'center',
            valign: 'middle',
            fontSize: 26,
            color: '#f0ddac',
          }),
        },
      ),
      img_red: redDot(90, { y: -96 }),
    },
  ),
});
/**
 * PetSkinItem scales spr_scale, whose parts are laid around its origin, so a selected skin grows
 * evenly to all sides. At 1.2 the selection frame of 196 becomes about 235, which still fits the
 * 256 high strip of PetSkinUI, where spr_addunit lies at half the height.
 */
export class PetSkinItemUI extends layoutClass<typeof skin>('uilayer/pet/develop/PetSkinItem.scene') {}

/**
 * The arrows are centred on the strip: 866 + 32 = 898 = 770 + 128. At 16 and 720 they stand
 * equally far from the window's edges and clear of the strip, which runs from 90 to 710.
 */
const ARROW = { y: 866, width: 64, height: 64 } as const;

const skins = layout('uilayer/pet/develop/PetSkin.scene', 800, 1180, {
  root: popupFrame(
    '换皮毛',
    { width: 800, height: 1180 },
    {
      spr_ske: sprite({ x: 400, y: 540 }),
      lb_titile: name('', { y: 560, width: 800, align: 'center', fontSize: 36 }),
      _field: innerPanel({ x: 60, y: 620, width: 680, height: 130 }),
      _texts: sprite(
        { x: 80, y: 565 },
        {
          lb_para: htmlLabel('', {
            width: 640,
            align: 'center',
            fontSize: 26,
            wordWrap: true,
            color: '#2b3538',
            leading: 8,
          }),
        },
      ),
      pn_list: panel({ x: 90, y: 770, width: 620, height: 256 }, { spr_addunit: sprite({ y: 128 }) }),
      btn_zuo: button(`${ELEMENT}vq_arrow_left.png`, { ...ARROW, x: 16 }),
      btn_you: button(`${ELEMENT}vq_arrow_right.png`, { ...ARROW, x: 720 }),
      btn_use: mainButton('', { x: 260, y: 1050 }),
      spr_cost: sprite({ x: 146, y: 1094 }),
      img_red: redDot(540, { y: 1044 }),
    },
  ),
});
export class PetSkinUI extends layoutClass<typeof skins>('uilayer/pet/develop/PetSkin.scene') {}

// ---- the first meeting, and gained experience ----

const unlock = layout('uilayer/pet/PetUnlock.scene', 900, 1200, {
  eff_grp1: sprite({ x: 450, y: 560 }),
  eff_grp2: sprite({ x: 450, y: 560 }),
  spr_circle: sprite({ y: 560 }),
  ske_grp: sprite({ y: 780 }),
  eff_grp3: sprite({ x: 450, y: 560 }),
  eff_grp4: sprite({ x: 450, y: 560 }),
  _name: name('信使小鹤，落在了你的肩上', { on: 'night', y: 930, width: 900, align: 'center', fontSize: 36 }),
  _close: name('点一下继续', { on: 'night', y: 1000, width: 900, align: 'center', fontSize: 28 }),
});
/**
 * spr_circle and ske_grp have no x here because PetUnlock sets their starting places just before
 * it slides them in.
 */
export class PetUnlockUI extends layoutClass<typeof unlock>('uilayer/pet/PetUnlock.scene') {}

/**
 * The text is shifted by half its size, so the origin of spr_root is the middle of the word and
 * scaling it keeps the word centred.
 */
const word = layout('uilayer/pet/develop/PetFlyExpWord.scene', 300, 60, {
  spr_root: sprite(
    { x: 150, y: 30 },
    { lb_tip: htmlLabel('', { x: -150, y: -30, width: 300, height: 60, align: 'center', valign: 'middle' }) },
  ),
});
export class PetFlyExpWordUI extends layoutClass<typeof word>('uilayer/pet/develop/PetFlyExpWord.scene') {}
