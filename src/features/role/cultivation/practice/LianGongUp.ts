/*
 * Prepares one breakthrough attempt for the room given to create. The layer shows the year aimed
 * at, the skill it brings, the recovery time and the chance of success. Picking a pill in
 * LianGongUpDanYao calls back into choose, which stores it in the shared pill field and redraws
 * the chance. attempt sends that same field with the room and closes the layer; hearing 2604
 * closes it too.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { getNumWfb, getXiaKeAttrList, heroOf, practiceText } from './LianGongHelp';
import { LianGongUpDanYao } from './LianGongUpDanYao';
import { LianGongUpUI } from './LianGongWindows.ui';
import { PBliangong, UpType } from './PBliangong';

const CELL = 100;

/** The attempt to reach a year that doesn't come by itself, with or without a pill. */
export class LianGongUp extends UILayer<LianGongUpUI> {
  /**
   * Item id of the chosen pill; 0 stands for none and is sent as such.
   */
  private pill = 0;

  private constructor(private readonly roomId: number) {
    super(LianGongUpUI);
  }

  static create(room: number): void {
    new LianGongUp(room).open();
  }

  override init(): void {
    super.init();
    this.hear(2604, () => this.close());
    const { ui, roomId } = this;
    const choose = (pill: number) => {
      this.pill = pill;
      this.showRate();
    };
    UIHelp.AddClick(ui.btn_danyao, this, () => LianGongUpDanYao.create(roomId, UpType.breakthrough, choose));
    UIHelp.AddClick(ui.btn_ok, this, this.attempt, [], true);
    ui.lb_year.text = practiceText('lb_nl', this.target);
    ui.lb_msg.html = this.skillText();
    ui.lb_time.text = practiceText('msg_1', ServerTime.toClockDH(TableMng.v_n('yearslv', this.target, 'recovery')));
    this.showRate();
  }

  /**
   * One above the level in the store, read anew at each use: level 9 gives 10. A room that isn't
   * in the store counts as level 0, so the target is 1.
   */
  private get target(): number {
    return (PBliangong.getRoomInfo(this.roomId)?.neigongLv ?? 0) + 1;
  }

  private skillText(): string {
    const hero = heroOf(PBliangong.getRoomInfo(this.roomId));
    const skill = hero && getXiaKeAttrList(hero.sysId).find(({ year }) => year === this.target)?.skillId;
    // Reached when the room has no hero, when the hero's list has no entry for the target year, or
    // when that entry has no skill.
    if (!skill) return practiceText('msg_5');
    const name = HtmlText.font(TableMng.v_s('skillsys', skill, 'name'), '#45516b');
    return `${name}:${TableMng.v_s('skillsys', skill, 'des')}`;
  }

  private showRate(): void {
    const { ui, pill } = this;
    // The room's own rate goes first. Because of ||, a rate of 0 falls back to the table's value
    // just as a missing room does.
    const base = PBliangong.getRoomInfo(this.roomId)?.rate || TableMng.v_n('yearslv', this.target, 'evolution');
    const added = pill > 0 ? TableMng.v_n('drugbranch', pill, 'addRate') : 0;
    const note = added > 0 ? HtmlText.font(`(+${getNumWfb(added)})`, '#0b8940') : '';
    ui.lb_num.html = practiceText('msg_0', getNumWfb(base + added), note);
    ui.img_add.visible = pill === 0;
    // showRate runs again after each choice, so the old icon must go first or the new one would be
    // added on top of it.
    ui.spr_pill.destroyChildren();
    if (pill === 0) return;
    const cell = GoodsItemMng.CreateGoods(ui.spr_pill, GoodsPrefab.noname, false);
    cell.UpdateByItem(ItemCreateHelp.createItem(AttrId.Tool, pill));
    cell.SetSize(CELL, CELL);
  }

  private attempt(): void {
    PBliangong.reqRoomUp(this.roomId, this.pill);
    this.close();
  }
}
