/*
 * Draws the controls over the field of the war: the goods to throw, the effects on the player, the
 * tasks, the top three and the notice. Server data lives in PBwendingjh; the handlers registered
 * in init redraw the matching part from there, and presses send requests through the same store or
 * call the field. The chosen good is kept there too, as selbuffId, so showGoods has to run after
 * it changes. WalkHud is the frame, for which the overridden methods supply end time, notice,
 * ranking and reports.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import type { Node, Point } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { PANEL_AWAY, type TopPlace, WalkHud } from '../../../kits/walk/WalkHud';
import type { FightReport } from '../../../kits/wars/BattleReport';
import type { WenDingJhBuff } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { slidesAway } from '../../../ui/widgets/slidesAway';
import { PBwendingjh } from './PBwendingjh';
import { WDHaveBuffUnitUI, WDStatusBuffUnitUI, WenDingJHUI, WenDingTarUnitUI } from './WenDingJH.ui';
import { GoodType, WenDingJHHelp } from './WenDingJHHelp';
import type { WenDingJHScene } from './WenDingJHScene';
import { WenDingPlayerList } from './WenDingPlayerList';

const RULES = 83;
const EXPIRY = 500;
const THROW_AWAY = 2;
const GOAL = '#8fd29b';
const GOOD = '#0b8940';
const TASK_BAR = 246;
const TASK_AWARD = { w: 68, h: 68 };
const TIP = { width: 420, height: 176, gap: 16 } as const;
const [CLAIMABLE, CLAIMED] = [1, 2];

/** Puts nodes beside each other about the middle of their parent. */
function layRow(nodes: readonly Node[], gap: number): void {
  // Starting at -gap cancels the gap behind the last node. Two nodes of 100 with a gap of 8 make
  // 208, so they start at -104 and 4. The parent's origin has to be the middle of the row.
  const width = nodes.reduce((sum, node) => sum + node.width + gap, -gap);
  let x = -width / 2;
  for (const node of nodes) {
    node.x = x;
    x += node.width + gap;
  }
}

/**
 * The button of one throwable good. Picture and name are fixed by the constructor, while update
 * shows what changes: orange marks the chosen good, grey one of which none is left.
 */
class Tool extends WDHaveBuffUnitUI {
  constructor(
    readonly good: number,
    press: () => void,
  ) {
    super();
    this.img_icon.skin = WenDingJHHelp.picture(good, 'iconSkill');
    this.lb_name.text = TableMng.v_s('guildwar_goods', good, 'name');
    UIHelp.AddClick(this.btn_click, this, press);
  }

  update(num: number): void {
    const isChosen = PBwendingjh.selbuffId === this.good;
    this.img_chbg.skin = `res/common/element/vq_skillbg_${isChosen ? 'orange' : 'green'}.png`;
    this.img_icon.gray = num === 0;
    this.lb_num.text = GameUtil.format(Lang.v('wendingjh', 'num'), num);
  }
}

interface Task {
  readonly id: number;
  readonly status: number;
  readonly progress: number;
}

/**
 * The press handler is added once and reads the task at the time of the press, so a row can be
 * given another task through refreshData. Only a claimable task sends a request.
 */
class TaskRow extends WenDingTarUnitUI {
  private task: Task | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_click, this, () => {
      if (this.task?.status === CLAIMABLE) PBwendingjh.getTaskRw(this.task.id);
    });
  }

  refreshData(task: Task): void {
    this.task = task;
    const finish = TableMng.v_n('guildwar_task', task.id, 'finish');
    this.lb_des.html = TableMng.v_s('guildwar_task', task.id, 'text');
    this.lb_pro.text = `${task.progress}/${finish}`;
    this.pn_pro.visible = task.progress > 0;
    // Progress 3 of 4 gives 184.5 of 246. The inner maximum avoids dividing by a finish of 0, the
    // outer minimum keeps the bar from growing past its full width.
    this.pn_pro.width = TASK_BAR * Math.min(1, task.progress / Math.max(1, finish));
    // The awards of the previous call go first, otherwise they would pile up with each refresh.
    this.spr_item.destroyChildren();
    const awards = GoodsItemMng.CreateAndUpdate(
      this.spr_item,
      TableMng.v_s('guildwar_task', task.id, 'reward'),
      TASK_AWARD,
    );
    for (const award of awards) {
      award.showEff_Klq(task.status === CLAIMABLE);
      award.showEff_Ylq(task.status === CLAIMED);
    }
  }
}

/** What lies over the field of the guilds' war. */
export class WenDingJH extends WalkHud<WenDingJHUI> {
  protected override readonly rules = RULES;
  protected override readonly channel = ChatChannel.wendingjh;
  private isGuilds = false;
  /**
   * Built once and kept as long as the panel; showGoods updates these same buttons instead of
   * making new ones.
   */
  private readonly tools = WenDingJHHelp.getCanOpBuff().map((good) => new Tool(good, () => this.choose(good)));

