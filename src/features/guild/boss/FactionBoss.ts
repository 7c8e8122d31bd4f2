/*
 * Runs the stage of the guild boss, drawing the boss, the players, the ranks, the counters and the
 * flying texts from what PBfactionboss holds. init measures the area first, because players are
 * placed in it, and asks for fresh data last. The handlers in listen either redraw through
 * updateView or play what waits in a queue of PBfactionboss. During a battle the queues stay
 * untouched, and onBattleEnd plays them if the boss still stands. A timer renews the times and
 * counters every second.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { sayOf } from '../../../core/text/sayOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { ActionMode } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { type Button, type Image, type Label, type Point, tweens } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SceneMng } from '../../../framework/SceneMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import { freePlace } from '../../../kits/walk/freePlace';
import type { BossPlayerModel } from '../../../proto';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { BarrageItem } from '../../../ui/prompts/BarrageItem';
import { BarragePanel } from '../../../ui/prompts/BarragePanel';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BossRow, FactionBossConst } from './FactionBossConst';
import { FactionBossHelp } from './FactionBossHelp';
import { FactionBossLog } from './FactionBossLog';
import { FactionBossPlayerItem } from './FactionBossPlayerItem';
import { BossRankTab, FactionBossRankPop } from './FactionBossRankPop';
import { FactionBossRobPop } from './FactionBossRobPop';
import { FactionBossUnit } from './FactionBossUnit';
import { FactionBossXinFa } from './FactionBossXinFa';
import { FactionBossUI } from './stage.ui';

const SECOND = 1000;
const RULES = 9;
/**
 * Negative, so the icons run to the left: the one with index 2 stands at x -140.
 */
const ART_PITCH = -70;
/**
 * The flash is used twice, out and back in, so the blink takes as long as the hit action.
 */
const HIT = { flash: 100, time: 200 };
/** The looks of the two choices above the small list. */
const CHOSEN = { color: '#ffffff', skin: 'res/common/button/vq_smallbtn_02.png' };
const OTHER = { color: '#575047', skin: 'res/common/button/vq_smallbtn_05.png' };
const WHITE = '#ffffff';
const PERCENT = 100;

const fly = sayOf('factionboss');
/** What the last visit has left may tell of one who has gone meanwhile. */
const isRunning = () => {
  // Without data both values are 0, which counts as not running. At the very second of endTime the
  // boss is already over.
  const { bossId = 0, endTime = 0 } = PBfactionboss.detailData ?? {};
  return bossId > 0 && endTime > ServerTime.GetServerTimeSec();
};

/** What shows how often something can still be done, or how long to wait. */
interface Counter {
  readonly button: Button;
  readonly ground: Image;
  readonly count: Label;
  readonly wait: Label;
  /** Times left, and the end of the pause in server seconds. */
  read(): readonly [left: number, pauseEnd: number];
}

/** The stage on which all guilds fight the leader of the jianghu. */
export class FactionBoss extends view(FactionBossUI) {
  override keepForBattle = true;
  /**
   * Besides being drawn, this list tells placeFor which places are taken and playAttacks who can
   * attack.
   */
  private players: FactionBossPlayerItem[] = [];
  /**
   * The corners in one flat row, x0, y0, x1, y1 and so on, as the test for a point inside the area
   * wants them. The two points below span the rectangle from which places are drawn.
   */
  private playerPoss: number[] = [];
  private leftTopPos: Point = { x: 0, y: 0 };
  private rightBottomPos: Point = { x: 0, y: 0 };
  private choiceRankType = BossRankTab.players;
  private bossAction: ActionUnit | null = null;
  private counters: readonly Counter[] = [];

  override init(): void {
    super.init();
    this.listen();
    const area = FactionBossHelp.getPlayerArea();
    this.playerPoss = FactionBossHelp.getPlayerPoss(area);
    this.leftTopPos = FactionBossHelp.getLeftTopPos(area);
    this.rightBottomPos = FactionBossHelp.getRightBottomPos(area);
    this.prepareStage();
    this.bindButtons();
    this.counters = this.makeCounters();
    EventMng.instance.on(EventMng.BattleEnd, this, this.onBattleEnd);
    this.every(SECOND, () => this.showTimes());
    // Shows at once what PBfactionboss already holds; fresh data redraws it later.
    this.updateView();
    this.choiceRank(BossRankTab.players);
    this.shows(() => this.showRanks());
    this.shows(() => this.showTimes());
    // Comes last, so that handlers, area and counters are ready when the data arrives.
    PBfactionboss.lookFactionBoss();
  }

  override refreshRedTip(): void {
    this.ui.img_red_record.visible = RedTipMng.getRedStatus(SysId.FACTION_BOSS_ROB_RECORD);
  }

