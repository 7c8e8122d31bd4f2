/*
 * Shows the guild's facts, its foremost people and the player's salary, and leads on to renaming,
 * notice, log, mail and leaving. Two requests feed it: askData2 for the record that updateInfo
 * draws, and askMem for the member list, whose message 2567 goes straight to showHallPeople. The
 * functions behind the edit and mail buttons ask FactionHelp for the right first, and open a
 * window or tell why not.
 */
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { LOGIN } from '../../core/net/commands';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { nameHtml } from '../../core/text/nameHtml';
import { ServerTime } from '../../core/time/ServerTime';
import { clock, escapeHtml } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import type { GC_2552 } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../ui/widgets/tellRules';
import { FactionEmail } from './FactionEmail';
import { FactionHallUI, PAPER_Y } from './FactionHall.ui';
import { showHallPeople } from './FactionHallPeople';
import { FactionHelp } from './FactionHelp';
import { FactionLog } from './FactionLog';
import { FactionNameMod } from './FactionNameMod';
import { FactionNotice } from './FactionNotice';
import { FactionWindow } from './FactionWindow';
import { firstLetter } from './firstLetter';
import { fly } from './fly';

const RULES = 64;
const MEMBERS = 2567;
const FLAG_PAUSE = 500;

/** The guild's hall: what the guild is, and the player's salary. */
export class FactionHall extends FactionWindow<FactionHallUI> {
  protected readonly title = 'title_dating';
  protected override readonly paperY = PAPER_Y;
  /**
   * Lets the first press through, whatever the clock says.
   */
  private flagChanged = Number.NEGATIVE_INFINITY;

  static create(): void {
    new FactionHall(FactionHallUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.btn_name_xg.visible = ui.btn_xy_mod.visible = !VexGlobal.UNEDITE_TEXT;
    UIHelp.AddClick(ui.btn_name_xg, this, rename, [], true);
    UIHelp.AddClick(ui.btn_xy_mod, this, changeNotice, [], true);
    UIHelp.AddClick(ui.btn_log, this, FactionLog.create, [], true);
    UIHelp.AddClick(ui.btn_mail, this, writeMail, [], true);
    UIHelp.AddClick(ui.btn_exit, this, FactionHelp.askExite, [], true);
    UIHelp.AddClick(ui.btn_lq, PBfaction, PBfaction.getSalary, [], true);
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.img_cgflag, this, this.changeFlag);
    this.hear(MEMBERS, ({ memInfos }) => showHallPeople(ui.spr_people, memInfos));
    // The member list is drawn from the message and not kept here, so after a login it is asked
    // for again.
    this.hear(LOGIN, () => PBfaction.askMem());
    this.shows(() => this.updateInfo());
    PBfaction.askData2();
    PBfaction.askMem();
  }

  private updateInfo(): void {
    const record = PBfaction.msg_GC_2552;
    if (!record) return;
    const { ui } = this;
    ui.lb_name.text = record.armyName;
    ui.lb_sname.text = firstLetter(record.armyName);
    ui.lb_leader.html = nameHtml(record.leaderName);
    ui.lb_lv.text = GameUtil.format(Lang.v('faction', 'djj'), record.armyLv);
    ui.lb_num.text = `${record.curCnt}/${record.maxCnt}`;
    // The notice is free text in a label that reads markup, so it is escaped; the default for an
    // empty notice is put in before that.
    ui.lb_notice.html = escapeHtml(FactionHelp.getNotice(record.notice));
    ui.lb_rank.text = String(record.rank);
    // A nextExp of 0 means that there is no further level, and the text for the highest level
    // replaces the fraction.
    ui.lb_exp.text = record.nextExp > 0 ? `${record.curExp}/${record.nextExp}` : '已满级';
    FactionHelp.updateQiZhi(ui.img_flag, record.flagId);
    GoodsItemMng.CreateAndUpdate(ui.item, salaryOf(record), { w: 132, h: 132, spaceX: 20 });
    // One flag drives both: the button can be pressed exactly while the red dot is seen.
    ui.btn_lq.disabled = record.receivedSalary;
    ui.red_gz.visible = !record.receivedSalary;
  }

  private changeFlag(): void {
    // Presses that come too quickly are dropped, not queued: after one at 1000 the next that
    // counts is at 1500. A dropped press doesn't move the time, so steady tapping still gets
    // through.
    if (clock.now < this.flagChanged + FLAG_PAUSE) return;
    this.flagChanged = clock.now;
    PBfaction.changQiZhi();
  }
}

/** The salary of the player's position as an item text. */
function salaryOf({ salaryRate }: GC_2552): string {
  // getMyPosition turns a position of 0 into the last one of the table, so a member without an
  // office has a salary row too.
  const salary = TableMng.v_s('guanzhi', FactionHelp.getMyPosition(), 'fenglu');
  // A rate of 0 counts as 1, so the plain salary is shown and not nothing.
  const rate = Math.max(1, salaryRate);
  const items = ItemCreateHelp.itemsIn(salary);
  // Each amount is multiplied and the list written back as item text, the form the salary had in
  // the table: 200 at a rate of 3 becomes 600.
  return items.map(({ type, id, num }) => ItemCreateHelp.transItemToString({ type, id, num: num * rate })).join(',');
}

function rename(): void {
  if (FactionHelp.canModName()) FactionNameMod.create();
  else fly('bzcngaiming');
}

function changeNotice(): void {
  if (FactionHelp.canModNotice()) FactionNotice.create();
  else fly('xxzwnotice');
}

function writeMail(): void {
  // The right is checked before the waiting time, so a member who may not write isn't told to
  // wait. sendMailCd is compared in seconds, unlike the milliseconds of GetServerTime.
  if (!FactionHelp.canSendEmail()) fly('xxzwfayj');
  else if (PBfaction.sendMailCd > ServerTime.GetServerTimeSec()) fly('fsyjcdzhong');
  else FactionEmail.create();
}