  constructor(private readonly field: WenDingJHScene) {
    super(WenDingJHUI, field);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // Either message can replace the player's own record, from which counts, effects and the
    // carried thing are read.
    this.hear([5051, 5052], () => this.showGoods());
    this.hear(5056, () => UIOpen.WenDingJHRankShow?.(this.isGuilds));
    this.hear([5051, 5067], () => this.showTasks());
    UIHelp.AddClick(ui.btn_player, this, this.rank, [false]);
    UIHelp.AddClick(ui.btn_country, this, this.rank, [true]);
    UIHelp.AddClick(ui.btn_ld, this, () => this.field.watchCamp());
    UIHelp.AddClick(ui.btn_zzlb, this, () => WenDingPlayerList.create(this.field));
    UIHelp.AddClick(ui.btn_fangqizy, this, this.opGiveUp);
    UIHelp.AddClick(ui.img_fuhuo, this, this.bringHome);
    UIHelp.AddClick(ui.spr_tips, this, () => this.showTip(null));
    slidesAway(ui.spr_targcnt, { hide: ui.btn_tarhide, show: ui.btn_tarshow, hiddenX: PANEL_AWAY });
    ui.spr_buff.addChildren(...this.tools);
    layRow(this.tools, 40);
    // Effects have an end time, so they are looked through at intervals. The goods are redrawn
    // only if one was removed, the looks of the field on each turn.
    this.every(EXPIRY, () => {
      if (WenDingJHHelp.deleteTimeOutBuff()) this.showGoods();
      this.field.refreshLooks();
    });
    // The field's data is in the store before the answer opens this panel, so the first drawing
    // needn't wait for another message.
    this.rank(false);
    this.showTasks();
    this.showGoods();
  }

  /** The stage position of the button of a thing. */
  getSkillOpPos(good: number): Point | null {
    // A good that can't be thrown has no button and gives null.
    const tool = this.tools.find((one) => one.good === good);
    return tool ? GeomHelp.middleOf(tool) : null;
  }

  // ---- time, places, reports

  protected override endTime(): number {
    return PBwendingjh.msg_5051?.endTime ?? 0;
  }

  /**
   * The first case that applies wins: waiting to get up, then waiting for the next fight, then
   * where to take what is carried. With empty hands the notice is empty. The helper's functions
   * are taken off their object here, so they must work without this.
   */
  protected override notice(): string {
    const { getToLiftCD, getBattleCD, getMyResType } = WenDingJHHelp;
    const [down, tired] = [getToLiftCD(), getBattleCD()];
    if (down) return GameUtil.format(Lang.v('wendingjh', 'fuhuodaojs'), ServerTime.distServerSecondStr(down));
    if (tired) return GameUtil.format(Lang.v('wendingjh', 'tiaozhandjs'), ServerTime.distServerSecondStr(tired));
    const type = getMyResType();
    if (type === GoodType.none) return '';
    const isFlag = type === GoodType.flag;
    const goal = HtmlText.font(`<u>${Lang.v('wendingjh', isFlag ? 'chaqitai' : 'zhanbeic')}</u>`, GOAL);
    return GameUtil.format(Lang.v('wendingjh', isFlag ? 'txqqhscqt' : 'zyqhszbc'), goal);
  }

  protected override topThree(): readonly TopPlace[] {
    const colour = (armyId: string) => WenDingJHHelp.colourOf(armyId, false);
    const places = this.isGuilds ? WenDingJHHelp.getBPRank3() : WenDingJHHelp.getGRRank3();
    const label = Lang.v('fish', 'zjifeng');
    return places.map(({ name, armyId, score }) => ({ name, colour: colour(armyId), score: `${label}${score}` }));
  }

  protected override askRanking(): void {
    PBwendingjh.askRank();
  }

  /**
   * Takes the oldest report out of the queue, so each is handed over once; undefined means that
   * none is waiting.
   */
  protected override nextReport(): FightReport | undefined {
    const report = PBwendingjh.listMsg_5066.shift();
    if (!report) return undefined;
    const attacker = WenDingJHHelp.nameOf(report.atkRid);
    // Part of the key of the text: an attacker who won while a resource was involved gives
    // battleb_0_1, one who lost without any gives battleb_1_0.
    const outcome = report.atkWin ? 0 : 1;
    const good = HtmlText.font(TableMng.v_s('guildwar_goods', report.resourceId, 'name'), GOOD);
    return {
      hasAttackerWon: report.atkWin,
      attackers: report.atkResults,
      defenders: report.defResults,
      quality: {
        attacker: PBwendingjh.getPlayerInfo(report.atkRid)?.quality ?? 2,
        own: PBwendingjh.getMyPlayerInfo()?.quality ?? 2,
      },
      text:
        attacker &&
        GameUtil.format(Lang.v('wendingjh', `battleb_${outcome}_${report.resourceId ? 1 : 0}`), attacker, good),
    };
  }

  protected override isDown(): boolean {
    return WenDingJHHelp.getToLiftCD() > 0;
  }

  protected override leave(): void {
    super.leave();
    PBwendingjh.clear();
  }