  override dispose(): void {
    // Keeps a second call from leaving the boss and destroying its model once more.
    if (this.isdelete) return;
    // The blink of a hit may still be running on the model.
    tweens.clearAll(this.ui.sp_model_boss);
    this.bossAction?.destroy();
    PBfactionboss.exit();
    super.dispose();
  }

  private listen(): void {
    this.hear(RENEWALS, () => PBfactionboss.lookFactionBoss());
    this.hear(3911, () => {
      this.updateView();
      if (!isRunning()) fly('pop_no_open');
    });
    this.hear(3913, () => this.playEntrances());
    this.hear(3920, () => {
      this.updateView();
      fly('pop_start');
    });
    this.hear(3921, () => this.playAttacks());
    this.hear(3922, () => {
      this.updateView();
      this.askForAuction();
    });
    this.hear(3923, () => this.playBarrages());
    this.hear(3924, () => this.playChatBarrages());
  }

  // ---- the parts ----

  private prepareStage(): void {
    const { sp_model_boss, sp_barrage, input_chat, sp_close } = this.ui;
    const scale = FactionBossHelp.getBossConstInt(BossRow.bossScale);
    const [place = { x: 0, y: 0 }] = FactionBossHelp.getPoints(BossRow.bossPlace);
    // The negative x scale mirrors the model, while the positive y scale keeps it upright.
    sp_model_boss.scale(-scale, scale).pos(place.x, place.y);
    const { BARRGE_ROW_NUM, BARRAGE_H, BARRAGE_SPACE, BARRAGE_SPEED } = FactionBossConst;
    const rows = { rowNum: BARRGE_ROW_NUM, h: BARRAGE_H, space: BARRAGE_SPACE, speed: BARRAGE_SPEED };
    BarragePanel.gInst().addToParent(sp_barrage, rows);
    input_chat.maxChars = FactionBossHelp.getBossConstInt(BossRow.longestBarrage);
    CommonBtnHelp.close(sp_close, false);
    // Passes the stored choice back in, which brings the layer and the button's picture into line
    // with it.
    this.showBarrage(PBfactionboss.barrageState);
  }

  private bindButtons(): void {
    const { ui } = this;
    UIHelp.AddClick(ui.btn_barrage, this, () => this.showBarrage(!PBfactionboss.barrageState));
    UIHelp.AddClick(ui.btn_record, this, FactionBossLog.create, [], true);
    // Robbing and challenging go through whenOpen, so a click after the end of the boss brings a
    // message and no request.
    UIHelp.AddClick(ui.btn_rob, this, () => whenOpen(FactionBossRobPop.create), [], true);
    UIHelp.AddClick(ui.btn_challenge, this, () => whenOpen(() => PBfactionboss.challenge()), [], true);
    tellRules(ui.btn_tip, RULES);
    new CommentBar(ui.input_chat, ui.btn_send, { send: (line) => PBfactionboss.sendBarrage(line) });
    UIHelp.AddClick(ui.btn_player, this, this.choiceRank, [BossRankTab.players]);
    UIHelp.AddClick(ui.btn_country, this, this.choiceRank, [BossRankTab.guilds]);
    // Wrapped in a function so that the rank type is read at the click; as a bound argument it
    // would stay the one from init.
    UIHelp.AddClick(ui.btn_more, this, () => FactionBossRankPop.create(this.choiceRankType), [], true);
  }

  private makeCounters(): readonly Counter[] {
    const { ui } = this;
    return [
      {
        button: ui.btn_rob,
        ground: ui.img_bg_rob,
        count: ui.lb_count_rob,
        wait: ui.lb_cd_rob,
        // Looked up at every call, because the data may be replaced between two ticks. Missing
        // data counts as no times left and no pause.
        read: () => [PBfactionboss.detailData?.robCnt ?? 0, PBfactionboss.detailData?.robCd ?? 0],
      },
      {
        button: ui.btn_challenge,
        ground: ui.img_bg_challenge,
        count: ui.lb_count_challenge,
        wait: ui.lb_cd_challenge,
        read: () => [PBfactionboss.detailData?.challCnt ?? 0, PBfactionboss.detailData?.challCd ?? 0],
      },
    ];
  }

  private showBarrage(isShown: boolean): void {
    // The choice is kept outside the stage, so the next visit starts with it.
    PBfactionboss.changeBarrageState(isShown);
    this.ui.sp_barrage.visible = isShown;
    this.ui.btn_barrage.skin = `res/common/element/vq_danmu_0${isShown ? 1 : 2}.png`;
  }

  // ---- everything that a new boss changes ----

