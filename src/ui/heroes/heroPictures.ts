/*
 * Turns the numbers that describe a hero (kind, quality, job, type, awakening, skin) into picture
 * paths, colours and model ids, and puts them on images and labels. Setters look a file name up in
 * the tables at the top or in the game tables and add folder and, where needed, ending; they
 * accept a null image or label and then do nothing. Model ids come from the hero's row or from the
 * skin worn, and the head pictures are built on them. `XiakeHelp` spreads these exports beside
 * those of other modules, so a new name must not occur there as well.
 */
import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { escapeHtml, type HtmlLabel, type Image, type Label, type Node } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { XiaKeInfo } from '../../proto';
import { getJuexReadId, isYetJuexFull } from '../../state/heroes/awakening';
import {
  getGenByid,
  getGenNameText,
  getRole,
  getXiaKeInitIdBySysId,
  isRole,
  isRole1,
  isTarvo,
  tarvoDefaultPifu,
} from '../../state/heroes/heroKinds';
import { PBxiake } from '../../state/heroes/PBxiake';

// Pictures, colours and names of heroes. The tables are indexed by quality or job; the texts are names of files.

const ELEMENT = 'res/common/element/';
const ARTWORD = 'res/common/artword/';
const BOSS = 'res/icon/bosscome/';

/**
 * Keys must lie inside the table: the type promises a string even for a number that has no entry.
 */
type Pictures = Readonly<Record<number, string>>;

/**
 * The order counts: a job's number is its place here plus one, so gong is 1 and kong is 5.
 */
const JOBS = ['gong', 'dun', 'liao', 'fu', 'kong'];
/**
 * `byJob('2')[3]` is `vq_zhiyeicon_liao2.png`.
 */
const byJob = (suffix: string): Pictures =>
  Object.fromEntries(JOBS.map((job, index) => [index + 1, `vq_zhiyeicon_${job}${suffix}.png`]));

/** `names` begins with the picture for quality `first`. */
function byQuality(first: number, names: readonly string[], prefix = '', suffix = ''): Pictures {
  // With `first` 2 the second name belongs to quality 3, as in `vq_zhiyebg_blue.png`.
  return Object.fromEntries(names.map((name, index) => [first + index, `${prefix}${name}${suffix}`]));
}

export const shiliImgDict = byJob('');
export const shiliIconImgDict = byJob('2');
export const shiliIconImgSmallDict = byJob('3');
export const zhiyeBgSkinDict = byQuality(
  2,
  ['green', 'blue', 'purple', 'yellow', 'red', 'silver'],
  'vq_zhiyebg_',
  '.png',
);
/**
 * Counts from 0 and has red before purple, unlike the tables by quality.
 */
export const shiliBuffIcon = byQuality(0, ['grey', 'green', 'blue', 'red', 'purple', 'yellow'], 'zr_', '.png');
export const pinzHeadBgImgDict = byQuality(2, ['02', '03', '04', '05', '08', '09'], 'vq_rolebg_', '.png');
/** Head grounds of awakened heroes, by the mark in their row. */
const markedHeadGrounds: Pictures = {
  41: '04',
  42: '04',
  51: '05',
  52: '05',
  53: '05',
  61: '08',
  62: '08',
  71: '09',
};
export const zizhiImgDict = byQuality(
  2,
  ['qiaochu', 'yishi', 'haoxia', 'zongshi', 'chuanqired', 'shenhua'],
  'vq_zizhibg_',
  '.png',
);
/**
 * Names without an ending: whoever uses them adds `.png`, while `tujianImgDict` below already has
 * it.
 */
export const xiakeZizhiBgDict = byQuality(2, ['green', 'blue', 'purple', 'orange', 'red', 'silver'], 'vq_itembg_');
export const tujianImgDict = byQuality(2, ['green', 'blue', 'purple', 'orange', 'red', 'silver'], 'vq_kpbg_', '.png');
export const s_pinZhiBgNameDict = byQuality(
  1,
  ['grey', 'green', 'blue', 'purple', 'orange', 'red', 'silver'],
  'vq_rolebg_',
);
/**
 * Qualities 6 and 7 share a picture.
 */