  /**
   * isGuilds must be set before showTop, as topThree chooses its list by it. The same flag decides
   * which ranking opens when message 5056 arrives.
   */
  private rank(isGuilds: boolean): void {
    this.isGuilds = isGuilds;
    this.ui.btn_player.selected = !isGuilds;
    this.ui.btn_country.selected = isGuilds;
    this.showTop();
  }

  // ---- goods

  private showGoods(): void {
    const { ui } = this;
    const own = PBwendingjh.getMyPlayerInfo();
    const count = (good: number) => own?.buffList.find(({ id }) => id === good)?.num ?? 0;
    // When the last piece is gone the choice is dropped. This comes before the loop because update
    // reads selbuffId for the colour of the frame.
    if (count(PBwendingjh.selbuffId) === 0) PBwendingjh.selbuffId = 0;
    for (const tool of this.tools) tool.update(count(tool.good));
    ui.btn_fangqizy.visible = Boolean(own?.resourceId);
    ui.spr_bebuff.destroyChildren();
    const effects = own ? WenDingJHHelp.getDeBuffList(own).map((one) => this.effectCell(one)) : [];
    ui.spr_bebuff.addChildren(...effects);
    layRow(effects, 8);
    this.showTime();
  }

  private effectCell({ id, num, overTime }: WenDingJhBuff): WDStatusBuffUnitUI {
    const cell = new WDStatusBuffUnitUI();
    cell.img_buff.skin = WenDingJHHelp.picture(id, 'iconX');
    // An effect with an end shows the seconds left, one without shows how many there are.
    if (overTime > 0) this.countDown(cell.lb_time, overTime, (seconds) => `${seconds}`);
    else cell.lb_time.text = GameUtil.format(Lang.v('wendingjh', 'num'), num);
    UIHelp.AddClick(cell, this, () => this.showTip(id, cell, 'bufffText'));
    return cell;
  }

  /** The chosen thing flies at whom the player touches next. */
  private choose(good: number): void {
    // Entries with a count of 0 may remain in the list and don't count as held. Pressing the
    // chosen good again clears the choice; pressing one he lacks explains it in a tip and leaves
    // the choice as it was.
    const held = PBwendingjh.getMyPlayerInfo()?.buffList.filter(({ num }) => num > 0) ?? [];
    const hasIt = held.some(({ id }) => id === good);
    if (hasIt) PBwendingjh.selbuffId = PBwendingjh.selbuffId === good ? 0 : good;
    else
      this.showTip(
        good,
        this.tools.find((one) => one.good === good),
      );
    this.showGoods();
  }

  private showTip(good: number | null, over?: Node, column: 'skillText' | 'bufffText' = 'skillText'): void {
    const { spr_tips, spr_tipscnt, tips_name, tips_des } = this.ui;
    // Without a good or a node to stand over, the tip is hidden, which is how a press on spr_tips
    // closes it.
    spr_tips.visible = spr_tipscnt.visible = good !== null && over !== undefined;
    if (good === null || !over) return;
    tips_name.text = TableMng.v_s('guildwar_goods', good, 'name');
    tips_des.html = TableMng.v_s('guildwar_goods', good, column);
    // The top middle of the node goes through stage coordinates into those of the tip's parent.
    // From 500, 900 there the tip is put at 290, 708: half its width to the left, its height and
    // the gap above.
    const place = spr_tipscnt.parent?.globalToLocal(over.localToGlobal({ x: over.width / 2, y: 0 }));
    if (place) spr_tipscnt.pos(place.x - TIP.width / 2, place.y - TIP.height - TIP.gap);
  }

  private opGiveUp(): void {
    const good = PBwendingjh.getMyPlayerInfo()?.resourceId ?? 0;
    if (!good) return;
    const name = HtmlText.font(TableMng.v_s('guildwar_goods', good, 'name'), GOOD);
    ask(this, GameUtil.format(Lang.v('wendingjh', 'diuqi'), name), () => {
      // Runs only after the player has agreed, so he keeps walking while the question is open.
      if (this.field.own?.isWalking) this.field.halt();
      PBwendingjh.caiji(good, THROW_AWAY);
    });
  }

  private bringHome(): void {
    const { getToLiftCD, getBattleCD } = WenDingJHHelp;
    // Does nothing while he is down or still has to wait for the next fight.
    if (!getToLiftCD() && !getBattleCD()) this.field.clickToSj();
  }

  // ---- tasks

  private showTasks(): void {
    // Goes by the table and not by the server's list, so a task without a record appears too, as a
    // blank one with its id.
    const tasks = TableMng.getTB('guildwar_task').aIds.map((id) => PBwendingjh.getTaskInfo(Number(id)));
    // Claimable tasks come first, then open ones, then claimed ones: the statuses 2, 0, 1 are
    // ordered as 1, 0, 2. Equal ones go by id.
    const order = ({ status }: Task) => (status === CLAIMABLE ? -1 : status);
    tasks.sort((a, b) => order(a) - order(b) || a.id - b.id);
    UIHelp.fillList(this.ui.lst_targ, TaskRow, tasks);
  }
}
