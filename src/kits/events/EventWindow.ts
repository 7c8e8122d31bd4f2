import { ask, say } from '../../core/data/registry/prompts';
import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { LOGIN } from '../../core/net/commands';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { ColorFilter, clock } from '../../engine';
import { OneAtATime } from '../../framework/OneAtATime';
import { spareHeight } from '../../framework/places/spareHeight';
import { UIHelp } from '../../framework/UIHelp';
import { whenFetched } from '../../framework/whenFetched';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { GoodsFlyMore } from '../../ui/prompts/GoodsFlyMore';
import { LoopLight } from '../../ui/widgets/LoopLight';
import type { ActivityChildBase } from '../activity/ActivityChildBase';
import { ActivityLayer, type TabRow } from '../activity/ActivityLayer';
import { isUnderWay } from '../games/play/GameRun';
import type { EventPage, EventRecord, PageWay } from './EventRecord';
import { EventTab, type EventTabData, NarrowEventTab } from './EventTab';
import { EventWindowUI } from './EventWindow.ui';
import { commandsOf } from './eventCommands';
import type { PageHost, PageView } from './PageView';

/** A page whose event is over: half of all its colours is paper. */
const FADED = [new ColorFilter([0.5, 0, 0, 0.48, 0, 0, 0.5, 0, 0.47, 0, 0, 0, 0.5, 0.44, 0, 0, 0, 0, 1, 0])];

const ROLE = 1002;
const BAG = 1204;
/** Milliseconds in which the page that the player has asked for comes first. */
const HIDDEN_ASK_AFTER = 200;
/** Who leaves while something is being paid waits for what it brings: how long, and how often that is looked at. */
const PAYING = { longest: 8000, look: 100 };
/** The event's place behind the title; below a phone's status bar it has more sky, which goes on behind the bar. */
const BANNER = { picture: 'banner.png', height: 400 };
const HIGH_BANNER = { picture: 'banner_high.png', height: 472 };
/** Where the resource bar ends, and its line. */
const RESOURCES = { right: 884, y: 1530 };

const TABS: TabRow = { cell: EventTab, width: 170, room: 852 };
const NARROW_TABS: TabRow = { ...TABS, cell: NarrowEventTab, width: NarrowEventTab.width };

/** The button of a page that leads on: the page's next step, or one way among others. */
const WAY = { main: 'res/common/button/vq_mainbtn_04.png', other: 'res/common/button/vq_mainbtn_02.png' };

/** Effects over the button of a page that has something great to give. */
const WAY_LIGHTS = [4_001_004, 4_001_002];

const bannerNow = () => (ScreenAdapt.getTopBarH() > 0 ? HIGH_BANNER : BANNER);

const isListed = (page: EventPage): boolean => page.isListed?.() ?? true;
const storesOf = (pages: readonly EventPage[]) => new Set(pages.flatMap(({ store }) => store ?? []));

/** The window of every dated event. What differs stands in its record. */
export class EventWindow extends ActivityLayer<EventWindowUI> implements PageHost {
  private readonly pages = new Map<number, EventPage>();
  private readonly commands: ReadonlySet<number>;
  /** Pages that wait for the first answer of their own stores: with it they put themselves in order. */
  private readonly unanswered = new Set<number>();
  /** What each of the running shows answers to a touch. */
  private readonly holds = new Map<symbol, string>();
  /** They cover the buttons at the foot, too. */
  private holdsFoot = true;
  private readonly costly = new OneAtATime();
  private paidAt = 0;
  /** The timer of who wants to leave and still waits. */
  private leaving = 0;
  private wayLights: readonly LoopLight[] = [];
  /** A game has the whole screen. */
  private hidesTabs = false;
  /** The event has been on since the window opened. */
  private hasRun = false;
  /** Ends the hold of a page that is over. */
  private reopen: (() => void) | undefined;
  /** It was over when a new login came, which may have brought its next run. */
  private wasOver = false;

