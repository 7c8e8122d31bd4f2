/*
 * Describes the layouts of the battlefield, its windows and their list rows, and derives a class
 * from each layout for the code that fills them. Sizes that several parts share are constants, so
 * a row, its list and its window stay in step. Texts, pictures and empty sprites are placeholders
 * that get their content at run time. The parts are found by their names, which the filling
 * classes use as fields, so a renamed part has to be renamed there as well.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { hudSign, walkHud } from '../../../kits/walk/WalkHud.ui';
import { hint, innerPanel, listRow, mainButton, name, popupFrame, windowFrame } from '../../../ui/widgets/look';

const scene = layout('scene/JiangHuBigWarScene.scene', 900, 1600, { sp_map: sprite({ mouseEnabled: true }) });
/**
 * The type argument is gone at run time, so the path alone ties the class to its layout; the two
 * strings have to be equal.
 */
export class JiangHuBigWarSceneUI extends layoutClass<typeof scene>('scene/JiangHuBigWarScene.scene') {}

/**
 * The lower part of the battle display hangs on this height: the three signs stand at 1252, 1372
 * and 1476, the player's blood at 1398. Moving it moves them together.
 */
const BAR_Y = 1364;
const GUARD = { width: 148, height: 136 } as const;
/**
 * Length of a guard's full bar. The ground behind it reaches 2 beyond on each side and is thus 116
 * wide and 18 high, against 14 for the bar.
 */
export const GUARD_BLOOD = 112;
/**
 * Length of the player's own full bar, on a ground of 304.
 */
export const OWN_BLOOD = 300;
/* @__NO_SIDE_EFFECTS__ */
const bloodGround = (x: number, y: number, width: number) =>
  image('res/common/element/vq_progressbg.png', {
    x: x - 2,
    y: y - 2,
    width: width + 4,
    height: 18,
    sliceGrid: '8,12,8,12',
  });

/** One of those who guard the city; a touch sends the player to him. */
const guard = layout('uilayer/jianghubigwar/JiangHuBigWarNpc.scene', GUARD.width, GUARD.height, {
  btn_go: box({ ...GUARD, mouseEnabled: true }),
  img_head: image('', { x: 36, width: 76, height: 76 }),
  lb_name: name('', { y: 73, width: GUARD.width, align: 'center', on: 'night', fontSize: 26, overflow: 'shrink' }),
  _blood: bloodGround(18, 116, GUARD_BLOOD),
  pn_pro: image('res/common/element/vq_progress_red.png', {
    x: 18,
    y: 116,
    width: GUARD_BLOOD,
    height: 14,
    sliceGrid: '5,6,5,6',
  }),
});
/**
 * The same layout also serves as the cell of list_guard, so a change of its size goes through
 * GUARD to that list, too.
 */
export class GuardUI extends layoutClass<typeof guard>('uilayer/jianghubigwar/JiangHuBigWarNpc.scene') {}

/**
 * The guard list is 4 * 148 + 36 = 628 wide: four cells with three gaps of 12. It begins at 1446
 * and ends at 1582, just above the lower edge of 1600.
 */
const hud = layout('uilayer/jianghubigwar/JiangHuBigWar.scene', 900, 1600, {
  root: walkHud('澄京之争', {
    top: {},
    panel: { _best: name('帮会战榜', { y: 8, width: 356, align: 'center', on: 'night', fontSize: 28 }) },
    bottom: {
      btn_award: hudSign('jiangli', '奖励', 34, BAR_Y + 8),
      btn_own: hudSign('xiake', '自己', 34, BAR_Y + 112),
      btn_office: hudSign('guanzhi', '官职', 34, BAR_Y - 112),
      _blood: bloodGround(150, BAR_Y + 34, OWN_BLOOD),
      pn_own: image('res/common/element/vq_progress_jade.png', {
        x: 150,
        y: BAR_Y + 34,
        width: OWN_BLOOD,
        height: 14,
        sliceGrid: '5,6,5,6',
      }),
      lb_streak: name('', { x: 150, y: BAR_Y + 52, width: 300, on: 'night', fontSize: 26 }),
      lb_guild: name('', {
        x: 470,
        y: BAR_Y + 24,
        width: 300,
        height: 56,
        align: 'right',
        valign: 'middle',
        on: 'night',
        fontSize: 26,
        overflow: 'shrink',
      }),
      list_guard: list({
        x: 144,
        y: BAR_Y + 82,
        width: 4 * GUARD.width + 36,
        height: GUARD.height,
        cell: guard,
        spaceX: 12,
      }),
    },
  }),
});
export class JiangHuBigWarUI extends layoutClass<typeof hud>('uilayer/jianghubigwar/JiangHuBigWar.scene') {}

