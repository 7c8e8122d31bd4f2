import { use } from '../../core/data/registry/helpers';
import { GameUtil } from '../../core/text/GameUtil';
import { AttrId, GoodsPrefab } from '../../defs/GameEnum';
import { Image, type Label, LayoutView, type Node } from '../../engine';
import { type Bound, UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { create, type Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from './GoodsInfoHelp';
import { GoodsBadgesUI, GoodsChanceUI, type GoodsItem2UI, GoodsSelectionUI } from './GoodsItem.ui';
import {
  type BadgeNodes,
  badgesOf,
  glowOf,
  hasBadge,
  hasOnlyChance,
  type ShownItem,
  type Stars,
  showBadges,
} from './itemBadges';

const ELEMENT = 'res/common/element/';
/** Where the sign of what is lacking stands, in parts of the cell. */
const CORNER = 0.84;
const MASK = `${ELEMENT}vq_mask_cell.png`;
/** The sign of what is missing. */
const PLUS = 44;
const DESIGN_SIZE = 132;
/** Within the frame; the mask has its notched corners. */
const INSIDE = 122;
/** Counts can be read in small cells, too: their size on the screen, and the most that it takes of a cell. */
const COUNT = 26;
const MOST_COUNT = 56;
/** So many digits of font size 1 fit into a cell. */
const DIGITS = 208;

const CLAIMABLE_GLOW = 4000058;
const FUSION_FIRE = 4001314;

/** The nodes of a cell. A layout of its own leaves out what it doesn't show. */
type CellNodes = Partial<Omit<GoodsItem2UI & GoodsSelectionUI, keyof LayoutView>> & BadgeNodes;

/** The signs that lie over a cell: taken, missing, dark. */
type Overlay = 'taken' | 'missing' | 'black';

function nodesOf(body: Node): CellNodes {
  return (body instanceof LayoutView ? body : Object.fromEntries(UIHelp.PrefabGetDict(body))) as CellNodes;
}

/**
 * One cell: an item, hero, weapon or resource with its frame, count and badges. A list keeps its cells and fills them
 * anew: `GoodsItem.of(cell).UpdateByItem(item)`.
 */
export class GoodsItem {
  private static readonly wrapped = new WeakMap<Node, GoodsItem>();

  item: ShownItem = create('Item', { type: AttrId.GeneralExp });
  /** Counts up to this one show no number. */
  hideMix = 0;
  /** Names in the colours for panels (1) or for scenes (2). */
  colorType = 1;
  zeroNumColor = '';
  showShui = true;
  hideQuaEff = false;
  readonly d_w: number;
  readonly d_h: number;
  private readonly nodes: CellNodes;
  /** Where the badges are; a cell of the common layout has none until one shows. */
  private marks: BadgeNodes;
  /** Around a chosen cell. */
  private frame: Image | undefined;
  private readonly numColor: string;
  private readonly numStroke: number;
  private readonly numSize: number;
  private readonly overlays = new Map<Overlay, Image>();
  private eff_pz: EffectSprite | null = null;
  private eff_klq: EffectSprite | null = null;
  private eff_fire: EffectSprite | null = null;

  private constructor(
    readonly body: Node,
    readonly preType: GoodsPrefab,
  ) {
    this.nodes = nodesOf(body);
    const { img_bg, lb_num } = this.nodes;
    this.marks = this.nodes;
    this.frame = this.nodes.img_select;
    this.d_w = img_bg?.width || DESIGN_SIZE;
    this.d_h = this.d_w;
    this.numColor = lb_num?.color ?? '';
    this.numStroke = lb_num?.stroke ?? 0;
    this.numSize = lb_num?.fontSize ?? 0;
    // A layout may have made it small already.
    if (lb_num && body.scaleX < 1) lb_num.fontSize = Math.max(this.numSize, this.countSize);
  }

  /** The cell that a node of a layout or list shows, always the same one. A click on it opens the tips. */
  static of(body: Node, { opensTips = true, preType = GoodsPrefab.noname } = {}): GoodsItem {
    const known = GoodsItem.wrapped.get(body);
    if (known) return known;
    const cell = new GoodsItem(body, preType);
    GoodsItem.wrapped.set(body, cell);
    if (opensTips) cell.openTipsOnClick();
    return cell;
  }

  get goodsId(): number {
    return this.item.id;
  }

  get goodsType(): number {
    return this.item.type;
  }

  // ---- what the cell shows ----

  UpdateByItem(item: ShownItem | null | undefined): void {
    if (!item?.type) {
      this.ShowByNull();
      return;
    }
    this.item = item;
    const quality = this.dress(item);
    this.showCount(item.num);
    this.showQuaEff(quality);
    const badges = badgesOf(item, this.showShui);
    showBadges(hasBadge(badges) ? this.badges(hasOnlyChance(badges)) : this.marks, badges);
    this.showStars(badges.stars);
  }

  UpdateByStr(text: string): void {
    this.UpdateByItem(ItemCreateHelp.createItemByString(text));
  }

  /** Hero skills and enemies, which are shown but never owned. */
  updateOtherItem(item: Item): void {
    if (item.type !== AttrId.GenSkill && item.type !== AttrId.Npc) return;
    this.item = item;
    this.showQuaEff(this.dress(item));
    if (item.type === AttrId.Npc) this.SetNum(item.num);
  }

  ShowByNull(): void {
    this.item = create('Item', {});
    this.SetNumNull();
    this.SetName('');
    this.setBgSkin(1);
    if (this.nodes.img_icon) this.nodes.img_icon.skin = '';
    showBadges(this.marks, badgesOf(this.item, false));
    this.showStars(null);
    this.showGlow(0);
  }

  SetIconUnknow(): void {
    this.ShowByNull();
    if (this.nodes.img_icon) this.nodes.img_icon.skin = MASK;
  }

  // ---- count and name ----

  SetNum(num: number): void {
    const text = num <= this.hideMix ? '' : GameUtil.numberShow(num);
    const isNarrow = text.length * this.countSize > DIGITS;
    this.SetNumByStr(isNarrow && GameUtil.isRound(num) ? GameUtil.numberBrief(num) : text);
  }

  SetNumByStr(text: string): void {
    if (this.nodes.lb_num) this.nodes.lb_num.text = text;
  }

  SetNumShowZero(num: number): void {
    this.SetNumByStr(String(num));
  }

  SetNumNull(): void {
    this.SetNumByStr('');
  }

  SetHideMix(num: number): void {
    this.hideMix = num;
  }

  SetNumZeroColor(color: string): void {
    this.zeroNumColor = color;
  }

  showNum(visible: boolean): void {
    if (this.nodes.lb_num) this.nodes.lb_num.visible = visible;
  }

  SetName(text: string): void {
    if (this.nodes.lb_name) this.nodes.lb_name.text = text;
  }

  SetNameColor(color: string): void {
    if (this.nodes.lb_name) this.nodes.lb_name.color = color;
  }

  SetNameScale(scale: number): void {
    this.nodes.lb_name?.scale(scale, scale);
  }

  SetNameFontSize(size: number): void {
    if (this.nodes.lb_name) this.nodes.lb_name.fontSize = size;
  }

  SetColorType(type: number): void {
    this.colorType = type;
  }

  // ---- place and size ----

  SetPos(x?: number, y?: number): void {
    if (x !== undefined) this.body.x = x;
    if (y !== undefined) this.body.y = y;
  }

  SetSize(width: number, height = 0): void {
    if (width <= 0) return;
    this.body.scale(width / this.d_w, (height || width) / this.d_h);
    const { lb_num } = this.nodes;
    if (lb_num) lb_num.fontSize = Math.max(this.numSize, this.countSize);
  }

  private get countSize(): number {
    return Math.min(MOST_COUNT, Math.round(COUNT / this.body.scaleX));
  }

  getSize(): [width: number, height: number] {
    return [this.d_w, this.d_h];
  }

  GetW(): number {
    return this.d_w * this.body.scaleX;
  }

  GetH(): number {
    return this.d_h * this.body.scaleY;
  }

  /** The cell turns and grows around its centre from now on. */
  ResetPosToCenter(): void {
    const { body, d_w, d_h } = this;
    const [x, y] = [d_w / 2 - body.pivotX, d_h / 2 - body.pivotY];
    body.pos(body.x + x * body.scaleX, body.y + y * body.scaleY);
    body.pivot(d_w / 2, d_h / 2);
  }

  SetParent(parent: Node): void {
    parent.addChild(this.body);
  }

  Visible(visible: boolean): void {
    this.body.visible = visible;
  }

  // ---- marks ----

  SetSelect(on: boolean): void {
    if (on) this.frame ??= this.nodes.sp_badges?.addChild(new GoodsSelectionUI()).img_select;
    if (this.frame) this.frame.visible = on;
  }

  showGailv(): void {
    const { img_gai_lv } = this.badges();
    if (img_gai_lv) img_gai_lv.visible = true;
  }

  /** How likely it is to come, in place of the mark that says no more than that it may. */
  showChance(percent: number): void {
    const { lb_chance } = this.badges();
    if (!lb_chance) return;
    lb_chance.text = `${percent}%`;
    lb_chance.fontSize = Math.max(COUNT, this.countSize);
  }

  showShouT(on: boolean): void {
    const { img_st } = on ? this.badges() : this.marks;
    if (img_st) img_st.visible = on;
  }

  hideZhiye(): void {
    if (this.marks.sp_zhiye) this.marks.sp_zhiye.visible = false;
  }

  setLvShow(on: boolean): void {
    const { img_lv } = on ? this.badges() : this.marks;
    if (img_lv) img_lv.visible = on;
  }

  getimg_lv(): Image | undefined {
    return this.badges().img_lv;
  }

  getLbLevel(): Label | undefined {
    return this.badges().lb_lv;
  }

  getLbStar(): Label | undefined {
    return this.badges().lb_star;
  }

  setBgSkin(quality: number): void {
    const isHero = this.item.type === AttrId.General;
    const skin = isHero ? CommonHelp.getQuaBgSkinGen(quality) : CommonHelp.getQuaBgSkin2(quality);
    if (this.nodes.img_bg) this.nodes.img_bg.skin = skin;
  }

  setBgShow(visible: boolean): void {
    if (this.nodes.img_bg) this.nodes.img_bg.visible = visible;
  }

  setGray(on: boolean): void {
    for (const image of [this.nodes.img_bg, this.nodes.img_icon]) if (image) image.gray = on;
  }

  setBlack(on: boolean): void {
    this.overlay('black', on, INSIDE);
  }

  setClickStatus(on: boolean): void {
    if (this.nodes.btn_click) this.nodes.btn_click.visible = on;
  }

  addClick<A extends readonly unknown[]>(
    caller: object,
    callback: (...args: A) => unknown,
    ...bound: Bound<NoInfer<A>>
  ): void {
    UIHelp.AddClick(this.nodes.btn_click ?? this.body, caller, callback, ...bound);
  }

  openTipsOnClick(): void {
    this.addClick(this, () => {
      if (this.goodsType) use('ToolsHelp')?.ShowTips(this.goodsType, this.goodsId);
    });
  }

  /** The reward can be claimed. */
  showEff_Klq(on: boolean): void {
    if (on === (this.eff_klq !== null)) return;
    EffectMng.removeEffect(this.eff_klq);
    this.eff_klq = on
      ? EffectMng.addEffect(CLAIMABLE_GLOW, this.body, { x: this.d_w / 2, y: this.d_h / 2, loop: true })
      : null;
  }

  /** The reward was claimed. */
  showEff_Ylq(on: boolean, secondTick = false): void {
    this.overlay('taken', on, INSIDE, `${ELEMENT}vq_dui_0${secondTick ? 3 : 1}.png`);
  }

  showEff_Ylq1(on: boolean): void {
    this.overlay('taken', on, INSIDE, 'res/common/artword/vq_yz_ylq.png');
  }

  /** The player lacks some: grey, with a sign in its corner, so that one still sees what it is. */
  showEffAdd(on: boolean): void {
    this.setGray(on);
    this.overlay('missing', on, 128, `${ELEMENT}vq_add_01.png`);
  }

  // ---- inside ----

  private badges(onlyChance = false): BadgeNodes {
    const { marks, nodes } = this;
    if (!nodes.sp_badges || marks instanceof GoodsBadgesUI || (onlyChance && marks !== nodes)) return marks;
    const made = nodes.sp_badges.addChild(onlyChance ? new GoodsChanceUI() : new GoodsBadgesUI());
    if (marks instanceof GoodsChanceUI) {
      const { skin, visible } = marks.img_shui;
      Object.assign(made.img_shui, { skin, visible });
      marks.destroy();
    }
    this.marks = made;
    return made;
  }

  private dress({ id, type, unitId }: Item): number {
    const { img_bg: frame, img_icon: icon, lb_name: label } = this.nodes;
    if (icon?.numChildren) icon.destroyChildren();
    const { colorType } = this;
    return GoodsInfoHelp.setNameIconQuaInfo(id, type, { frame, icon, label, colorType, unitId }).quality;
  }

  private showCount(num: number): void {
    const { lb_num } = this.nodes;
    if (this.zeroNumColor && lb_num) {
      lb_num.color = num > 0 ? this.numColor : this.zeroNumColor;
      lb_num.stroke = num > 0 ? this.numStroke : 0;
    }
    this.SetNum(num);
  }

  private showQuaEff(quality: number): void {
    this.showGlow(glowOf(this.item, this.hideQuaEff ? 0 : quality));
  }

  private showGlow(effect: number): void {
    const { eff_qua } = this.nodes;
    if (!eff_qua || effect === Number(this.eff_pz?.resID ?? 0)) return;
    EffectMng.removeEffect(this.eff_pz);
    this.eff_pz = effect ? EffectMng.addEffect(effect, eff_qua, { loop: true }) : null;
  }

  private showStars(stars: Stars | null): void {
    const { img_star, lb_star } = this.marks;
    if (!img_star || !lb_star) return;
    img_star.visible = stars !== null;
    const isFused = stars?.isFused ?? false;
    if (stars) {
      img_star.skin = `${ELEMENT}${isFused ? 'icon_huo' : 'vq_pinzhistar_01'}.png`;
      img_star.size(isFused ? 44 : 29, isFused ? 46 : 28);
      lb_star.pos(isFused ? 37 : 31, isFused ? 10 : 3).text = String(stars.count);
    }
    if (isFused === (this.eff_fire !== null)) return;
    EffectMng.removeEffect(this.eff_fire);
    this.eff_fire = isFused ? EffectMng.addEffect(FUSION_FIRE, img_star, { x: 22, y: 21, loop: true }) : null;
    // The number stays above the fire.
    img_star.addChild(lb_star);
  }

  /** A dark mask with a sign in its middle. */
  private overlay(kind: Overlay, on: boolean, size: number, sign = ''): void {
    const shown = this.overlays.get(kind);
    if (on && shown?.name === sign) return;
    shown?.destroy();
    this.overlays.delete(kind);
    if (!on) return;
    const isBare = kind === 'missing';
    const mask = this.body.addChild(new Image(isBare ? '' : MASK));
    this.overlays.set(kind, mask);
    mask.name = sign;
    mask.size(size, size).pos((this.d_w - size) / 2, (this.d_h - size) / 2);
    if (!sign) return;
    const picture = mask.addChild(new Image(sign));
    if (isBare) picture.size(PLUS, PLUS);
    picture.anchorX = picture.anchorY = 0.5;
    picture.pos(size * (isBare ? CORNER : 0.5), size * (isBare ? CORNER : 0.5));
  }
}