  constructor(
    private readonly record: EventRecord,
    private readonly views: readonly (readonly [EventPage, PageView])[],
  ) {
    super(EventWindowUI);
    this.simuChildOpenId = record.tabs !== 'systems';
    this.keepForBattle = record.keepForBattle ?? true;
    // The window is seen once it wears the event's colours.
    const signs = views.filter(([page]) => isListed(page)).map(([{ sign }]) => `sign_${sign}.png`);
    const frame = ['ground.jpg', bannerNow().picture, 'page.png', 'title.png', 'tab.png', ...signs];
    this.loadList.push(...frame.map((name) => ({ url: this.art(name), type: 'image' as const })));
    this.commands = new Set([record.store, ...storesOf(record.pages)].flatMap((store) => [...commandsOf(store)]));
  }

  /** Opens the event on a page, by default the first. What draws its pages comes with the first opening. */
  static show(record: EventRecord, page = 0): void {
    const views = record.pages.map(async (page) => [page, await page.make()] as const);
    whenFetched(Promise.all(views), (arrived) => new EventWindow(record, arrived).openPage(page));
  }

  static pathOf({ folder, name }: EventRecord): string {
    return `uilayer/${folder}/${name}.scene`;
  }

  protected override get viewPath(): string {
    return EventWindow.pathOf(this.record);
  }

  // ---- pages ----

  override setAllChildList(): void {
    this.allChildList = this.views.map(([page, view]) => {
      this.pages.set(page.id, page);
      view.window = this;
      view.funId = page.id;
      view.smId = page.rules ?? this.record.rules;
      return [page.id, view];
    });
  }

  protected override isListed(id: number): boolean {
    return isListed(this.pages.get(id)!);
  }

  protected override tabOf(funId: number, page: ActivityChildBase): EventTabData {
    const { tab: text, sign, red } = this.pages.get(funId)!;
    return {
      funId,
      text,
      sign: this.art(`sign_${sign}.png`),
      tabSkin: this.art('tab.png'),
      isRed: () => !this.reopen && (red ? red() : page.isRed()),
      isBlank: () => this.record.isReady?.() === false,
    };
  }

  /** What a page lacks is had on others: the way there begins at the first. */
  protected override askedAgain(id: number): void {
    this.openFunId(id);
  }

  protected override get tabs(): TabRow {
    return this.funList.length * TABS.width > TABS.room ? NARROW_TABS : TABS;
  }

  private get page(): PageView | undefined {
    return this.getCurChild() as PageView | undefined;
  }

  override get holdsNews(): boolean {
    return isUnderWay(this.page?.game);
  }

  // ---- the window ----

  override init(): void {
    super.init();
    const { img_ground, img_title, img_page, btn_hold } = this.ui;
    img_ground.skin = this.art('ground.jpg');
    img_page.skin = this.art('page.png');
    img_title.skin = this.art('title.png');
    btn_hold.visible = false;
    UIHelp.AddClick(btn_hold, this, this.tellHold);
    const { btn_way } = this.ui;
    UIHelp.AddClick(btn_way, this, () => this.way?.press(), [], true);
    const middle = { x: btn_way.width / 2, y: btn_way.height / 2 };
    this.wayLights = WAY_LIGHTS.map((effect) => new LoopLight(effect, btn_way, middle));
    if (this.record.rewardsCloseAtOnce) GoodsFlyMore.clickQuickClose = true;
    for (const [id, { store }] of this.pages) if (store) this.unanswered.add(id);
    this.after(HIDDEN_ASK_AFTER, () => this.askHidden());
  }

  /** The marks on the other tabs follow what their stores know. A page without a tab may belong to what is over. */
  private askHidden(): void {
    for (const store of storesOf(this.record.pages.filter(isListed)))
      if (store !== this.pages.get(this.curFun)?.store) store.ask();
  }

  /** What was done elsewhere may have moved the page. */
  override onEnter(): void {
    super.onEnter();
    this.askFor(this.curFun);
  }