/**
 * Both texts keep 40 free on either side of the 660. The time has one line; the tip wraps and has
 * 118 of height before it meets the button at 318.
 */
const tip = layout('uilayer/jianghubigwar/JiangHuBigWarTip.scene', 660, 440, {
  root: popupFrame(
    '澄京之争',
    { width: 660, height: 440 },
    {
      lb_time: htmlLabel('', { x: 40, y: 130, width: 580, align: 'center', fontSize: 29, color: '#1b2326' }),
      lb_tip: htmlLabel('', {
        x: 40,
        y: 200,
        width: 580,
        align: 'center',
        fontSize: 27,
        color: '#2b3538',
        wordWrap: true,
      }),
      btn_ok: mainButton('前往', { x: 190, y: 318 }),
    },
  ),
});
export class JiangHuBigWarTipUI extends layoutClass<typeof tip>('uilayer/jianghubigwar/JiangHuBigWarTip.scene') {}

/**
 * The graphics of a row are 114 high, which leaves a gap of 6 to the next one.
 */
const ROW = { width: 760, height: 120 } as const;

/** A guild with its place, and its score or its lands. */
const row = layout('uilayer/jianghubigwar/JiangHuBigRankItem.scene', ROW.width, ROW.height, {
  _ground: listRow({ ...ROW, height: 114 }),
  img_rank: image('', { ...ROW, height: 114, sliceGrid: '16,16,16,16' }),
  lb_rank: name('', { x: 16, width: 110, height: 114, align: 'center', valign: 'middle' }),
  lb_army: name('', { x: 160, width: 330, height: 114, valign: 'middle', overflow: 'shrink' }),
  lb_num: name('', { x: 500, width: 230, height: 114, align: 'right', valign: 'middle', color: '#964a14' }),
});
/**
 * Its fields are the contract with GuildRow, which serves the guilds that take part as well as the
 * ranks.
 */
export class GuildRowUI extends layoutClass<typeof row>('uilayer/jianghubigwar/JiangHuBigRankItem.scene') {}

/**
 * Frame for two windows that differ in title and content. The list shows five full rows of 120 in
 * its 610. The panel below holds either lb_tip, which the team window fills, or a row in sp_my,
 * which the rank window adds: from 766 it reaches 880, inside the panel's end at 900.
 */
const guildList = (title: string) =>
  popupFrame(
    title,
    { width: 840, height: 940 },
    {
      list_item: list({ x: 40, y: 116, width: ROW.width, height: 610, cell: row }),
      img_list_no: hint('还没有人', { y: 400, width: 840, align: 'center', fontSize: 28, visible: false }),
      _note: innerPanel({ x: 32, y: 750, width: 776, height: 150 }),
      lb_tip: htmlLabel('', {
        x: 56,
        y: 784,
        width: 728,
        align: 'center',
        fontSize: 26,
        color: '#2b3538',
        wordWrap: true,
      }),
      sp_my: sprite({ x: 40, y: 766 }),
    },
  );

const team = layout('uilayer/jianghubigwar/JiangHuBigTeam.scene', 840, 940, { root: guildList('参战帮会') });
export class JiangHuBigTeamUI extends layoutClass<typeof team>('uilayer/jianghubigwar/JiangHuBigTeam.scene') {}

const ranks = layout('uilayer/jianghubigwar/JiangHuBigRank.scene', 840, 940, { root: guildList('帮会战榜') });
export class JiangHuBigRankUI extends layoutClass<typeof ranks>('uilayer/jianghubigwar/JiangHuBigRank.scene') {}

