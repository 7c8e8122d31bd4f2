/*
 * Runs the battlefield from opening to result. Messages in the store and the server's clock drive
 * it: 1450 starts or restarts the battle, 1454 and 1455 go to the units, 1452 to the banners, and
 * 1459 ends it. A handler runs in every frame for movement, and once a second for clocks, tips and
 * ranking. QlfgameHelp holds the states that outlive this layer, such as which tips have been
 * seen, and gameOver, which the tools and banners read too.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { followScreen } from '../../../core/host/plugins/followScreen';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { SoundMng } from '../../../core/host/SoundMng';
import { UISound } from '../../../core/host/UISound';
import { LOGIN } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { Box, clock, Image, Sprite, stage, tweens } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { hold } from '../../../kits/games/play/hold';
import { create, type GC_1451, type QlfBroadcast, type QlfPlayerRank } from '../../../proto';
import { BarrageItem } from '../../../ui/prompts/BarrageItem';
import { BarragePanel } from '../../../ui/prompts/BarragePanel';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { slidesAway } from '../../../ui/widgets/slidesAway';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BatLightCommand, campText } from './BatLightCommand';
import { BatLightRank } from './BatLightRank';
import { BatLightTools } from './BatLightTools';
import { BatLightTopInfo } from './BatLightTopInfo';
import { BatLightUIUnit } from './BatLightUIUnit';
import { BatLightUnitMng } from './BatLightUnitMng';
import { BatLightUseTips } from './BatLightUseTips';
import { BatLightVicDef } from './BatLightVicDef';
import { BatLightTipZYUI, BattleLightUI } from './BattleLight.ui';
import { showCall, showStreak } from './fieldWords';
import { PBqlfgame } from './PBqlfgame';
import { QlfgameBatPro, QlfgameClock, QlfgameTimePro } from './QlfgameClock';
import { FIELD, QlfgameHelp, TipStatus } from './QlfgameHelp';

const RULES = 31;
const MUSIC = '6000304';
const BARRAGE_ROWS = 8;
const DEPTH_EVERY = 40;
/** Called again and again, so it stays in the line. */
const CALL = '666';
const STREAKS = { first: 6, last: 9 };
/** Renewed after so many seconds while they are in sight. */
const RANKS = { shown: 3, hiddenX: -341, every: 5 };
/** Rows of table `qlf_const`: seconds that the banners stay. */
const BannerTime = { faster: 22, last: 24 };
const BANNER = { y: 640, from: 900, slides: 300, usual: 2000 };
const SECOND = 1000;
/** The way out stays free while a tip holds the field. */
const TITLE_BAR = 110;
const PICTURES = 'res/sgame/battlelight/';
const SECOND_CAMP = '#b33b2b';

/** The field on which two camps fight for a lamp. */
export class BattleLight extends UILayer<BattleLightUI> {
  override hasPapers = false;
  private topInfo!: BatLightTopInfo;
  private units!: BatLightUnitMng;
  private useTips!: BatLightUseTips;
  /**
   * Set only while the command tip is on the screen; everyone who calls it must reckon with null.
   */
  private command: BatLightCommand | null = null;
  private shownSecond = 0;
  /**
   * Answers false until bindButtons puts the real question in its place.
   */
  private showsRanks = () => false;

