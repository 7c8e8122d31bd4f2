/*
 * Runs the journey through one region. A throw goes from throwDice to ask, which sends the
 * request; message 3812 leads to answered, the dice come to rest, the walk enters the queue, and
 * walkOn sets the hero going. When he reaches the target, blockReached settles meetings and
 * rewards, and goOn may start the next throw. The two switches for automatic walking live in
 * PBtravel and so outlast this window, while startStops tells whether the start button has been
 * put to work. Flags for asking, rolling and walking keep these stages apart.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, askOnce, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SafeHandler } from '../../../core/time/SafeHandler';
import { AttrId, ResPos, Uncheck } from '../../../defs/GameEnum';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { MapDataMng } from '../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../gfx/map/MapVo';
import { PBbag } from '../../../state/bag/PBbag';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { pointAt } from '../../../state/newbie/pointAt';
import { GoodsFlyMore } from '../../../ui/prompts/GoodsFlyMore';
import { RoleInfoLayer } from '../../../ui/widgets/RoleInfoLayer';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { DiceRoll, dicePicture } from './DiceRoll';
import { MeetingButton, showMeeting } from './MeetingButton';
import { PBtravel, type Walk } from './PBtravel';
import { Meeting, TravelConst, TravelHelp } from './TravelHelp';
import { TravelDiceItemUI, TravelMainUI } from './TravelMain.ui';
import { TravelMap } from './TravelMap';
import { TravelProgress } from './TravelProgress';
import { endWalk, flyItems } from './walkEnd';

/** Rows of table `const`. */
const ENERGY = 94;
const DICE_PRICE = 119;
/** A server that doesn't answer frees the dice after this time. */
const PATIENCE = 5000;
/**
 * Pause in milliseconds before an automatic throw on the way; after the end of a region the longer
 * one below applies.
 */
const NEXT_WALK = 500;
const NEXT_REGION = 1500;
/**
 * One id for each guided press, in order; a press after the fifth logs 0.
 */
const GUIDE_LOGS = [189, 190, 192, 194, 195];
const GUIDE_HOLE = 150;
const RESOURCES_END = 800;

const hasEnergy = (): boolean => PBbag.getResouceNum(AttrId.Travel, 0) >= ConstHelp.getConstNumber(ENERGY);

const isPerson = (kind?: number): kind is Meeting.merchant | Meeting.fight =>
  kind === Meeting.merchant || kind === Meeting.fight;

/** A face of the die to be bought. */
class TravelDiceItem extends TravelDiceItemUI {
  private face = 0;

  constructor() {
    super();
    // The cell knows nothing of the window: the event carries the face to buyRoll, which does the
    // checks and asks for the price.
    UIHelp.AddClick(this.btn_dice, this, () => EventMng.instance.event(EventMng.TravelDice, this.face), [], true);
  }

  refreshData(face: number): void {
    this.face = face;
    this.img_dice.skin = dicePicture(face);
  }
}

/** A journey through a region: the dice are thrown, the hero walks, and what he meets is settled when he stands. */
export class TravelMain extends RoleInfoLayer<TravelMainUI> {
  private readonly length: number;
  /**
   * Set in init, not in the constructor, which is why resize has to test it.
   */
  private map!: TravelMap;
  private dice!: DiceRoll;
  private merchants!: MeetingButton;
  private fights!: MeetingButton;
  /** Walks whose dice have come to rest. */
  private queue: Walk[] = [];
  /**
   * Set from the start of a walk until its target is reached; null means the hero stands.
   */
  private walking: Walk | null = null;
  private isAsking = false;
  /** The hero's block when the dice were thrown last. */
  private askedAt = 0;
  private isRolling = false;
  /** The start button stops the walks now. */
  private startStops = false;
  private askTimer = 0;
  /** A throw that waits for the board. */
  private early: (() => void) | null = null;
  private autoTimer = 0;
  private progress!: TravelProgress;
  /**
   * Ids of the people as of the last remember, with Meeting.merchant and Meeting.fight as keys.
   * Comparing with them tells whether somebody was waiting before a walk.
   */
  private known: Readonly<Record<Meeting.merchant | Meeting.fight, readonly string[]>> = { 1: [], 2: [] };
  private newbieSetp = 0;

