/*
 * Shows one piece for one hero and offers what can be done with it. `create` looks the piece up
 * and opens the popup, `init` ties the buttons to their actions, and `draw` fills everything from
 * the current state of the piece. The buttons read `vo` when they are tapped, so they act on the
 * piece as last drawn.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { create, type Secret } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { PBsecret } from './PBsecret';
import { SecretOperation } from './SecretConst';
import { SecretHelp, type SecretSuitItemVo } from './SecretHelp';
import { SecretInfoAttrItem } from './SecretInfoAttrItem';
import { SecretIntensifyPop } from './SecretIntensifyPop';
import { SecretInfoPopUI, SecretInfoSuitItemUI } from './SecretPops.ui';
import { takeOn } from './secretWearers';

const INACTIVE = '#6f6858';
const BUTTONS = { columns: 2, x: 344, y: 94 };

class SecretInfoSuitItem extends SecretInfoSuitItemUI {
  refreshData({ id, skillId, count, isActive }: SecretSuitItemVo): void {
    const color = isActive ? GameColor.getColor(TableMng.v_n('secret_suit', id, 'rarity')) : INACTIVE;
    // The number is what the tier asks for, not how many pieces are worn.
    this.lb_name.text = GameUtil.format(Lang.v('secret', 'lb_suit_num'), count);
    this.lb_name.color = this.lb_des.color = color;
    this.lb_des.html = TableMng.v_s('skillsys', skillId, 'des');
  }
}

/** A piece with its attributes and its suit, and what can be done with it for a hero. */
export class SecretInfoPop extends UILayer<SecretInfoPopUI> {
  /**
   * `gid` is the hero the popup was opened for, while `vo.gid` is whoever wears the piece now; the
   * two can differ.
   */
  private constructor(
    private vo: Secret,
    private readonly gid: string,
    private readonly change: () => void,
  ) {
    super(SecretInfoPopUI);
  }

  /** `change` offers others for the place of a piece that the hero wears. */
  static create(sid: string, heroId: string, change: () => void = () => undefined): void {
    // A `sid` that is not among the pieces opens nothing.
    const secret = SecretHelp.getSecretData(sid);
    if (secret) new SecretInfoPop(secret, heroId, change).open();
  }

  override init(): void {
    super.init();
    this.hear(3833, () => this.close());
    const { ui } = this;
    UIHelp.AddClick(ui.btn_take_off, this, () => PBsecret.changeById(this.gid, SecretOperation.takeOff, this.vo.sid));
    UIHelp.AddClick(ui.btn_change, this, () => {
      // Closed first, so that the callback runs with this popup gone; with the default callback
      // the button merely closes.
      this.close();
      this.change();
    });
    UIHelp.AddClick(ui.btn_intensify, this, () => SecretIntensifyPop.create(this.vo));
    UIHelp.AddClick(ui.btn_take_on, this, () => takeOn(this.vo, this.gid));
    this.shows(() => this.draw());
  }

  private draw(): void {
    // Looked up again at each draw to pick up a new level or wearer. If the piece is gone, the
    // last known state stays.
    this.vo = SecretHelp.getSecretData(this.vo.sid) ?? this.vo;
    const { ui, vo } = this;
    const { partId, lv, gid } = vo;
    ui.lb_name.text = `${GoodsInfoHelp.getNIQInfo(partId, AttrId.Secret).name} +${lv}`;
    ui.lb_name.color = GameColor.getColor(TableMng.v_n('secret_parts', partId, 'rarity'));
    GoodsItem.of(ui.item).UpdateByItem(create('Item', { type: AttrId.Secret, id: partId, num: 1 }));
    GoodsItem.of(ui.item).showNum(false);
    // Level 0 stands for the present level of the piece. Unmerged, the main attribute leads and
    // random ones of the same kind keep separate rows.
    UIHelp.fillList(ui.list_attrs, SecretInfoAttrItem, SecretHelp.getSecretAttrItemDatas(vo, 0, false));
    // Tiers are counted for the wearer of the piece, so one that nobody wears shows them all as
    // inactive.
    UIHelp.fillList(ui.list_suits, SecretInfoSuitItem, SecretHelp.getSecretInfoSuitItemDatas(vo));
    const isMine = gid === this.gid;
    const canRise = !SecretHelp.getSecretIntensifyIsMax(partId, lv);
    // `isIntensifyRed` does not test the top level when the piece has no wearer, so `canRise` must
    // be asked here too.
    const isRed = canRise && SecretHelp.isIntensifyRed(TableMng.v_n('secret_parts', partId, 'pos'), gid);
    ui.img_red_intensify.visible = isRed;
    this.placeButtons(isMine, canRise);
  }

  private placeButtons(isMine: boolean, canRise: boolean): void {
    const { box_take_off, box_change, box_take_on, box_intensify } = this.ui;
    const shown = isMine ? [box_take_off, box_change] : [box_take_on];
    if (canRise) shown.push(box_intensify);
    for (const button of [box_take_off, box_change, box_take_on, box_intensify])
      button.visible = shown.includes(button);
    // The shown buttons close up without gaps, two to a row. A worn piece that can rise gives take
    // off at 12,0, change at 356,0 and intensify at 12,94; for a piece to put on, intensify moves
    // up to 356,0.
    for (const [index, button] of shown.entries()) {
      button.pos((index % BUTTONS.columns) * BUTTONS.x + 12, Math.floor(index / BUTTONS.columns) * BUTTONS.y);
    }
  }
}
