/*
 * Announces the heroes that a chapter or a stage brings to the inn. A key is taken from the
 * waiting list of PBkezhan, and without one nothing opens. On opening, the key is reported as seen
 * and removed from the list, so the answer of the player makes no difference to that. One button
 * leads to the inn, the other lets the tip shrink towards the inn's place in the main scene.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { MainSceneHelp } from '../../../../framework/MainSceneHelp';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { getGuanQiaXiakeList } from './innHeroes';
import { KeZhanNewXiaKeItemUI, KeZhanNewXiaKeTipUI } from './KeZhanNewXiaKeTip.ui';
import { PBkezhan } from './PBkezhan';

const COLUMNS = 4;
/**
 * Equals the size of the item's layout; change both together.
 */
const CELL = { width: 156, height: 184 };
/** Between the note and the buttons. Who comes alone is as large as it allows. */
const ROOM = { width: 640, height: 420 };
/**
 * Without this limit a lone hero would grow to 420 / 184, about 2.28 times his size.
 */
const LARGEST = 1.5;

/** One of the arrivals. */
class KeZhanNewXiaKeItem extends KeZhanNewXiaKeItemUI {
  constructor(kind: number) {
    super();
    const quality = TableMng.v_n('xiake', kind, 'pinzhi');
    XiakeHelp.setPinZhiBgName(this.img_bg, quality);
    XiakeHelp.setGenZhiyeBgSkin(this.img_zhiyeBg, kind, quality);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, kind);
    XiakeHelp.setGenZizhiSkin(this.img_zizhi, quality);
    XiakeHelp.setGenName1(this.lb_name, kind);
    this.img_icon.skin = GoodsInfoHelp.getNIQInfo(kind, AttrId.General).iconskin;
    UIHelp.AddClick(this.btn_ok, this, () => UIOpen.GeneralTipShow?.(kind));
  }
}

/** Tells who has come to the inn after a chapter. */
export class KeZhanNewXiaKeTip extends UILayer<KeZhanNewXiaKeTipUI> {
  private constructor(private readonly key: number) {
    super(KeZhanNewXiaKeTipUI);
  }

  static create(): void {
    const key = PBkezhan.getGuanQiaId();
    if (key > 0) new KeZhanNewXiaKeTip(key).open();
  }

  override init(): void {
    super.init();
    PBkezhan.reqSee(this.key);
    PBkezhan.delGuanQiaList(this.key);
    this.showArrivals();
    UIHelp.AddClick(this.ui.btn_yes, this, this.goToInn, [], true);
    UIHelp.AddClick(this.ui.btn_no, this, this.later, [], true);
  }

  private showArrivals(): void {
    const heroes = getGuanQiaXiakeList(this.key);
    // Fewer than four heroes are centred by their own width. From five on the width is that of
    // four columns, and an incomplete last row begins at the left.
    const width = Math.min(COLUMNS, heroes.length) * CELL.width;
    const height = Math.ceil(heroes.length / COLUMNS) * CELL.height;
    // Ten heroes need 624 by 552, so the height decides: 420 / 552 gives about 0.76.
    const scale = Math.min(LARGEST, ROOM.width / width, ROOM.height / height);
    const { sp_item } = this.ui;
    // Adds half of the height left over to the y of the layout: one hero at 1.5 is 276 high and
    // moves down by 72. Because it adds, it must run once per layer.
    sp_item.scale(scale, scale).y += (ROOM.height - height * scale) / 2;
    for (const [index, kind] of heroes.entries()) {
      const cell = sp_item.addChild(new KeZhanNewXiaKeItem(kind));
      cell.pos((index % COLUMNS) * CELL.width - width / 2, Math.floor(index / COLUMNS) * CELL.height);
    }
  }

  private goToInn(): void {
    this.close();
    UIOpen.KeZhanShow?.();
  }

  /** The tip goes where the inn is, so that the player finds it. */
  private later(): void {
    // Drops the other waiting keys too, so the call after the animation finds only what has
    // arrived in the meantime.
    PBkezhan.delGuanQiaList(0);
    const inn = MainSceneHelp.getPosXOpenID(SysId.KEZHAN);
    if (!inn) {
      this.close();
      return;
    }
    UILayerMng.playLayerCloseScaleAni(this, inn, () => {
      PBkezhan.openGuanQiaTip();
      MainSceneHelp.setFuncSceneBtnMaoPao(ConstHelp.getMainFunBtnMpStr(SysId.KEZHAN), SysId.KEZHAN);
    });
  }
}