  private constructor(private readonly region: number) {
    super(TravelMainUI);
    this.keepForBattle = true;
    this.length = TravelHelp.lengthOf(region);
  }

  static create(region: number): void {
    new TravelMain(region).open();
  }

  override init(): void {
    super.init();
    const { ui, region } = this;
    this.map = ui.sp_map.addChild(new TravelMap(region));
    const later = (ms: number, call: () => void) => this.after(ms, call);
    this.dice = new DiceRoll(ui, later);
    this.progress = new TravelProgress(region, ui, later);
    // The names of the parts are put together from the kind, so renaming one in the layout breaks
    // this pattern.
    const part = (name: 'merchant' | 'fight') => ({
      button: ui[`btn_${name}`],
      time: ui[`lb_${name}`],
      count: ui[`font_red_${name}`],
      red: ui[`red_${name}`],
    });
    this.merchants = new MeetingButton(this, Meeting.merchant, part('merchant'));
    this.fights = new MeetingButton(this, Meeting.fight, part('fight'));
    ui.lb_name.text = TableMng.v_s('travel_region', region, 'name');
    ui.lb_text.text = TableMng.v_s('travel_region', region, 'text');
    this.addRoleInfo(ui.sp_main, null, [], false);
    this.topRes = TopResShow.create(this, [AttrId.Travel, AttrId.YuanBao], ResPos.MainInfo);
    this.fitScreen();
    this.showSwitches();
    UIHelp.fillList(
      ui.list_dices,
      TravelDiceItem,
      Array.from({ length: TravelConst.ROLL_MAX }, (_, i) => i + 1),
    );
    // Listeners come before loading the map and entering the region, so that no answer can arrive
    // unheard.
    this.listen();
    MapDataMng.gInst().DecodeTravel(
      TableMng.v_n('travel_region', region, 'dituid'),
      SafeHandler.create(this, this.mapLoaded),
    );
    PBtravel.enter(region);
  }

  override onEnter(): void {
    super.onEnter();
    this.guide();
  }

  override resize(): void {
    super.resize();
    if (this.map) this.fitScreen();
  }

  override dispose(): void {
    if (this.isdelete) return;
    // Taken before the teardown, for the rewards are handed out after it.
    const { walks } = PBtravel;
    this.progress.stop();
    this.map.destroy();
    super.dispose();
    // The player has left in the middle of a walk: what it brought is shown now. After a log-out nobody sees it.
    if (SceneMng.gInst().activityScene) for (const walk of walks) this.reward(walk);
  }

  private fitScreen(): void {
    const top = ScreenAdapt.getTopBarH();
    this.map.fitScreen();
    this.ui.box_top.y = this.ui.sp_effect_progress.y = top;
    this.topRes?.moveTo(RESOURCES_END, 30 + top);
    this.ui.btn_close.y = 18 + top;
  }

  private listen(): void {
    const { ui } = this;
    const events = EventMng.instance;
    UIHelp.AddClick(ui.btn_start, this, this.pressStart, [], true);
    UIHelp.AddClick(ui.box_auto, this, () => this.changeAutoState(!PBtravel.autoState));
    UIHelp.AddClick(ui.box_continue, this, this.pressContinue);
    UIHelp.AddClick(ui.btn_dice, this, this.pressDice, [], true);
    UIHelp.AddClick(ui.box_hide, this, () => this.showDice(false));
    UIHelp.AddClick(ui.btn_game, this, () => UIOpen.TravelGameShow?.(), [], true);
    events.on(EventMng.TravelWalkBlock, this, this.blockReached);
    events.on(EventMng.TravelDice, this, this.buyRoll);
    events.on(EventMng.TravelStopAuto, this, this.stopAuto);
    events.on(EventMng.TravelEventFlyAni, this, this.showEvents);
    // Answers for another region are left alone.
    this.hear(3812, ({ regionId }) => {
      if (regionId === this.region) this.answered();
    });
    this.hear(LOGIN, () => this.endAsking());
    this.hear(3811, () => {
      // Starting the board over now would pull it from under a walk that is still to be shown.
      if (this.isRolling || this.walking || this.queue.length > 0) return;
      // Read before the reset, which calls showStart(false) and would make this false every time.
      const { isRunning } = this;
      this.reset();
      this.guide();
      // A region that was crossed meanwhile begins anew only with that switch.
      const isOnWay = TravelHelp.getBlock(this.region) >= this.askedAt;
      if (isRunning && (PBtravel.continueState || isOnWay)) this.goOn(false);
    });
    this.hear([3813, 3815], () => this.showEvents());
    this.hear(3941, () => this.map.updateGameBox());
    this.hear(3950, () => this.map.updateGameBox());
    this.hear(3942, () => this.stopAuto());
  }