/**
 * The ground is 10 lower than the row, which makes the gap between rows.
 */
const AWARD = { width: 780, height: 330 } as const;
/**
 * Leaders' goods begin at 72 and members' at 196. Goods 112 high therefore leave 12 between the
 * two lines and end at 308, within the ground of 320.
 */
const award = layout('uilayer/jianghubigwar/JiangHuBigAwardItem.scene', AWARD.width, AWARD.height, {
  _ground: listRow({ ...AWARD, height: 320 }),
  lb_title: name('', { x: 30, y: 20, fontSize: 32 }),
  _leader: hint('帮主', { x: 30, y: 118, fontSize: 26 }),
  sp_good1: sprite({ x: 130, y: 72 }),
  _member: hint('帮众', { x: 30, y: 242, fontSize: 26 }),
  sp_good2: sprite({ x: 130, y: 196 }),
});
export class JiangHuBigAwardItemUI extends layoutClass<typeof award>(
  'uilayer/jianghubigwar/JiangHuBigAwardItem.scene',
) {}

/**
 * The list is centred by its own width, (840 - 780) / 2 = 30, so a wider AWARD needs no other
 * change here as long as it fits the window.
 */
const awards = layout('uilayer/jianghubigwar/JiangHuBigAward.scene', 840, 1240, {
  root: popupFrame(
    '名次奖励',
    { width: 840, height: 1240 },
    {
      list_item: list({ x: (840 - AWARD.width) / 2, y: 116, width: AWARD.width, height: 1090, cell: award }),
    },
  ),
});
export class JiangHuBigAwardUI extends layoutClass<typeof awards>('uilayer/jianghubigwar/JiangHuBigAward.scene') {}

/**
 * The paper runs from 560 to 1380; the text starts 50 below its upper edge, and the button stands
 * under it at 1420. The btn_sm that the window listens to isn't among these parts: it comes with
 * the frame.
 */
const story = layout('uilayer/jianghubigwar/JiangHuBig.scene', 900, 1600, {
  root: windowFrame(
    '澄京之争',
    {
      lb_msg: htmlLabel('', { x: 80, y: 610, width: 740, fontSize: 26, leading: 6, color: '#2b3538', wordWrap: true }),
      btn_ok: mainButton('去看看', { x: 310, y: 1420 }),
    },
    { help: true, paperY: 560, paperHeight: 820, place: 'capital', placeHeight: 472, short: true },
  ),
});
export class JiangHuBigUI extends layoutClass<typeof story>('uilayer/jianghubigwar/JiangHuBig.scene') {}

/**
 * The text below the seat is 410 - 16 = 394 wide, 8 from either edge, and has 48 of height from
 * 148 on.
 */
const OFFICE = { width: 410, height: 196 } as const;

/** An office of the city, and what it is good for. */
const office = layout('uilayer/jianghubigwar/JiangHuBigOfficeItem.scene', OFFICE.width, OFFICE.height, {
  sp_seat: sprite(),
  lb_use: htmlLabel('', {
    x: 8,
    y: 148,
    width: OFFICE.width - 16,
    align: 'center',
    fontSize: 24,
    color: '#2b3538',
    wordWrap: true,
  }),
});
export class CityOfficeUI extends layoutClass<typeof office>('uilayer/jianghubigwar/JiangHuBigOfficeItem.scene') {}

/**
 * sp_items is empty here and gets its cells from the window. Two columns of 422 from 34 on end at
 * 878 of 900; with rows of 158, four fit between 540 and the holder's line at 1220.
 */
const offices = layout('uilayer/jianghubigwar/JiangHuBigOffice.scene', 900, 1600, {
  root: windowFrame(
    '澄京官职',
    {
      sp_items: sprite({ x: 34, y: 540 }),
      lb_holder: name('', { y: 1220, width: 900, align: 'center', fontSize: 30 }),
    },
    { help: true, paperY: 500, paperHeight: 860, place: 'capital', placeHeight: 412, short: true },
  ),
});
export class JiangHuBigOfficeUI extends layoutClass<typeof offices>('uilayer/jianghubigwar/JiangHuBigOffice.scene') {}
