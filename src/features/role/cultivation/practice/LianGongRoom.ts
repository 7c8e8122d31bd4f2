/*
 * Shows each room's level, bonus and the price of its next level, and lets the player pay for it.
 * A click on a cell goes to raise, which checks the goods, asks for consent and only then calls
 * PBliangong.reqRoomLv. The window hears 2606, the number that request is sent under, and tells
 * the player about it.
 */
import { use } from '../../../../core/data/registry/helpers';
import { ask, say } from '../../../../core/data/registry/prompts';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { Item } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { allRooms, getRoomLvRes, practiceText, roomBonus, roomLevel, roomName } from './LianGongHelp';
import { LianGongRoomItemUI, LianGongRoomUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';

class LianGongRoomItem extends LianGongRoomItemUI {
  refreshData(room: number): void {
    const cost = getRoomLvRes(room);
    this.lb_name.text = roomName(room);
    this.lb_lv.text = practiceText('lb_room_lv', roomLevel(room));
    this.lb_1.text = practiceText('lb_0') + roomBonus(room);
    this.lb_tip.text = cost ? '' : practiceText('lb_exp_max');
    // No cost means that the room can't be raised further: the price and button give way to the
    // lb_exp_max text.
    for (const part of [this.img_res, this.lb_num, this.btn_ok]) part.visible = cost !== undefined;
    if (!cost) return;
    const held = CommonHelp.getItemOrPropNum(cost.type, cost.id);
    this.img_res.skin = GoodsInfoHelp.getNIQInfo(cost.id, cost.type).iconskin;
    this.lb_num.html = ConsumeHelp.getResLbShow(held, cost.num, true, 0, '#45516b');
    // Gray is only a look here; the click stays bound, and raise decides what happens when goods
    // are short.
    this.btn_ok.gray = held < cost.num;
    UIHelp.AddClick(this.btn_ok, this, raise, [room, cost]);
  }
}

function raise(room: number, cost: Item): void {
  // Checked at the click, before asking. When goods are short, nothing is sent and the cost goes
  // to GetLocal instead, if ToolsHelp is registered.
  if (!CommonHelp.checkPropEnough(cost)) {
    use('ToolsHelp')?.GetLocal(cost.type, cost.id);
    return;
  }
  ask(PBliangong, practiceText('tip_7', ConsumeHelp.getConsumeStr(cost)), () => PBliangong.reqRoomLv(room));
}

/** Better rooms let their heroes practise faster. */
export class LianGongRoom extends view(LianGongRoomUI) {
  override init(): void {
    super.init();
    this.hear(2606, () => say(practiceText('tip_9')));
    this.shows(() => this.showRooms());
  }

  private showRooms(): void {
    UIHelp.fillList(this.ui.list_item, LianGongRoomItem, allRooms());
  }
}