  private mapLoaded(map: MapVo): void {
    this.map.onLoadMap(map);
    // The board is set up first, and then the throw that was waiting for it is made.
    this.reset();
    this.early?.();
    this.early = null;
  }

  /** The region begins, or begins anew. */
  private reset(): void {
    // The blocks are reset before boxes and items are laid on them, and the known people are
    // renewed along with the board.
    this.map.resetData();
    this.map.updateGameBox();
    this.map.updateBlockItems();
    this.remember();
    this.progress.show(TravelHelp.getBlock(this.region));
    this.showEvents();
    // Also with a switch on the first walk is the player's; the next ones come by themselves.
    this.showStart(false);
  }

  // ---- a walk ----

  private get isBusy(): boolean {
    return this.isAsking || this.isRolling || this.walking !== null || this.queue.length > 0;
  }

  /**
   * The ordinary throw, by button or timer. It does nothing while an earlier one is under way or
   * at the last block, and without enough energy it ends automatic walking and opens the purchase.
   */
  private throwDice(): void {
    const block = TravelHelp.getBlock(this.region);
    if (this.isBusy || block >= this.length) return;
    // A throw by hand replaces the one the timer had planned; otherwise both would come.
    this.deleteBaseTimer(this.autoTimer);
    if (!hasEnergy()) {
      this.stopAuto();
      UIOpen.BuyJinLi?.();
      return;
    }
    this.ask(block);
  }

  /**
   * With a face the throw is a bought one, without it the result is open. The buyer comes here
   * directly, so a new request can be made while the hero still walks.
   */
  private ask(block: number, face?: number): void {
    if (!this.map.isThere) {
      // Nothing is marked as asked yet, so the controls stay free while the board loads. One throw
      // is kept, and a later one takes its place.
      this.early = () => this.ask(block, face);
      return;
    }
    this.showStart();
    this.isAsking = true;
    this.askedAt = block;
    // Without this a lost answer would leave isAsking set and block every further throw.
    this.askTimer = this.after(PATIENCE, () => this.endAsking());
    this.dice.hop();
    PBtravel.walk(this.region, block, face);
  }

  /**
   * Reached by an answer, a new login or the time limit, whichever comes first.
   */
  private endAsking(): void {
    this.isAsking = false;
    this.deleteBaseTimer(this.askTimer);
    this.dice.lie();
  }

  private answered(): void {
    // The newest walk stands last in the list. The dice are freed before the test below, so an
    // answer without a walk doesn't lock them.
    const walk = PBtravel.walks.at(-1);
    this.endAsking();
    if (!walk) return;
    this.isRolling = true;
    this.showDice(false);
    // A hero on his way must not be put back; his walk ends first and the new one follows from the
    // queue.
    if (!this.walking) this.map.resetPos();
    this.dice.start(walk.answer.roll, () => {
      this.isRolling = false;
      // Queued in the same step that ends the rolling, so isBusy has no gap between the two.
      this.queue.push(walk);
      this.walkOn();
    });
  }

  private walkOn(): void {
    // May be called at any time: a running walk is left alone, and an empty queue leaves the hero
    // standing.
    if (this.walking) return;
    this.walking = this.queue.shift() ?? null;
    if (this.walking) this.map.onWalkStart(this.walking.target);
  }

