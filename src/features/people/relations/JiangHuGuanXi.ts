import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { UISound } from '../../../core/host/UISound';
import { LOGIN } from '../../../core/net/commands';
import { SysId } from '../../../defs/SysId';
import type { Point } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { JiangHuGuanXiGift } from './JiangHuGuanXiGift';
import { JiangHuGuanXiXiaKe } from './JiangHuGuanXiXiaKe';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiUI } from './pages.ui';

enum Page {
  relations,
  gifts,
}

/** The loading screen covers the map while it is built. */
const COVERED = 400;

/** The hero relations: the map of all heroes, and the gifts that bring them closer. */
export class JiangHuGuanXi extends UILayer<JiangHuGuanXiUI> {
  private relations!: JiangHuGuanXiXiaKe;
  private gifts!: JiangHuGuanXiGift;
  /** The loading screen still lies over it. */
  private isCovered = true;

  /** An open one stays as it is. */
  static create(): void {
    if (UILayerMng.gInst().checkExist(JiangHuGuanXiUI.path)) return;
    LoadingBig.show();
    LoadingBig.setNowPro(100);
    new JiangHuGuanXi(JiangHuGuanXiUI).open();
  }

  /** The open window, if there is one. */
  static get current(): JiangHuGuanXi | null {
    const view = UILayerMng.gInst().getLayerByName(JiangHuGuanXiUI.path);
    return view instanceof JiangHuGuanXi ? view : null;
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjianghuguanxi.reqData());
    this.hear([5531, 5532, 5533], () => this.relations.updateData());
    this.hear(5531, () => this.gifts.refresh());
    this.hear(5532, () => {
      this.gifts.setData();
      this.gifts.giftArrived();
    });
    const { ui } = this;
    this.relations = ui.sp_main.addChild(new JiangHuGuanXiXiaKe(this));
    this.gifts = ui.sp_main.addChild(new JiangHuGuanXiGift());
    this.relations.loadMap();
    UIHelp.AddClick(ui.btn_xiake, this, this.clickTab, [Page.relations]);
    UIHelp.AddClick(ui.btn_gift, this, this.clickTab, [Page.gifts]);
    CommonBtnHelp.close(ui);
    this.showPage(Page.relations);
    RedTipMng.deleteRedStatus(SysId.JIANGHU_GUANXI);
    this.after(COVERED, () => this.uncover());
  }

  override dispose(): void {
    if (!this.isdelete) this.uncover();
    super.dispose();
  }

  private uncover(): void {
    if (!this.isCovered) return;
    this.isCovered = false;
    LoadingBig.hide();
  }

  override onEnter(): void {
    super.onEnter();
    this.gifts.updateResGood();
  }

  /** Shows the gifts for a hero. */
  onXiaKeGift(heroId: string): void {
    this.clickTab(Page.gifts);
    this.gifts.onXiaKeGift(heroId);
  }

  /** Where on the stage the slot of a skill is. */
  getXiaKeSkill(skillId: number): Point | null {
    return this.relations.skillPoint(skillId);
  }

  /** Where on the stage the tab of the relations is. */
  getXiaKeBtn(): Point {
    return this.ui.btn_xiake.localToGlobal({ x: 0, y: 0 });
  }

  private clickTab(page: Page): void {
    UISound.playUISound(UISound.qhan_7);
    this.showPage(page);
  }

  private showPage(page: Page): void {
    const isGifts = page === Page.gifts;
    this.relations.visible = !isGifts;
    this.gifts.visible = isGifts;
    this.ui.btn_xiake.selected = !isGifts;
    this.ui.btn_gift.selected = isGifts;
    if (isGifts) this.gifts.setData();
  }
}
