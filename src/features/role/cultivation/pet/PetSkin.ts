/*
 * Lets the player look through the pet's skins in a sliding row, unlock one or wear it. select
 * moves the row, redraws items and arrows and then has updateView show the details; clicks, arrows
 * and answers all go through it. listData, listUnit and selIndex belong together by index: answers
 * replace the data, while the units are made once. use only sends a request or says a text, and a
 * change shows when an answer makes the list be read anew.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { Lang } from '../../../../core/text/Lang';
import { tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { PetSkinItem } from './PetSkinItem';
import { PetSkinUI } from './PetWindows.ui';
import { getcurPetid } from './petGrowth';
import { getPetSkinList, type PetSkinVo, SkinStatus } from './petSkins';

const PITCH = 273;
const MOVE_TIME = 300;
const TEXT_HEIGHT = 240;

/** The pet's skins: looks that are unlocked once and then worn at will. */
export class PetSkin extends view(PetSkinUI) {
  /**
   * Taken once at opening, so the list and the requests keep to the same pet.
   */
  private readonly curId_CW = getcurPetid();
  private listUnit: readonly PetSkinItem[] = [];
  private listData: readonly PetSkinVo[] = [];
  private selIndex = 0;

  override init(): void {
    super.init();
    // An answer may change what a skin's status is but not which one is chosen, so the same place
    // is selected again, without movement.
    this.hear([LOGIN, 1204, 4109, 4110], () => {
      this.listData = getPetSkinList(this.curId_CW);
      this.select(this.selIndex, false);
    });
    const { ui } = this;
    this.listData = getPetSkinList(this.curId_CW);
    this.listUnit = this.listData.map((_, index) => {
      const unit = ui.spr_addunit.addChild(new PetSkinItem());
      unit.x = index * PITCH;
      UIHelp.AddClick(unit.img_icon, this, this.clickByUnit, [index]);
      return unit;
    });
    UIHelp.AddClick(ui.btn_zuo, this, () => this.select(this.selIndex - 1, true), [], true);
    UIHelp.AddClick(ui.btn_you, this, () => this.select(this.selIndex + 1, true), [], true);
    UIHelp.AddClick(ui.btn_use, this, this.use, [], true);
    // Where no skin is marked as worn, findIndex gives -1, which select turns into the first
    // place.
    this.select(
      this.listData.findIndex(({ status }) => status === SkinStatus.worn),
      false,
    );
  }

  clickByUnit(index: number): void {
    this.select(index, true);
  }

  private select(wanted: number, animates: boolean): void {
    const { ui } = this;
    const last = this.listData.length - 1;
    const time = animates ? MOVE_TIME : 0;
    // Values outside the list go to its nearest end. An empty list has -1 as its last place and
    // gives 0, where updateView finds no skin and stops.
    this.selIndex = Math.max(0, Math.min(wanted, last));
    // Shifts the whole row so that the chosen place comes to the middle: in a list 800 wide, place
    // 2 gives 400 - 2 * 273 = -146.
    const x = ui.pn_list.width / 2 - this.selIndex * PITCH;
    tweens.to(ui.spr_addunit, { x }, time, null, null, 0, true);
    for (const [index, unit] of this.listUnit.entries()) {
      const skin = this.listData[index];
      if (skin) unit.setData(skin, index === this.selIndex, time);
    }
    ui.btn_zuo.visible = this.selIndex > 0;
    ui.btn_you.visible = this.selIndex < last;
    this.updateView();
  }

  private updateView(): void {
    const { ui } = this;
    const skin = this.listData[this.selIndex];
    if (!skin) return;
    const { skinId, status, baseCW } = skin;
    // A function, so that the tables are read only for a skin that is not the base one, which has
    // a fixed text.
    const effect = () => TableMng.v_s('skillsys', TableMng.v_n('cwskin', skinId, 'addSkill'), 'des');
    // Grey is only a look here: the touch still reaches use, which tells how a missing skin is
    // got.
    ui.btn_use.gray = status === SkinStatus.missing || status === SkinStatus.worn;
    ui.btn_use.label = Lang.v('pet', `skinbtn${status}`);
    ui.lb_titile.text = TableMng.v_s('cwskin', skinId, 'name');
    ui.lb_para.html = baseCW ? Lang.v('pet', 'wutesjn') : HtmlColorHelp.addStrokeCol(effect());
    // Centres the text in its 240, which needs the html to be set first: a content height of 100
    // gives y 70.
    ui.lb_para.y = (TEXT_HEIGHT - ui.lb_para.contentHeight) / 2;
    this.showCost(skin);
    ui.img_red.visible = status === SkinStatus.canActivate;
    ui.spr_ske.destroyChildren();
    SkeletonMng.addXiaKeZS(skinId, ui.spr_ske, 0, 0);
  }

  /** What the skin costs stands beside the button, until it is paid. */
  private showCost({ skinId, status }: PetSkinVo): void {
    const { spr_cost } = this.ui;
    spr_cost.visible = status === SkinStatus.canActivate || status === SkinStatus.missing;
    if (!spr_cost.visible) return;
    const price = ItemCreateHelp.createItemByString(TableMng.v_s('cwskin', skinId, 'Unlock'));
    ConsumeHelp.setConsumeLbShow(spr_cost, price, { fontSize: 28, color: '#2b3538', strokeColor: '#f6eddc' });
  }

  /**
   * For a worn skin nothing happens. The base skin is put on by sending 0, which takes off
   * whatever other skin was worn.
   */
  private use(): void {
    const skin = this.listData[this.selIndex];
    if (!skin) return;
    const { skinId, status, baseCW } = skin;
    if (status === SkinStatus.canActivate) PBpet.unlockSkin(this.curId_CW, skinId);
    else if (status === SkinStatus.owned) PBpet.wearSkin(this.curId_CW, baseCW ? 0 : skinId);
    else if (status === SkinStatus.missing) say(TableMng.v_s('cwskin', skinId, 'get'));
  }
}