  override openSimuFunId(index: number, id: number): void {
    super.openSimuFunId(index, id);
    this.askFor(id);
  }

  /** What is over stays as it was. */
  private askFor(page: number): void {
    if (!this.isOver) this.pages.get(page)?.store?.ask();
  }

  /** Every page wears the event's title. */
  protected override showTitle(): void {
    this.ui.lb_title.visible = false;
  }

  protected override layerPages(): void {
    for (const [id, holder] of this.mapRoot) holder.visible = id === this.curFun;
  }

  protected override showResources(page: ActivityChildBase): void {
    const { bar } = this.pages.get(page.funId) ?? {};
    const own = typeof bar === 'function' ? bar() : bar;
    page.changResIcon(own === undefined ? (this.record.bars?.() ?? '') : `${page.funId}:${own}`, page.funId);
    super.showResources(page);
    this.placeResources();
    this.showWay();
  }

  override resize(): void {
    super.resize();
    this.placeResources();
    this.placeHold();
    this.placeBanner();
  }

  private placeBanner(): void {
    const { picture, height } = bannerNow();
    const { img_banner } = this.ui;
    img_banner.skin = this.art(picture);
    img_banner.height = height;
    img_banner.y = BANNER.height - height;
  }

  private placeResources(): void {
    this.topRes?.moveTo(RESOURCES.right, RESOURCES.y + spareHeight(this.posRoot));
  }

  protected override updateTime(): void {
    this.showTime();
    super.updateTime();
  }

  private showTime(): void {
    const { system, clock = system, daysEarly } = this.record;
    const own = this.pages.get(this.curFun)?.time?.() ?? this.record.time?.();
    const time = own ?? ActivityHelp.closingTime(clock, daysEarly);
    this.ui.lb_time.text = typeof time === 'string' ? time : ActivityHelp.getTimeStr(time);
    // Stores that haven't answered yet know of no end.
    this.ui.sp_time.visible = time !== '' && time !== 0;
    this.closeAtEnd(typeof time === 'string' ? 0 : time);
  }

  /** Nobody buys what is of no use any more: the page stays to be looked at when the event ends meanwhile. */
  private closeAtEnd(end: number): void {
    const isOver = ActivityHelp.isOver(end);
    this.hasRun ||= end > 0 && !isOver;
    if (isOver && this.hasRun) {
      if (this.reopen) return;
      this.reopen = this.hold(true, this.ui.lb_time.text);
      this.showWay();
      this.showOver();
      return;
    }
    // Another tab has a time of its own.
    const { reopen, wasOver } = this;
    if (!reopen && !wasOver) return;
    this.reopen = undefined;
    this.wasOver = false;
    this.showOver();
    reopen?.();
    // What runs each day goes on with nothing of yesterday.
    this.askAgain();
  }

  get isOver(): boolean {
    return this.reopen !== undefined;
  }

  /** Below the stamp the page fades: its buttons and dots call nobody any more. */
  private showOver(): void {
    const { isOver } = this;
    const { sp_main, img_over, list_tab } = this.ui;
    img_over.visible = sp_main.gray = isOver;
    sp_main.filters = isOver ? FADED : null;
    list_tab.refresh();
  }

  override onSelTab(index: number): void {
    if (index !== this.curIndex) this.leave(() => super.onSelTab(index));
  }

  override onClick(button: string): void {
    if (button === 'btn_close') this.leave(() => super.onClick(button));
    else super.onClick(button);
  }

  override dispose(): void {
    if (!this.isdelete) this.record.ends?.();
    if (this.record.rewardsCloseAtOnce) GoodsFlyMore.clickQuickClose = false;
    super.dispose();
  }