export const s_pinZhiLingXingImgDict = byQuality(
  2,
  ['qiaochu', 'yishi', 'haoxia', 'zongshi', 'chuanqi', 'chuanqi'],
  'vq_xkpz_',
);
export const xiaKeItemBgDict = byQuality(1, ['grey', 'green', 'blue', 'purple', 'orange', 'red2', 'red2'], 'jxyg_');
export const skillBgDict = byQuality(
  1,
  ['white', 'green', 'blue', 'purple', 'orange', 'red', 'silver'],
  'vq_skillbg_',
  '.png',
);
export const skillFontDict: Pictures = {
  1: 'skilllabel_04.png',
  2: 'skilllabel_03.png',
  3: 'skilllabel_01.png',
  4: 'skilllabel_01.png',
  5: 'skilllabel_01.png',
};
export const genTypeImgDict = byQuality(1, ['shuchu', 'roudun', 'fuzhu', 'kongzhi'], 'vq_dingweicon_', '.png');
export const genAtkTypeImgDict = byQuality(
  1,
  [
    'zhiliao',
    'fanji',
    'zengyi',
    'jianyi',
    'kongzhi',
    'jianshang',
    'duxing',
    'dangong',
    'qungong',
    'huinu',
    'chenshui',
    'chenmo',
    'xuanyun',
    'meihuo',
    'chaofeng',
    'fengxue',
  ],
  'vq_dingweicon_',
  '.png',
);
/**
 * Bare colours, with neither prefix nor ending; 6, 7 and 8 look the same.
 */
export const sanweiColorDict = byQuality(2, [
  '#37b293',
  '#528fce',
  '#b189e9',
  '#e5912d',
  '#ea5e52',
  '#ea5e52',
  '#ea5e52',
]);
const auraEffects: Readonly<Record<number, number>> = { 5: 4000087, 6: 4000088, 7: 4001089 };

/**
 * A hidden image keeps its former skin, so a path made from a missing entry isn't loaded. Showing
 * sets `visible` again, which lets one image serve hero after hero.
 */
function show(image: Image | null, skin: string, visible = true): void {
  if (!image) return;
  image.visible = visible;
  if (visible) image.skin = skin;
}

// ---- jobs ----

/** Size 0 is the large job picture, 1 the icon, any other the small icon. A kind's own job wins over a given one. */
export function setGenZhiyeSkin(image: Image | null, kind: number, size = 0, givenJob = 0): void {
  // The given job counts when there is no kind, and also when the kind's row says 0. Kind 0 with
  // size 1 and given job 3 shows `vq_zhiyeicon_liao2.png`; no job at all hides the image.
  const job = (kind > 0 && TableMng.v_n('xiake', kind, 'shiligs')) || givenJob;
  const pictures = [shiliImgDict, shiliIconImgDict][size] ?? shiliIconImgSmallDict;
  show(image, `${ARTWORD}${pictures[job]}`, job > 0);
}

export function setGenZhiyeBgSkin(image: Image | null, kind: number, quality: number): void {
  show(image, `${ELEMENT}${zhiyeBgSkinDict[quality]}`, quality > 0 && !isRole1(kind));
}

/**
 * Takes the job itself, not a kind, and leaves visibility alone, so the job must be 1 to 5.
 */
export function setGenJobSkin(image: Image | null, job: number): void {
  if (image) image.skin = `${ARTWORD}${shiliIconImgDict[job]}`;
}

export function setGenJobBgSkin(image: Image | null, quality: number): void {
  if (image) image.skin = `${ELEMENT}${zhiyeBgSkinDict[quality]}`;
}

export function setZhiyeBgInZhenBuff(image: Image | null, key: number): void {
  if (image) image.skin = `res/zheng/${shiliBuffIcon[key]}`;
}

/** Rare heroes have an aura behind their job. */
export function setGenZhiyeEff(parent: Node, quality: number): void {
  // Empties the parent even when no aura follows, so that calls don't pile up effects and a lower
  // quality loses the old one. The parent must therefore hold nothing else.
  parent.destroyChildren();
  const effect = auraEffects[quality];
  if (effect) EffectMng.addEffect(effect, parent, { loop: true });
}

// ---- grounds and frames ----

export function setGenHeadBgSkin(image: Image | null, kind: number, awakening = 0): void {
  if (image) image.skin = `${ELEMENT}${headGround(kind, awakening)}`;
}