  private updateView(): void {
    const { sp_boss, sp_model_boss, sp_players } = this.ui;
    const detail = PBfactionboss.detailData;
    sp_boss.visible = sp_model_boss.visible = sp_players.visible = isRunning();
    if (detail && isRunning()) this.showBoss(detail.bossId);
    for (const player of this.players) player.destroy();
    // Emptied before the loop, since addPlayer reads it for the taken places; leftovers would
    // block room for players who are gone.
    this.players = [];
    for (const model of PBfactionboss.getPlayers()) this.addPlayer(model);
    // Those whose entrance had to wait for the end of a fight stand here now.
    PBfactionboss.clearWaitEntrances();
    // addPlayer only makes and lists the players; this call is what puts them on the stage.
    this.sortPlayers();
    this.showTimes();
    this.showArts(detail?.bossConfigId ?? 0);
  }

  private showBoss(bossId: number): void {
    const { sp_model_boss, lb_boss, img_boss } = this.ui;
    // One number serves both as the body of the model and as the file name of the round icon.
    const body = TableMng.v_n('battleout', bossId, 'tx');
    // The earlier unit is handed in and the result kept, so dispose destroys the one in use.
    this.bossAction = getActionUnitNoShadow(this.bossAction, sp_model_boss, 0, 0, body);
    lb_boss.text = TableMng.v_s('battleout', bossId, 'name');
    img_boss.skin = `res/icon/head/round/${body}.png`;
  }

  private showArts(configId: number): void {
    const { spr_xinfa } = this.ui;
    spr_xinfa.destroyChildren();
    if (!configId) return;
    const arts = TableMng.v_s('jtboss', configId, 'key').split('_').map(Number);
    for (const [index, art] of arts.entries()) {
      // A skipped entry still keeps its place: "3_0_5" gives icons at x 0 and -140, with a gap
      // between them.
      if (art <= 0) continue;
      const icon = spr_xinfa.addChild(new FactionBossXinFa());
      icon.setData(art);
      icon.x = ART_PITCH * index;
    }
  }

  // ---- times and counts ----

  private showTimes(): void {
    const { lb_time, pl_hp, img_hp } = this.ui;
    const detail = PBfactionboss.detailData;
    lb_time.visible = isRunning();
    if (detail && isRunning()) {
      const now = ServerTime.GetServerTimeSec();
      // The health is reckoned from the time alone. With healthLoss 2 and 20 seconds gone, lost is
      // 40 and the bar gets 0.6 of the full width. Above 100 it stays at 0, and a start that lies
      // ahead counts as no loss.
      const lost = Math.max(0, now - detail.startTime) * FactionBossHelp.getBossConstInt(BossRow.healthLoss);
      pl_hp.width = (Math.max(0, PERCENT - lost) / PERCENT) * img_hp.width;
      const left = ServerTime.toClockHMS(Math.max(0, detail.endTime - now));
      lb_time.text = GameUtil.format(Lang.v('factionboss', 'lb_time_finish'), left);
    }
    // Outside the check above, because the counters also have to change when the boss is over.
    for (const counter of this.counters) showCounter(counter);
  }

  // ---- ranks ----

  private choiceRank(type: BossRankTab): void {
    const { btn_player, btn_country, lb_gr, lb_bh } = this.ui;
    // Has to be set before showRanks, which picks its list by it; btn_more opens the big list with
    // it too.
    this.choiceRankType = type;
    const isPlayers = type === BossRankTab.players;
    const [players, guilds] = isPlayers ? [CHOSEN, OTHER] : [OTHER, CHOSEN];
    btn_player.skin = players.skin;
    btn_country.skin = guilds.skin;
    lb_gr.color = players.color;
    lb_bh.color = guilds.color;
    this.showRanks();
  }

  private showRanks(): void {
    // Until ranks have arrived the list stays as it is. After that it has three rows, as blank
    // records stand in for missing ranks.
    if (!PBfactionboss.getRankData()) return;
    const isGuild = this.choiceRankType === BossRankTab.guilds;
    const ranks = isGuild ? FactionBossHelp.getBPRank3() : FactionBossHelp.getGRRank3();
    UIHelp.fillList(
      this.ui.lst_rank,
      FactionBossUnit,
      ranks.map((record) => ({ record, isGuild })),
    );
  }

  // ---- what the server reports; during a fight it waits ----

  private addPlayer(model: BossPlayerModel): FactionBossPlayerItem {
    // The place is chosen before the push, so the newcomer is not yet among those he has to keep
    // clear of.
    const player = new FactionBossPlayerItem(model, this.placeFor(PBrole.isSelf(model.rid)));
    this.players.push(player);
    return player;
  }

  /** The player's own place is kept for him. */
  private placeFor(isOwn: boolean): Point {
    const drawPlace = (own: boolean) =>
      FactionBossHelp.getPlayerPos(this.playerPoss, this.leftTopPos, this.rightBottomPos, own);
    const own = drawPlace(true);
    if (isOwn) return own;
    // The own place heads the list even if the player himself is not on the stage yet.
    const taken = [own, ...this.players.map(({ initX: x, initY: y }) => ({ x, y }))];
    // Gets the draw as a function and not a finished point, so that it can be repeated when a
    // place is taken.
    return freePlace(taken, () => drawPlace(false));
  }