  // ---- what the server says ----

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    if (this.commands.has(cmd)) this.costly.end();
    if (cmd === LOGIN) this.endHolds();
    const isOwn = commandsOf(this.pages.get(this.curFun)?.store).has(cmd);
    if (isOwn && this.page?.scene && this.unanswered.delete(this.curFun)) this.page.order();
    if (isOwn) this.showTime();
    if (this.commands.has(cmd) || cmd === BAG || cmd === ROLE) this.redraw();
  }

  protected override renew(): void {
    this.showTime();
    // Who asks for what is over is only refused.
    if (!this.reopen) this.askAgain();
  }

  private askAgain(): void {
    this.record.store?.ask();
    this.pages.get(this.curFun)?.store?.ask();
    if (this.page?.scene) this.page.askServer();
  }

  private redraw(): void {
    if (this.holds.size > 0) return;
    if (this.page?.scene) this.page.draw();
    // Some count what only the event knows.
    this.updateTopResShow();
    this.showWay();
  }

  private get way(): PageWay | undefined {
    return this.pages.get(this.curFun)?.way;
  }

  private showWay(): void {
    const { way, ui } = this;
    ui.btn_way.visible = !this.reopen && way !== undefined && way.isShown?.() !== false;
    ui.btn_way.label = way?.text() ?? '';
    ui.btn_way.skin = way?.isMain ? WAY.main : WAY.other;
    ui.btn_way.gray = way?.isDim?.() ?? false;
    ui.img_way.visible = ui.btn_way.visible && (way?.isRed?.() ?? false);
    for (const light of this.wayLights) light.show(ui.img_way.visible && way?.shines === true);
  }

  // ---- for pages ----

  art(name: string): string {
    return `res/${this.record.folder}/${name}`;
  }

  text(key: string, ...values: readonly (string | number)[]): string {
    return GameUtil.format(Lang.v(this.record.texts, key), ...values);
  }

  hold(canLeave = false, answer = ''): () => void {
    const own = Symbol();
    this.holds.set(own, answer);
    this.holdsFoot = !canLeave;
    this.ui.btn_hold.visible = true;
    this.placeHold();
    return () => {
      if (!this.holds.delete(own) || this.holds.size > 0) return;
      this.ui.btn_hold.visible = false;
      this.redraw();
    };
  }

  private placeHold(): void {
    const { btn_hold, sp_foot } = this.ui;
    btn_hold.height = this.holdsFoot ? ScreenInfo.height : sp_foot.y;
  }

  private tellHold(): void {
    const answer = [...this.holds.values()].find(Boolean);
    if (answer) say(answer);
  }

  private endHolds(): void {
    this.holds.clear();
    this.wasOver ||= this.isOver;
    this.reopen = undefined;
    this.showOver();
    this.ui.btn_hold.visible = false;
  }

  once(send: () => void): void {
    if (!this.costly.begin()) return;
    this.paidAt = clock.now;
    send();
  }

  showTabs(visible: boolean): void {
    this.hidesTabs = !visible;
    this.layTabs();
  }

  protected override layTabs(): void {
    super.layTabs();
    const hasTabs = this.funList.length > 1 || this.record.showsOnlyTab === true;
    this.ui.list_tab.visible = hasTabs && !this.hidesTabs;
  }

  go(page: number): void {
    this.openFunId(page);
  }

  /** A show is seen to its end; a game that runs waits while the player is asked whether he wants to leave it. */
  private leave(go: () => void): void {
    this.deleteBaseTimer(this.leaving);
    if (this.costly.isOpen && clock.now - this.paidAt < PAYING.longest) {
      this.leaving = this.after(PAYING.look, () => this.leave(go));
      return;
    }
    const show = this.page?.staysFor();
    if (show) {
      say(show);
      return;
    }
    const game = this.page?.game;
    if (!isUnderWay(game)) {
      go();
      return;
    }
    game.pause();
    ask(
      this,
      this.text(game.state === 'count' ? 'isexitgame' : 'isendgame'),
      () => (game.leave ? game.leave() : game.end()),
      () => game.resume(),
      [this.text('retrungame'), this.text('exitgame')],
    );
  }
}