/**
 * Without awakening the kind's own quality decides. Otherwise the row for that awakening does:
 * mark 41 gives `vq_rolebg_04.png`, while without a mark its quality is looked up as usual, 6
 * giving `vq_rolebg_08.png`.
 */
function headGround(kind: number, awakening: number): string | undefined {
  if (awakening <= 0) return pinzHeadBgImgDict[TableMng.v_n('xiake', kind, 'pinzhi')];
  const rows = TableMng.getTB('xikejuex');
  // Awakening rows are listed under the hero's first id, so the kind is traced back to it before
  // the search.
  const base = getXiaKeInitIdBySysId(kind);
  const row = rows.aIds.find((id) => rows.v_n(id, 'xikeid') === base && rows.v_n(id, 'juexdj') === awakening) ?? 0;
  const mark = rows.v_n(row, 'biaoshi');
  return mark > 0 ? `vq_rolebg_${markedHeadGrounds[mark]}.png` : pinzHeadBgImgDict[rows.v_n(row, 'juexpz')];
}

/** The ornament around the head of a rare hero. */
export function setGenBgSkin2(image: Image | null, kind: number, awakening = 0): void {
  // The frame comes from the hero's row or, once awakened, from the awakening's row; a row that
  // names none hides the ornament.
  const frame =
    awakening <= 0
      ? TableMng.v_s('xiake', kind, 'xiaketxbk')
      : TableMng.v_s('xikejuex', getJuexReadId(kind, awakening), 'xiaketxbk');
  show(image, `${ELEMENT}${frame}.png`, frame !== '');
}

/**
 * Adds the ending itself, so only tables of bare names may be passed through here.
 */
function setElement(image: Image | null, name: string | undefined): void {
  if (image) image.skin = `${ELEMENT}${name}.png`;
}

export function setGenGoodBgSkin(image: Image | null, quality: number): void {
  setElement(image, xiakeZizhiBgDict[quality]);
}

export function setPinZhiBgName(image: Image | null, quality: number): void {
  setElement(image, s_pinZhiBgNameDict[quality]);
}

export function setXiaKeItemBgName(image: Image | null, quality: number): void {
  setElement(image, xiaKeItemBgDict[quality]);
}

// ---- words ----

export function setPinZhiLingXingFlag(image: Image | null, quality: number): void {
  if (image) image.skin = `${ARTWORD}${s_pinZhiLingXingImgDict[quality]}.png`;
}

export function setGenZizhiSkin(image: Image | null, quality: number): void {
  if (!image) return;
  if (quality > 0) image.skin = `${ARTWORD}${zizhiImgDict[quality]}`;
  else image.visible = false;
}

/**
 * Bosses have pictures of the same names in a folder of their own. Type 0 hides the image, whereas
 * `setGenAtkTypeSkin` expects a type from 1 to 16.
 */
export function setGenTypeSkin(image: Image | null, type: number, boss = false): void {
  show(image, `${boss ? BOSS : ARTWORD}${genTypeImgDict[type]}`, type > 0);
}

export function setGenAtkTypeSkin(image: Image | null, type: number, boss = false): void {
  if (image) image.skin = `${boss ? BOSS : ARTWORD}${genAtkTypeImgDict[type]}`;
}

// ---- names and colours ----

export function getShowPinzColor(quality: number, scene = false): string {
  return GameColor.getColor(quality, scene);
}

export function getPinziNameDict(quality: number): string {
  return Lang.v('xiake', `pinzName${quality}`);
}

/**
 * Coloured by the quality that this hero has now, unless a colour is given; `setGenName1` knows
 * only the kind and takes the quality in its table.
 */
export function setGenName(label: Label | null, hero: XiaKeInfo, scene = false, color = ''): void {
  if (!label) return;
  label.text = getGenNameText(hero.sysId);
  label.color = color || getShowPinzColor(hero.quality, scene);
}

export function setGenName1(label: Label | null, kind: number, scene = false): void {
  if (!label) return;
  label.text = getGenNameText(kind);
  label.color = getShowPinzColor(TableMng.v_n('xiake', kind, 'pinzhi'), scene);
}

export function setGenName2(label: HtmlLabel | null, hero: XiaKeInfo, scene = false, color = '', stroke = 1): void {
  if (!label) return;
  const shown = color || getShowPinzColor(hero.quality, scene);
  // The name goes into HTML, so its special characters must be escaped first.
  const name = escapeHtml(getGenNameText(hero.sysId));
  // The font size is read at this moment: set it on the label before the call.
  label.html = HtmlText.font(name, shown, label.fontSize, false, '', shown, stroke);
}