  private blockReached(block: number): void {
    const { walking } = this;
    // Takes only the target of the current walk; other blocks change nothing.
    if (!walking || block !== walking.target) return;
    // Cleared first, because showEvents asks whether the hero stands and would otherwise treat him
    // as walking.
    this.walking = null;
    const isEnd = block >= this.length;
    // Left out at the end of the region, where the reward may start the whole board anew.
    if (!isEnd) this.progress.gain(block, this.map.getBlockPos(block));
    this.settleEvents(walking.answer);
    this.reward(walking);
    this.goOn(isEnd);
    // Whoever is met comes to the front, and the finger when he is gone.
    if (!isPerson(walking.answer.event?.type.type)) this.guide();
    if (!isEnd) this.after(1, () => this.walkOn());
  }

  /** The dice are thrown again by themselves, if the player wants it. */
  private goOn(isEnd: boolean): void {
    // Crossing the region ends the journey unless the switch for going on is set.
    if (isEnd && !PBtravel.continueState) {
      this.close();
      return;
    }
    // With a walk still queued, its own arrival calls this method again, so no timer is needed
    // now.
    if (!this.isAuto || this.queue.length > 0) return;
    this.autoTimer = this.after(isEnd ? NEXT_REGION : NEXT_WALK, () => {
      if (isEnd) GoodsFlyMore.close();
      this.throwDice();
    });
  }

  // ---- what a walk brings ----

  private remember(): void {
    const idsOfKind = (kind: Meeting) => TravelHelp.getEventsByType(kind).map(({ eventUid }) => eventUid);
    this.known = { 1: idsOfKind(Meeting.merchant), 2: idsOfKind(Meeting.fight) };
  }

  private settleEvents({ event }: Walk['answer']): void {
    // Has to be read before remember replaces the ids. hadSome is then true if one of those people
    // still waits.
    const before = [...this.known[1], ...this.known[2]];
    const hadSome = [Meeting.merchant, Meeting.fight].some(
      (kind) => TravelHelp.getEventsByType(kind, before).length > 0,
    );
    const kind = event?.type.type;
    this.remember();
    this.map.updateBlockItems();
    // During automatic walking, or with another walk to come, no pop-up interrupts; the buttons
    // alone tell of the meeting.
    const isQuiet = this.isAuto || this.queue.length > 0 || this.isRolling;
    // The button of the first one comes when the player has seen who it is.
    if (!isPerson(kind) || isQuiet || hadSome) this.showEvents();
    if (kind === Meeting.find) this.showFind(event?.type.confId ?? 0, event?.type.reward ?? '');
    if (isPerson(kind) && !isQuiet) showMeeting(kind, this.known[kind], !hadSome);
  }

  private showFind(id: number, reward: string): void {
    const found = TableMng.getTB('travel_event2');
    // An id missing from the table costs the message, not the things, which fly in either case.
    if (found.has(id)) {
      const text = GameUtil.format(Lang.v('travel', 'met_find'), found.v_s(id, 'name'), found.v_s(id, 'text'));
      say(text);
    }
    flyItems(reward);
  }

  private reward(walk: Walk): void {
    const isEnd = endWalk(walk);
    // Rewards are also given out after the window is gone, when there is no board left to start
    // over.
    if (isEnd && !this.isdelete) this.reset();
  }

  // ---- controls ----

  private get isAuto(): boolean {
    return PBtravel.autoState || PBtravel.continueState;
  }

  private showEvents(): void {
    const isStill = !this.isRolling && !this.walking;
    this.merchants.update(isStill);
    this.fights.update(isStill);
  }

  /**
   * Sets flag and picture together, so the button shows what a press will do: picture 2 stops,
   * picture 1 throws.
   */
  private showStart(stops = this.isAuto): void {
    this.startStops = stops;
    this.ui.btn_start.skin = `res/travel/btn_ks0${stops ? 2 : 1}.png`;
  }

  /**
   * A switch alone is not enough. If it is set and the button hasn't been pressed since, the next
   * press throws instead of stopping.
   */
  private get isRunning(): boolean {
    return this.isAuto && this.startStops;
  }