  static create(): void {
    // Comes before the layer opens, because init goes straight into a battle.
    QlfgameHelp.initTbData();
    new BattleLight(BattleLightUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    this.topInfo = ui.sp_top.addChild(new BatLightTopInfo());
    this.useTips = new BatLightUseTips(ui.sp_tips);
    // The units know nothing of the bars at the top; they report a leader's health through this
    // function. So topInfo has to be there before beginBattle builds the first units.
    this.units = new BatLightUnitMng(ui.spr_maproot, (camp, hp) => this.topInfo.updateBlood(camp, hp));
    BarragePanel.gInst().addToParent(ui.rootdm, { rowNum: BARRAGE_ROWS });
    this.bindButtons();
    this.listen();
    this.dragField();
    // The store may already hold the message 1450, so the field is built from it at once and
    // doesn't wait for the next one.
    this.beginBattle();
    this.shows(() => this.showRanks());
    SoundMng.playBgMusic(MUSIC);
    clock.everyFrames(1, this, this.frame);
    // Sorting by depth is dearer than moving, so it runs every 40 milliseconds and not in each
    // frame.
    this.every(DEPTH_EVERY, () => this.units.setMasterZOrder());
  }

  protected override missed(): void {
    PBqlfgame.exitScn();
  }

  override dispose(): void {
    // A second call would leave the battle twice and take away what is already gone.
    if (this.isdelete) return;
    // The frame handler must stop before the units and banners that it drives are taken apart.
    clock.clearAll(this);
    // Who hasn't read it is told again next time.
    if (QlfgameHelp.showCampStatus === TipStatus.open) QlfgameHelp.showCampStatus = TipStatus.waits;
    PBqlfgame.exitScn();
    this.useTips.dispose();
    this.units.dispose();
    BarragePanel.gInst().removeSelf();
    SceneMng.gInst().SceneSoundStatus(PBrole.getMusic());
    super.dispose();
  }

  private bindButtons(): void {
    const { ui } = this;
    tellRules(ui.btn_sm, RULES);
    // The ranking begins hidden and is asked for when it slides in; the function that comes back
    // tells frame whether it has to be renewed.
    this.showsRanks = slidesAway(ui.spr_rank, {
      hide: ui.btn_rankchhide,
      show: ui.btn_rankchshow,
      hiddenX: RANKS.hiddenX,
      begins: 'hidden',
      called: () => PBqlfgame.viewRank(),
    });
    UIHelp.AddClick(ui.btn_more, this, () => BatLightRank.create(), [], true);
    UIHelp.AddClick(ui.btn_tool, this, () => BatLightTools.create(), [], true);
    new CommentBar(ui.inp_chat, ui.btn_send, {
      send: (line) => PBqlfgame.sendDM(line),
      refuses: () => PBqlfgame.whyNoComment(),
      empty: Lang.v('chat', 'mysrnr'),
    });
  }

  private listen(): void {
    // After a break the server has forgotten who watches.
    this.hear(LOGIN, () => !QlfgameHelp.gameOver && PBqlfgame.askEnterQLF());
    // Also comes after a new login, so beginBattle must be able to run over a field that is
    // already full.
    this.hear(1450, () => this.beginBattle());
    this.hear(1451, (message) => this.playComment(message));
    this.hear(1452, ({ broadcasts }) => {
      for (const broadcast of broadcasts) this.tell(broadcast);
    });
    this.hear(1454, (message) => this.units.parseGC_1454(message));
    this.hear(1455, (message) => this.units.parseGC_1455(message));
    // The tip may be closed already or not yet open; it reads the leader from the store when it is
    // built.
    this.hear(1456, () => this.command?.updateInfo());
    this.hear(1459, () => this.endBattle());
  }

  /**
   * Puts everything back to the start of a battle and may be called at any time. The camp tip
   * keeps its state, since it needs to be read only once, but the command is offered again in each
   * battle.
   */
  private beginBattle(): void {
    QlfgameHelp.gameOver = false;
    QlfgameHelp.showCommandStatus = TipStatus.waits;
    QlfgameClock.init();
    // The status is worked out at once, so that nothing reads the state of the last battle before
    // the first frame.
    QlfgameClock.calcuGameStatus();
    // Without a message the field is simply empty.
    this.units.init(PBqlfgame.msg_1450?.npcs ?? []);
    this.closeCommand();
    this.showWords(true);
  }

  /** What flies over the field would show through the end of the battle. */
  private showWords(isOn: boolean): void {
    const { rootdm, spr_zhg, sp_tips } = this.ui;
    // Hides and shows the layers as a whole; what is in them keeps running.
    for (const words of [rootdm, spr_zhg, sp_tips]) words.visible = isOn;
  }

  /** The field is wider than the screen. */
  private dragField(): void {
    const { spr_field } = this.ui;
    let [start, x] = [0, 0];
    // Puts the field in the middle: 1500 wide on a screen of 900, it would stand at -300.
    followScreen(spr_field, () => {
      spr_field.pos((stage.width - FIELD.width) / 2, (stage.height - FIELD.height) / 2);
    });
    hold(spr_field, {
      press: (at) => {
        // Remembers the finger and the field together, so the field moves by the way of the finger
        // and doesn't jump to it.
        [start, x] = [at, spr_field.x];
      },
      move: (at) => {
        // Neither edge may come into the screen. With a field of 1500 and a screen of 900, x stays
        // between -600 and 0: pressed at 400 with x at -300, a move to 500 gives -200, and one to
        // 800 would give 100 but stops at 0.
        spr_field.x = Math.min(0, Math.max(stage.width - FIELD.width, x + at - start));
      },
    });
  }

  private frame(): void {
    // Goes first, because the banner, the countdown and the tips below all read what it works out.
    QlfgameClock.calcuGameStatus();
    this.units.updateInfo();
    this.showBanner();
    const now = ServerTime.GetServerTimeSec();
    // Everything after this line runs once for each second of the server, however many frames that
    // second has.
    if (now === this.shownSecond) return;
    this.shownSecond = now;
    this.topInfo.updateTimeShow();
    this.command?.showTime();
    this.countAloud(QlfgameClock.targetTime - now);
    this.leadIn();
    // Asks when the server's second can be divided by five, and only while somebody can see the
    // ranking and the battle goes on.
    if (this.showsRanks() && !QlfgameHelp.gameOver && now % RANKS.every === 0) PBqlfgame.viewRank();
  }

  private countAloud(left: number): void {
    const { img_cdbg, fc_cd } = this.ui;
    // The big number belongs to the last phase of waiting alone; in any other it is hidden and
    // makes no sound.
    img_cdbg.visible = QlfgameClock.timePro === QlfgameTimePro.wait_time_d;
    if (!img_cdbg.visible) return;
    fc_cd.value = String(left);
    // Sounds once per number, because frame comes here only once a second.
    UISound.playUISound(UISound.count_45);
  }

  // ---- what a newcomer has to know: his camp, and who leads it

  private leadIn(): void {
    if (QlfgameHelp.showCampStatus === TipStatus.waits) this.showCamp();
    // While the camp tip is open the command has to wait, as both use the same place on the
    // screen.
    if (QlfgameHelp.showCampStatus !== TipStatus.seen) return;
    const isLate = QlfgameClock.timePro !== QlfgameTimePro.wait;
    // The command is offered only in the first phase of waiting. When that phase ends, an open tip
    // closes and the player hears who leads, if anybody does.
    if (QlfgameHelp.showCommandStatus === TipStatus.waits && !isLate) this.showCommand();
    else if (QlfgameHelp.showCommandStatus === TipStatus.open && isLate) {
      const leader = PBqlfgame.msg_1450?.commander;
      this.closeCommand();
      QlfgameHelp.showCommandStatus = TipStatus.seen;
      if (leader?.rid) say(campText('zhddlzxsl', leader));
    }
  }

  private showCamp(): void {
    // Set before the tip is built, so the next second doesn't open it again.
    QlfgameHelp.showCampStatus = TipStatus.open;
    const camp = PBqlfgame.getMyCamp();
    const tip = this.addTip(new BatLightTipZYUI());
    tip.img_camp.skin = `${PICTURES}jzqlf${camp === 1 ? 15 : 16}.png`;
    tip.lb_camp.text = Lang.v('qlfgame', camp === 1 ? 'campname1' : 'campname2');
    if (camp === 2) tip.lb_camp.color = SECOND_CAMP;
    tip.lb_creed.text = Lang.v('qlfgame', camp === 1 ? 'creed1' : 'creed2');
    UIHelp.AddClick(
      tip.btn_know,
      this,
      () => {
        QlfgameHelp.showCampStatus = TipStatus.seen;
        // Takes the catcher away along with the tip, and the field can be touched again.
        this.ui.spr_tiproot.destroyChildren();
        // Goes on to the command at once and doesn't wait for the next second.
        this.leadIn();
      },
      [],
      true,
    );
  }

  private showCommand(): void {
    QlfgameHelp.showCommandStatus = TipStatus.open;
    this.command = this.addTip(new BatLightCommand());
  }

  private closeCommand(): void {
    // Without this check a new message 1450 would also wipe away an open camp tip, whose state
    // would stay open and keep the command from ever showing.
    if (!this.command) return;
    // Cleared before the panel is destroyed, so that neither the clock nor message 1456 reaches it
    // afterwards.
    this.command = null;
    this.ui.spr_tiproot.destroyChildren();
  }

  /** In the middle of the screen, over something that takes all touches. */
  private addTip<T extends BatLightTipZYUI | BatLightCommand>(tip: T): T {
    const { spr_tiproot } = this.ui;
    // There is room for one tip; the former goes together with its catcher.
    spr_tiproot.destroyChildren();
    // Added before the tip and so lies under it: the tip's own buttons still get their touches,
    // the field gets none.
    const catcher = spr_tiproot.addChild(new Box());
    catcher.mouseEnabled = true;
    spr_tiproot.addChild(tip);
    followScreen(tip, () => {
      // The touches are caught only below the title: with a top bar of 40 the catcher begins at
      // 150, and on a screen 1600 high it is 1450 tall.
      const head = TITLE_BAR + ScreenAdapt.getTopBarH();
      catcher.pos(0, head).size(stage.width, stage.height - head);
      tip.pos((stage.width - tip.width) / 2, (stage.height - tip.height) / 2);
    });
    return tip;
  }

  // ---- news and comments

  private showBanner(): void {
    if (!QlfgameClock.showAcce && !QlfgameClock.showToDead) return;
    // Both marks are taken down at once. frame comes here again in the next frame and would
    // otherwise put up one banner after the other.
    QlfgameClock.showAcce = QlfgameClock.showToDead = false;
    const isLast = QlfgameClock.batPro === QlfgameBatPro.todead;
    const seconds = TableMng.v_n('qlf_const', isLast ? BannerTime.last : BannerTime.faster, 'args');
    const holder = this.ui.root.addChild(new Sprite());
    holder.addChild(new Image(`${PICTURES}jzqlf${isLast ? 34 : 33}.png`));
    holder.pos(BANNER.from, BANNER.y);
    tweens.to(holder, { x: 0 }, BANNER.slides);
    // A row with 0 seconds falls back to 2000 milliseconds. The timer belongs to the banner and
    // not to the layer.
    clock.once(seconds * SECOND || BANNER.usual, holder, () => holder.destroy());
  }

  private tell(broadcast: QlfBroadcast): void {
    const { id } = broadcast;
    // Ids 6 to 9 fly over the field as streaks; everything else, tools included, waits in the line
    // of banners.
    if (id >= STREAKS.first && id <= STREAKS.last) showStreak(this.ui.rootdm, broadcast);
    else this.useTips.pushNew(broadcast);
  }

  private playComment(message: GC_1451): void {
    const { inp_chat, spr_zhg } = this.ui;
    // Only the player's own call comes back into the line, and only into an empty one, so that it
    // never overwrites what he has begun to type.
    if (PBrole.isSelf(message.rid) && message.content === CALL && inp_chat.text === '') inp_chat.text = CALL;
    // A message with a head goes over the field as a call with its sender; one without runs as a
    // plain comment in the barrage.
    if (message.headId > 0) showCall(spr_zhg, message);
    else BarragePanel.gInst().playBarrage([BarrageItem.comment(message.content)]);
  }

  // ---- the ranking, and the end

  private showRanks(): void {
    const ranks = PBqlfgame.msg_1457?.playerRanks ?? [];
    // Always makes three rows: with one player in the ranking, the second and third are empty
    // entries that carry only their rank, and BatLightUIUnit shows them as free.
    const places = Array.from(
      { length: RANKS.shown },
      (_, i): QlfPlayerRank => ranks[i] ?? create('QlfPlayerRank', { rank: i + 1 }),
    );
    UIHelp.fillList(this.ui.lst_rank, BatLightUIUnit, places);
  }

  private endBattle(): void {
    // Set first, so that banners still in line, arts, tools and the renewal of the ranking see the
    // end at once. A new login then no longer asks to enter either.
    QlfgameHelp.gameOver = true;
    this.showWords(false);
    // Also a question that lies over the tools.
    UILayerMng.gInst().romoveAfterUIByName('BattleLight');
    // Opens last, after the windows above the field are removed, or it would be removed with them.
    BatLightVicDef.create();
  }
}