  /** Who stands lower stands before the others. */
  private sortPlayers(): void {
    this.players.sort((a, b) => a.initY - b.initY);
    // Adds everybody again and not just the newcomers. With initY 900 and 1200 on the stage, one
    // at 1100 has to come between them.
    for (const player of this.players) this.ui.sp_players.addChild(player);
  }

  private playEntrances(): void {
    // Leaves before the queue is cleared, so whoever arrives during a fight is still there for
    // onBattleEnd.
    if (SceneMng.gInst().isInBattle()) return;
    const arrived = PBfactionboss.getWaitEntrances().map((model) => this.addPlayer(model));
    PBfactionboss.clearWaitEntrances();
    this.sortPlayers();
    // Starts only after sortPlayers, which has put the arrivals on the stage.
    for (const player of arrived) player.playEntrance();
  }

  private playAttacks(): void {
    if (SceneMng.gInst().isInBattle()) return;
    for (const attacker of PBfactionboss.getWaitFights()) {
      // An attacker who is not on the stage is passed over, and the boss shows no hit for him.
      this.players.find(({ data }) => data.rid === attacker)?.playAttack(() => this.playHit());
    }
    PBfactionboss.clearWaitFights();
  }

  private playHit(): void {
    const { sp_model_boss } = this.ui;
    this.bossAction?.setAction(ActionName.hit1, HIT.time, ActionMode.EndToDefault);
    // The way back starts in the callback of the first tween, so the model is fully gone before it
    // returns.
    tweens.to(sp_model_boss, { alpha: 0 }, HIT.flash, null, () => tweens.to(sp_model_boss, { alpha: 1 }, HIT.flash));
  }

  private playBarrages(): void {
    if (SceneMng.gInst().isInBattle()) return;
    const texts = PBfactionboss.getWaitBarrages().map((message) => {
      // The text and its colour come as one string: "hit|#fa9a88" gives "hit" in that colour, and
      // a string without a bar is shown in white.
      const [html = '', color = WHITE] = FactionBossHelp.getBarrageStr(message).split('|');
      return { html, color };
    });
    BarragePanel.gInst().playBarrage(texts);
    PBfactionboss.clearWaitBarrages();
  }

  private playChatBarrages(): void {
    if (SceneMng.gInst().isInBattle()) return;
    const texts = PBfactionboss.getWaitChatBarrages().map(({ content }) => BarrageItem.comment(content));
    BarragePanel.gInst().playBarrage(texts);
    PBfactionboss.clearWaitChatBarrages();
  }

  private onBattleEnd(): void {
    // If the boss ended during the fight, the question takes the place of the waiting scenes.
    if (!isRunning()) {
      this.askForAuction();
      return;
    }
    // Entrances go before attacks, because playAttacks finds an attacker only among the players
    // already added.
    this.playEntrances();
    this.playAttacks();
    this.playBarrages();
    this.playChatBarrages();
  }

  private askForAuction(): void {
    // A boss that ends during a battle brings no question here at first; onBattleEnd calls again
    // once the fight is over.
    if (SceneMng.gInst().isInBattle() || isRunning()) return;
    ask(this, Lang.v('factionboss', 'pop_end_comfirm'), () => SysOpenMng.gInst().OpenSys(SysId.PAI_MAI));
  }
}

function whenOpen(act: () => void): void {
  // Without any data nothing happens at all, not even a message, as it is not known yet whether a
  // boss stands.
  if (isRunning()) act();
  else if (PBfactionboss.detailData) fly('pop_no_open');
}

/** Shows either what is left or how long to wait. */
function showCounter({ button, ground, count, wait, read }: Counter): void {
  const [left, pauseEnd] = read();
  // A pauseEnd of 0 means no pause, and one that has passed is held at 0 so the clock never runs
  // below it.
  const pause = pauseEnd ? Math.max(0, pauseEnd - ServerTime.GetServerTimeSec()) : 0;
  // With 2 left and 30 seconds to go the clock replaces the count. With 0 left the count stays,
  // since waiting would not bring another try.
  const isWaiting = left > 0 && pause > 0;
  ground.visible = isRunning();
  count.text = GameUtil.format(Lang.v('factionboss', 'lb_count'), left);
  count.visible = isRunning() && !isWaiting;
  wait.text = ServerTime.toClockHMS(pause);
  wait.visible = isWaiting;
  // While no boss stands the button stays enabled, so that a click can reach whenOpen and its
  // message.
  button.disabled = isRunning() && (left <= 0 || pause > 0);
}