// ---- figures, heads and skills ----

export function setXiakeHalfBody(image: Image | null, kind: number, fallback = 0): void {
  // `fallback` is a model, not a kind: kind 0 with fallback 12 shows `halfbody/12.png`.
  const model = (kind > 0 && TableMng.v_n('xiake', kind, 'moxingid')) || fallback;
  if (image) image.skin = `res/icon/head/halfbody/${model}.png`;
}

export function getSkillIconRes(icon: string): string {
  return `res/icon/skill/${icon}.png`;
}

export function setSkillSkin(image: Image | null, skillId: number): void {
  if (image) image.skin = getSkillIconRes(TableMng.v_s('skillsys', skillId, 'ioc'));
}

function headOf(hero: Pick<XiaKeInfo, 'sysId' | 'skinId'>): number {
  // A tarvo in the default skin counts as wearing none and keeps the model of the hero's row. Only
  // two fields are asked for, so `skinModel` can try a skin that the hero isn't wearing.
  const ownFace = hero.skinId <= 0 || (isTarvo(hero) && hero.skinId === tarvoDefaultPifu());
  return ownFace ? TableMng.v_n('xiake', hero.sysId, 'moxingid') : getPifuMoxBySysid(hero.skinId);
}

export function getHeadSkin(hero: XiaKeInfo | undefined, size = 0): string {
  if (!hero) return '';
  // An unknown size falls back to the large square head.
  const folder = ['squarebig', 'square', 'round'][size] ?? 'squarebig';
  return `res/icon/head/${folder}/${headOf(hero)}.png`;
}

/** The head of any player's hero. */
export function getGenIconskin(kind: number, skinId: number): string {
  // Any skin above 0 counts here, even a tarvo's default one, which `headOf` leaves out.
  const model = skinId > 0 ? getPifuMoxBySysid(skinId) : TableMng.v_n('xiake', kind, 'moxingid');
  return `res/icon/head/squarebig/${model}.png`;
}

export function getPifuMoxBySysid(skinId: number): number {
  return TableMng.v_n('pifu', skinId, 'pifzsid');
}

export function getRoleModelID(): number {
  const role = getRole();
  // Without a skin the model is the one kept with the player's data, not one from the hero table.
  return role?.skinId ? getPifuMoxBySysid(role.skinId) : PBrole.getXiaKe();
}

/** The model that an owned hero wears. */
export function getXiakePifuMox(id: string): number {
  const hero = getGenByid(id);
  // 0 stands for a hero the player doesn't own.
  if (!hero) return 0;
  if (isRole(hero)) return getRoleModelID();
  return skinModel(hero, hero.skinId);
}

/** Who travels with the player looks the same everywhere: what he wears now, for the model that he came with. */
export function presentModel(model: number): number {
  // If a hero came with model 30 and now wears one with model 45, 30 becomes 45. A model that
  // belongs to none of the player's heroes comes back unchanged.
  const hero = companionWith(model);
  return hero ? getXiakePifuMox(hero.id) : model;
}

/** The player's hero who came with a model. */
export function companionWith(model: number): XiaKeInfo | undefined {
  // Compares the model of the hero's first id, so the match holds even if `sysId` has changed
  // since.
  const first = ({ sysId }: XiaKeInfo) => TableMng.v_n('xiake', getXiaKeInitIdBySysId(sysId), 'moxingid');
  // Model 0 must match nobody, though a row may yield 0. Among several heroes with one model the
  // first in the dictionary wins.
  return [...PBxiake.allGenDict.values()].find((one) => model > 0 && first(one) === model);
}

/** The model of a hero in one of his skins. */
export function skinModel(hero: XiaKeInfo, skinId: number): number {
  // No skin, or a tarvo in any skin, is left to `headOf`, which doesn't look at awakening.
  if (skinId <= 0 || isTarvo(hero)) return headOf({ sysId: hero.sysId, skinId });
  // The same skin row holds two models, and the hero's awakening decides between them.
  return TableMng.v_n('pifu', skinId, isYetJuexFull(hero) ? 'juexpifzsid' : 'pifzsid');
}