  private showSwitches(): void {
    this.ui.img_auto.selected = PBtravel.autoState;
    this.ui.img_continue.selected = PBtravel.continueState;
  }

  private pressStart(): void {
    if (this.isRunning) this.stopAuto();
    else this.throwDice();
  }

  private stopAuto(): void {
    this.changeAutoState(false);
    this.changeContinueState(false);
  }

  private changeAutoState(on: boolean): void {
    PBtravel.autoState = on;
    // The two switches exclude each other; turning one off leaves the other as it was.
    if (on) PBtravel.continueState = false;
    this.switched();
  }

  private changeContinueState(on: boolean): void {
    PBtravel.continueState = on;
    if (on) PBtravel.autoState = false;
    this.switched();
  }

  private switched(): void {
    // A change of either switch drops the planned throw. The button returns to start when both are
    // off, but turning one on leaves it as it is.
    this.deleteBaseTimer(this.autoTimer);
    this.showSwitches();
    if (!this.isAuto) this.showStart(false);
  }

  private pressContinue(): void {
    if (PBtravel.continueState) {
      this.changeContinueState(false);
      return;
    }
    // The first level in the rows whose type15 is above 0: with 0, 0, 1 for levels 1, 2, 3 that is
    // 3. If there is none, level 0 lets everybody through.
    const level = idsOf(rows('vip')).find((id) => TableMng.v_n('vip', id, 'type15') > 0) ?? 0;
    if (PBrole.getVipLv() < level) {
      say(GameUtil.format(Lang.v('travel', 'lv_luck_lianxu_youli'), level));
      return;
    }
    const question = GameUtil.format(Lang.v('travel', 'pop_continue_confirm'), this.ui.lb_name.text);
    ask(this, question, () => {
      this.changeContinueState(true);
      // Consent also throws at once; if a walk is under way, throwDice does nothing and the
      // arrival carries on.
      this.throwDice();
    });
  }

  private pressDice(): void {
    if (!this.isAuto) {
      this.showDice(true);
      return;
    }
    // Choosing a face and automatic walking don't go together, so the player agrees to stop before
    // the faces appear.
    ask(this, Lang.v('travel', 'pop_stop_confirm'), () => {
      this.stopAuto();
      this.showDice(true);
    });
  }

  private showDice(shown: boolean): void {
    this.ui.sp_dice.visible = shown;
  }

  private buyRoll(face: number): void {
    // A walking hero is no obstacle here, unlike in throwDice, and energy isn't checked: a bought
    // throw is tested against its price.
    if (this.isAsking || this.isRolling) {
      say('骰子还在滚，等它停下');
      return;
    }
    if (TravelHelp.getBlock(this.region) >= this.length) {
      this.showDice(false);
      say(Lang.v('travel', 'pop_to_end'));
      return;
    }
    const price = ItemCreateHelp.createItemByString(ConstHelp.getConstString(DICE_PRICE));
    if (!CommonHelp.checkPropEnough(price)) {
      TipHelp.money();
      return;
    }
    const text = GameUtil.format(Lang.v('travel', 'pop_buy_confirm'), price.type, price.num);
    askOnce(Uncheck.DiceBuy, this, UIHelp.resContent(text), () => {
      const block = TravelHelp.getBlock(this.region);
      // Checked again with a fresh block, since the state can change while the question is open.
      if (!this.isAsking && !this.isRolling && block < this.length) this.ask(block, face);
    });
  }

  // ---- the guide ----

  private guide(): void {
    // Under a fight the board hears messages, too.
    if (!NewbieTask.isYouliTask() || UILayerMng.gInst().gCLayer() !== this || SceneMng.gInst().isInBattle()) return;
    // Without energy the guided press could not throw, so the guide's data is reset instead of
    // pointing at the button.
    if (!hasEnergy()) {
      use('NewbieMng')?.gInst().resetData();
      return;
    }
    const go = () => {
      PBnewbie.sendNewbieLog(GUIDE_LOGS[this.newbieSetp++] ?? 0);
      this.pressStart();
    };
    pointAt(this.ui.btn_start, go, { hole: GUIDE_HOLE, isForced: true });
  }
}
