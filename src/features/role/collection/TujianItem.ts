/*
 * Draws one card of the collection and answers a touch on it. `setData` keeps the piece and
 * dresses the card as a hero or as a thing, and `onBtnClick` later reads the kept piece to choose
 * between a tip and a reward request. Ownership and waiting rewards are read from `PBtujian` at
 * the moment of drawing, so a card shows a change only after `setData` runs again.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { PBtujian, TujianType } from '../../../state/heroes/PBtujian';
import { getFullLevelTbId } from '../../../state/manuals/manualRows';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GenGongfaTip } from '../manuals/manual/GenGongfaTip';
import { ShenBingTip } from '../weapons/ShenBingTip';
import type { Piece } from './catalogue';
import { TujianItemUI } from './TujianSys.ui';

/**
 * Centred in the 176 wide figure panel: 28 + 120 + 28.
 */
const THING = { x: 28, y: 34, size: 120 };
/**
 * Wider than the 176 panel, so a hero reaches 3 past it on either side.
 */
const FIGURE = { x: -3, y: 0, width: 182, height: 216 };

/** A card of the collection: a touch takes its reward, or tells what it is. */
export class TujianItem extends TujianItemUI {
  /**
   * Null until the first `setData`; a touch before that does nothing.
   */
  private piece: Piece | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.onBtnClick);
  }

  setData(piece: Piece): void {
    this.piece = piece;
    const { type, id, quality } = piece;
    const isHero = type === TujianType.heroes;
    const canGet = PBtujian.canGetIds.includes(id);
    this.img_bg.skin = `res/common/element/${XiakeHelp.tujianImgDict[quality]}`;
    this.img_zhiye.visible = isHero;
    if (isHero) this.showHero(id);
    else this.showThing(type === TujianType.weapons ? AttrId.ShenBing : AttrId.GongFa, id);
    // Gray marks a piece that isn't in `activeIds`, on the frame and the picture alike.
    this.img_bg.gray = this.img_icon.gray = !PBtujian.activeIds.includes(id);
    this.img_get.visible = this.img_red.visible = canGet;
  }

  /**
   * Weapons and manuals open their tips even when a reward is marked. A hero with a row in `xktj`
   * and a waiting reward asks for that reward, and otherwise shows the general tip.
   */
  onBtnClick(): void {
    const { type, id } = this.piece ?? {};
    if (!type || !id) return;
    if (type === TujianType.weapons) ShenBingTip.createTj(id);
    else if (type === TujianType.manuals) GenGongfaTip.createByTip(getFullLevelTbId(id));
    else if (TableMng.getTB('xktj').has(id) && PBtujian.canGetIds.includes(id)) PBtujian.reqGet(type, id);
    else UIOpen.GeneralTipShow?.(id);
  }

  private showHero(kind: number): void {
    XiakeHelp.setXiakeHalfBody(this.img_icon, kind);
    this.img_icon.pos(FIGURE.x, FIGURE.y).size(FIGURE.width, FIGURE.height);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, kind);
    XiakeHelp.setGenName1(this.lb_name, kind, true);
  }

  private showThing(type: AttrId, id: number): void {
    const { name, iconskin, quality } = GoodsInfoHelp.getNIQInfo(id, type);
    this.img_icon.skin = iconskin;
    this.img_icon.pos(THING.x, THING.y).size(THING.size, THING.size);
    this.lb_name.text = name;
    this.lb_name.color = XiakeHelp.getShowPinzColor(quality, true);
  }
}
