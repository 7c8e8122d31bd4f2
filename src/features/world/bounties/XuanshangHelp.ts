/*
 * Draws a guild's bounty with the seats of its leader and helper, and lets the player join, call
 * for help, leave or send the helper away. The data is PBxuanshang.checkData, which the store's
 * handlers replace and show() passes on to both seats. Clicks send requests and leave checkData
 * alone, so a seat changes once the server's answer has been stored and drawn. Whether the player
 * leads is read from the team's state, which decides the buttons and what they send.
 */
import { PBrole } from '../../../core/data/PBrole';
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBroleSys } from '../../../login/PBroleSys';
import type { ArmyXuanShang, Executor } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { XuanshangHelpUI, XuanshangPlayerUI } from './bounties.ui';
import { BountyKind, PBxuanshang } from './PBxuanshang';
import { headOf } from './XuanshangSys';
import { descriptionOf, goTo, text } from './XuanshangUtil';

const SECOND = 1000;
const CELLS = { w: 130, h: 130, spaceX: 16, center: true };
/** The player himself has taken it. */
const LEADS = 1;

/** The leader's seat or the helper's. */
class XuanshangPlayer extends XuanshangPlayerUI {
  private readonly head = new HeadItem(HeadType.round);
  private person: Executor | undefined;

  constructor(private readonly isHelper: boolean) {
    super();
    this.sp_head.addChild(this.head.body);
    UIHelp.AddClick(this.sp_head, this, () => this.person && PBroleSys.openPlayerInfo(this.person.id));
    UIHelp.AddClick(this.img_add, this, this.fillSeat, [], true);
    UIHelp.AddClick(this.btn_join, this, this.fillSeat, [], true);
    UIHelp.AddClick(this.btn_out, this, this.leave, [], true);
  }

  show({ state, one, two }: ArmyXuanShang): void {
    const person = this.isHelper ? two : one;
    this.person = person;
    this.lb_seat.text = text(this.isHelper ? 'bangshou' : 'jiebangren');
    this.box_has.visible = this.sp_head.visible = person !== undefined;
    this.img_add.visible = !person;
    // A leader without a helper gets img_add alone, since he fills the seat by calling for help;
    // for others the join button appears beside it.
    this.btn_join.visible = !person && state !== LEADS;
    // The helper's seat can be emptied by the leader or by the helper himself. For an onlooker
    // state isn't LEADS and two has another id, so he gets no button.
    const isIn = state === LEADS || PBrole.isSelf(two?.id ?? '');
    this.btn_out.visible = this.isHelper && person !== undefined && isIn;
    this.btn_out.label = text(state === LEADS ? 'qingli' : 'likai');
    if (!person) return;
    this.lb_name.text = person.name;
    this.lb_name.color = GameColor.getColor(person.quality);
    this.lb_power.text = text('jizhanli', person.lv, GameUtil.numberShowM(Number(person.score), true));
    this.head.updateIcon(person.headId);
  }

  private fillSeat(): void {
    const team = PBxuanshang.checkData;
    if (!team) return;
    // The ids come from the team at the click, so a confirmation given later still joins that team
    // even if checkData has been replaced. With rewNum at 0 joining stays possible, but after a
    // question.
    const join = () => PBxuanshang.askJionTeam(team.onlyId, team.armyId);
    if (team.state === LEADS) PBxuanshang.askHelper();
    else if (PBxuanshang.rewNum > 0) join();
    else ask(null, text('Tip7'), join);
  }

  private leave(): void {
    const team = PBxuanshang.checkData;
    if (!team) return;
    // The leader's request carries no ids; the helper's names the bounty and its guild.
    if (team.state === LEADS) ask(null, text('Tip10', nameHtml(this.person?.name ?? '')), () => PBxuanshang.askTiren());
    else ask(null, text('Tip11'), () => PBxuanshang.askLeveTeam(team.onlyId, team.armyId));
  }
}

/** The two who are after somebody for the guild. */
export class XuanshangHelp extends view(XuanshangHelpUI) {
  private readonly seats = [new XuanshangPlayer(false), new XuanshangPlayer(true)] as const;

  override init(): void {
    super.init();
    const { box_play1, box_play2, btn_go } = this.ui;
    box_play1.addChild(this.seats[0]);
    box_play2.addChild(this.seats[1]);
    // Read at the click, because messages can replace checkData while the view is open.
    const cityOf = () => PBxuanshang.checkData?.cityId ?? 0;
    UIHelp.AddClick(btn_go, this, () => goTo({ kind: BountyKind.guild, cityId: cityOf() }), [], true);
    this.hear(4177, () => {
      say(text('Tip16'));
      this.close();
    });
    this.shows(() => this.show());
  }

  private show(): void {
    const team = PBxuanshang.checkData;
    if (!team) return;
    const { ui } = this;
    const row = TableMng.getTB('bhxs');
    ui.img_head.skin = headOf(team.npcId);
    ui.lb_name.text = row.v_s(team.id, 'name');
    ui.lb_name.color = GameColor.getColor(row.v_n(team.id, 'quality'));
    ui.lb_desc.text = descriptionOf(BountyKind.guild, team.id, team.cityId);
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, row.v_s(team.id, 'reward'), CELLS);
    for (const seat of this.seats) seat.show(team);
    // The way there and the clock are for the leader; anybody else sees how many helping rewards
    // are left.
    ui.btn_go.visible = ui.lb_time.visible = team.state === LEADS;
    ui.lb_cnt.visible = !ui.btn_go.visible;
    ui.lb_cnt.text = text('shengyuCnt', PBxuanshang.rewNum);
    const left = (seconds: number) => text('Tip13', ServerTime.toClockHMS(seconds));
    const close = () => this.close();
    // A false result means that no countdown was started, so its callback can't be relied on and a
    // timer closes the view a second later.
    if (!this.countDown(ui.lb_time, team.endTime, left, close)) this.after(SECOND, close);
  }
}
