/*
 * Compares what a player holds with what something costs, and turns the result into html, labels
 * and questions. getItemNow is the base: the methods that judge a cost by its Item go through it,
 * while getResLbShow and setExpLbSHow take plain numbers. The label methods build their html first
 * and then hand it to addIconText, which rebuilds the container from scratch. Nothing is kept
 * between calls, so a view has to call again when the counts change.
 */
import { use } from '../../core/data/registry/helpers';
import { say } from '../../core/data/registry/prompts';
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameColor } from '../../core/text/GameColor';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import { HtmlLabel, Image, type Label, type Node } from '../../engine';
import type { Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { costIcon } from './costIcon';
import { GoodsInfoHelp, type GoodsNIQInfo } from './GoodsInfoHelp';
import { lackText } from './goodsTexts';
import { TipHelp } from './TipHelp';

const LACK = '#ce5344';
const ICON_GAP = 3;

/**
 * Indexed by the reward's place in the order: 0 to 2 are green, 3 is blue, 7 is red2.
 */
const REWARD_GROUNDS = ['green', 'green', 'green', 'blue', 'purple', 'orange', 'red', 'red2'];

export interface ItemNowInfo {
  readonly nowNum: number;
  /** A role resource, not a thing of the bag. */
  readonly topRes: boolean;
  /**
   * True from exactly enough upwards.
   */
  readonly status: boolean;
  /**
   * The needed count, not an upper limit of what can be held.
   */
  readonly maxNum: number;
}

export interface ConsumeShowOpts {
  color?: string;
  strokeSize?: number;
  strokeColor?: string;
  fontSize?: number;
  isScene?: boolean;
  /**
   * Colours for the count when there is enough or too little; without them GameColor decides.
   */
  numGreen?: string;
  numRed?: string;
  imgWidth?: number;
  /** Only the needed count. */
  showMax?: boolean;
  imgAddY?: number;
}

/** What is missing, empty or 0 is the usual. */
function withDefaults(options: ConsumeShowOpts) {
  // The spread comes first so that the defaults win over empty values. Since 0 counts as missing
  // too, a strokeSize of 0 becomes 1.
  return {
    ...options,
    color: options.color || '#ffffff',
    fontSize: options.fontSize || 36,
    imgWidth: options.imgWidth || 50,
    strokeSize: options.strokeSize || 1,
    strokeColor: options.strokeColor || '#000000',
  };
}

/** Puts icon and text side by side, centred on the origin of an empty container. */
function addIconText(container: Node, skin: string, html: string, options: ConsumeShowOpts): void {
  const { color, fontSize, imgWidth, imgAddY = 0, strokeSize, strokeColor } = withDefaults(options);
  // Whatever the container held is destroyed, so repeated calls don't pile up, and a container
  // must not hold nodes of others.
  container.destroyChildren();
  const label = container.addChild(new HtmlLabel());
  Object.assign(label, { color, fontSize, wordWrap: false, stroke: strokeSize, strokeColor });
  label.html = html;
  const iconRoom = skin ? imgWidth + ICON_GAP : 0;
  // Needs the size of the finished text, so style and html are set before. With an icon of 50 and
  // a text 100 wide, iconRoom is 53: the label starts at -23.5, the icon at -76.5, and the text
  // ends at 76.5.
  label.pos((iconRoom - label.contentWidth) / 2, -label.contentHeight / 2);
  if (!skin) return;
  const icon = container.addChild(new Image(skin));
  icon.size(imgWidth, imgWidth).pos(label.x - iconRoom, -imgWidth / 2 + imgAddY);
}

/** What the player has of a cost, and the lines that tell it. */
export class ConsumeHelp {
  static getItemNow({ type, id, num }: Item): ItemNowInfo {
    const isWeapon = type === AttrId.ShenBing;
    // Weapons are counted by their own helper, and count as 0 while nobody provides it.
    const nowNum = isWeapon
      ? (use('PBshenbing')?.getShenBingInitNumById(id) ?? 0)
      : CommonHelp.getItemOrPropNum(type, id);
    return { nowNum, topRes: !isWeapon && type !== AttrId.Tool, status: nowNum >= num, maxNum: num };
  }

  static getItemListNowStatus(items: readonly Item[]): boolean {
    return items.every((item) => ConsumeHelp.getItemNow(item).status);
  }

  static getItemInfo({ id, type }: Item): GoodsNIQInfo {
    return GoodsInfoHelp.getNIQInfo(id, type);
  }

  /** Fills the cost into a question; when the player has too little, says what is missing. */
  static getConsumeTip(item: Item, text: string, fly = true): { status: boolean; str: string } {
    // Callers must look at `status` first: `str` is the filled question when there is enough, but
    // the message about the shortage when there isn't.
    const { status, topRes } = ConsumeHelp.getItemNow(item);
    const { name } = ConsumeHelp.getItemInfo(item);
    if (!status) {
      const str = lackText(item);
      if (fly) say(str);
      return { status, str };
    }
    const count = HtmlText.font(GameUtil.numberShow(item.num), GameColor.getColor(GameColor.GREEN));
    // A resource appears as its type in brackets before the count, such as "[105]10"; other things
    // as the count followed by the name.
    const cost = topRes ? `${HtmlText.nbsp(1)}[${item.type}]${count}${HtmlText.nbsp(1)}` : `${count}【${name}】`;
    return { status, str: GameUtil.format(text, cost) };
  }

  /**
   * Icon and needed count for use within a longer text. It doesn't look at what is held, so the
   * count stays green.
   */
  static getConsumeStr(item: Item): string {
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(item).iconskin, 60, 60);
    const count = HtmlText.font(GameUtil.numberShow(item.num), GameColor.getColor(GameColor.GREEN));
    return HtmlText.nbsp(1) + icon + count + HtmlText.nbsp(1);
  }

  static setConsumeLbShow(container: Node, item: Item, options: ConsumeShowOpts = {}): void {
    const { nowNum } = ConsumeHelp.getItemNow(item);
    const skin = costIcon(item);
    const enough = options.numGreen || GameColor.getColor(GameColor.GREEN, options.isScene);
    const lack = options.numRed || GameColor.getColor(GameColor.RED, options.isScene);
    // Only the size takes its default here. The outline colour is passed on as given, so that
    // without one the count is outlined in its own colour instead of black.
    const { strokeSize } = withDefaults(options);
    const { showMax, strokeColor } = options;
    const html = ConsumeHelp.getResLbShow(nowNum, item.num, showMax, strokeSize, enough, lack, strokeColor);
    addIconText(container, skin, html, options);
  }

  static setConsumeBtnShow(container: Node, item: Item, options: ConsumeShowOpts = {}): void {
    const { status } = ConsumeHelp.getItemNow(item);
    const { color, fontSize, imgWidth } = withDefaults(options);
    const ink = GameColor.getColor(status ? GameColor.GREEN : GameColor.RED, options.isScene);
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(item).iconskin, imgWidth, imgWidth);
    const count = HtmlText.font(GameUtil.numberShow(item.num), ink, fontSize, false, '', ink, 1);
    // The icon is part of the html, so no skin is passed and the text is centred alone. The count
    // carries its own outline.
    addIconText(container, '', icon + count, { ...options, strokeSize: 1, strokeColor: color });
  }

  static getResLbShow(
    held: number,
    need: number,
    needOnly = false,
    stroke = 0,
    enough = '#c7e3fd',
    lack = LACK,
    strokeColor = '',
  ): string {
    // Judges by the full numbers, before they are shortened for showing. Only the held count gets
    // this colour, while "/5" keeps that of the label; with needOnly the needed count gets it.
    const color = held >= need ? enough : lack;
    // Without an outline of its own the count keeps that of its label.
    const outline = strokeColor.length > 1 || stroke === 0 ? strokeColor : color;
    const part = (count: number) => HtmlText.font(GameUtil.numberShow(count), color, 0, false, '', outline, stroke);
    return needOnly ? part(need) : `${part(held)}/${GameUtil.numberShow(need)}`;
  }

  /**
   * Returns the html and leaves setting it to the caller. The numbers are shown in full, without
   * shortening.
   */
  static setExpLbSHow(held: number, need: number): string {
    const color = held >= need ? '#45516b' : LACK;
    return `${HtmlText.font(held, color, 0, false, '', color, 1)}/${need}`;
  }

  /** Puts an icon at the left end of a centred label. */
  static setConsumeIconLbPos(icon: Image, label: Label): void {
    // Takes label.x as the middle of the label: at x 200 and width 100.4 the width is rounded up
    // to 101 and the icon goes to 149.5.
    icon.x = label.x - Math.ceil(label.width) / 2;
  }

  /** The question dies with its caller. */
  static openChongZhiTip(caller: object | null = null, text = ''): void {
    // Where recharging is off, the given text is ignored and a plain hint appears. Without a
    // caller the question belongs to TipHelp itself.
    if (VexGlobal.iosNoChongzhi) TipHelp.money();
    else TipHelp.askRecharge(text || Lang.v('common', 'yuanbaochongzhi'), caller ?? TipHelp);
  }

  static getGoodBgSkinDiGuan(index: number): string {
    // An index outside the list, such as 8, gets the green ground of the first.
    return `res/common/element/vq_ritem_${REWARD_GROUNDS[index] ?? REWARD_GROUNDS[0]}.png`;
  }
}
