/*
 * Keeps one chosen hero in view and lets the player switch between heroes and between pages about
 * him. The hero's id and the page number are the state the rest depends on. A change of hero goes
 * through renew to showHero, which draws name, power, stars and figure, hands the hero to the
 * pages and then calls showPage and refreshRedTip. A change of page needs showPage alone. The page
 * number is an index into the buttons, their systems and viewList alike, so these must keep the
 * same order.
 */
import type { Drawing } from '../../../core/data/changes';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { type Button, Image, type Node } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import type { SkeletonPlayer } from '../../../gfx/skeleton/SkeletonPlayer';
import type { XiaKeInfo } from '../../../proto';
import { GenHelpHelp } from '../../../state/heroes/GenHelpHelp';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { nameBoard } from '../../../ui/widgets/nameBoard';
import { GeneralJuexingNew } from './awakening/GeneralJuexingNew';
import { GeneralYuanfen } from './bonds/GeneralYuanfen';
import { GeneralHead1 } from './GeneralHead1';
import { GenLevelPage } from './GenLevelPage';
import { GenMeridianPage } from './GenMeridianPage';
import { GenMeridianPageUI } from './GenMeridianPage.ui';
import { FEET, GenStrongSysUI } from './GenStrongSys.ui';
import type { HeroPage } from './HeroPage';
import { GeneralPifu } from './skins/GeneralPifu';
import { GeneralPifuUI } from './skins/GeneralPifu.ui';
import { JuexingwudaoHelp } from './wudao/JuexingwudaoHelp';
import { WudaoPage } from './wudao/WudaoPage';
import { WudaoPageUI } from './wudao/WudaoPage.ui';

/**
 * The number of stars drawn, lit or not.
 */
const STARS = 6;
const STAR_SIZE = 38;
const FIGURE_SCALE = 0.95;
/** The page of the manuals, and how large and how much higher the hero stands among their slots. */
const MANUALS = 2;
const AMONG_SLOTS = { size: 0.78, up: 75 };
/** What opens the pages; the first is always open. */
const PAGE_SYSTEMS = [0, SysId.GEN_ZIZHI, SysId.GONGFA, SysId.JUEXINGWUDAO, SysId.GEN_PIFU];
/**
 * The doors of showOpen are matched to this list by index: first the pages after the first, then
 * the four signs in the same order as there.
 */
const DOOR_SYSTEMS = [
  ...PAGE_SYSTEMS.slice(1),
  ...[SysId.GEN_ZHUZHENG, SysId.GEN_YUANFEN, SysId.SHENBING, SysId.SECRET],
];
/** Heroes have left. */
const LEFT = 1156;

/** The hero screen: one hero with what can be done for him, and the others to choose from. */
export class GenStrongSys extends UILayer<GenStrongSysUI> {
  /**
   * The index is the page number, so pages are added in the order of their buttons.
   */
  viewList: HeroPage[] = [];
  private page = 0;
  private heroes: XiaKeInfo[] = [];
  /**
   * Made by the first renew and reused by the later ones.
   */
  private content: Drawing | undefined;
  private figure: SkeletonPlayer | null = null;
  /**
   * The model now standing on the screen, kept so that a redraw can tell whether the figure has to
   * change.
   */
  private figureModel = 0;

  private constructor(
    private heroId: string,
    private readonly firstPage: number,
  ) {
    super(GenStrongSysUI);
  }

  /** Without a hero the first one of the list is shown. */
  static create(id = '', page = 0): void {
    new GenStrongSys(id, page).open();
  }

  override init(): void {
    super.init();
    this.hear([LOGIN, LEFT], () => {
      // If the hero on show is still there, nothing has to be chosen anew. If he is gone, onEnter
      // reads the list again and falls back on its first hero.
      if (!PBxiake.allGenDict.has(this.heroId)) this.onEnter();
    });
    const { ui } = this;
    this.viewList = [
      new GenLevelPage(ui.spr_content, this),
      new GenMeridianPage(ui.spr_content, this, GenMeridianPageUI),
    ];
    const Manuals = use('GeneralGongfa');
    if (Manuals) this.viewList.push(new Manuals(ui.spr_content, this));
    this.viewList.push(new WudaoPage(ui.spr_content, this, WudaoPageUI));
    this.viewList.push(new GeneralPifu(ui.spr_content, this, GeneralPifuUI));
    UIHelp.AddClick(ui.btn_left, this, this.showNeighbour, [-1], true);
    UIHelp.AddClick(ui.btn_right, this, this.showNeighbour, [1], true);
    UIHelp.AddClick(ui.img_buzhen, this, () => UIOpen.zhengShow?.(), [], true);
    UIHelp.AddClick(ui.img_bond, this, () => SysOpenMng.gInst().OpenSys(SysId.GEN_ZHUZHENG), [], true);
    UIHelp.AddClick(ui.img_juex, this, () => GeneralJuexingNew.create(this.heroId), [], true);
    UIHelp.AddClick(ui.btn_yuanfen, this, this.openBonds, [], true);
    UIHelp.AddClick(ui.btn_shenbing, this, this.openWeapons, [], true);
    UIHelp.AddClick(ui.btn_secret, this, this.openSecret, [], true);
    for (const [page, button] of this.pageButtons().entries()) {
      UIHelp.AddClick(button, this, this.onSelFunc, [page]);
    }
    UIHelp.ListCommonInit(ui.list_gen, GeneralHead1, {
      horizontal: true,
      onRender: (cell, index) => this.renderHead(cell, index),
    });
    this.page = this.firstPage;
  }

  /**
   * Builds everything that depends on who is there: the sorted list, the choice, the arrows and
   * the grey doors. The choice is settled before the list is filled, because renderHead marks the
   * chosen head by comparing ids.
   */
  override onEnter(): void {
    super.onEnter();
    this.heroes = XiakeHelp.getGenListSorted();
    // A hero who is unknown, or none given, gives way to the first of the list. With an empty list
    // the id is empty, and showHero then draws nothing.
    if (!PBxiake.allGenDict.has(this.heroId)) this.heroId = this.heroes[0]?.id ?? '';
    this.ui.btn_left.visible = this.ui.btn_right.visible = this.heroes.length > 1;
    this.ui.list_gen.array = this.heroes;
    this.ui.list_gen.scrollTo(this.heroes.findIndex(({ id }) => id === this.heroId));
    this.showOpen();
    this.renew();
  }

  /** What a higher level brings is grey until then. */
  private showOpen(): void {
    const { img_bond, btn_yuanfen, btn_shenbing, btn_secret } = this.ui;
    // The first button is dropped, as its page needs no system to be open. This also makes the
    // indexes fit DOOR_SYSTEMS.
    const [, ...pages] = this.pageButtons();
    const doors: readonly Node[] = [...pages, img_bond, btn_yuanfen, btn_shenbing, btn_secret];
    for (const [index, door] of doors.entries()) {
      door.gray = !SysOpenMng.gInst().checkOpenSys(DOOR_SYSTEMS[index] ?? 0, false);
    }
  }

  override netResponse(cmd: number): void {
    // Only the page in view hears of the answer. The others are given the hero again by the next
    // showHero.
    this.viewList[this.page]?.netResponse(cmd);
    super.netResponse(cmd);
  }

  private pageButtons(): Button[] {
    const { btn_func0, btn_func1, btn_func2, btn_func3, btn_func4 } = this.ui;
    return [btn_func0, btn_func1, btn_func2, btn_func3, btn_func4];
  }

  /**
   * Dots about the chosen hero stay off when he cannot be found. Those of the formation and of the
   * helpers do not depend on him.
   */
  override refreshRedTip(): void {
    const hero = PBxiake.allGenDict.get(this.heroId);
    this.ui.img_buzhenRed.visible = XiakeHelp.isZhenRed();
    this.ui.img_funcRed0.visible = hero !== undefined && XiakeHelp.canUpLevelOne(hero);
    this.ui.img_funcRed1.visible = hero !== undefined && XiakeHelp.canJingmaiOne(hero);
    this.ui.img_funcRed2.visible = hero !== undefined && XiakeHelp.canGongfaOne(hero);
    this.ui.img_funcRed3.visible = hero !== undefined && JuexingwudaoHelp.isRed(hero);
    this.ui.img_funcRed4.visible = hero !== undefined && XiakeHelp.canPifuOne(hero);
    this.ui.img_juexRed.visible = hero !== undefined && XiakeHelp.canJuexingOne(hero);
    this.ui.img_yuanfenRed.visible = hero !== undefined && XiakeHelp.canYuanfenOne(hero);
    this.ui.img_bondRed.visible = GenHelpHelp.zhuzhengRed();
    // The helper is looked up by name and may be absent; its dot is then off. The same holds for
    // the next line.
    this.ui.img_shenbingRed.visible = use('ShenBingHelp')?.getRedByXkId(this.heroId) ?? false;
    this.ui.img_secretRed.visible = use('SecretHelp')?.isSecretRed(this.heroId) ?? false;
  }

  override dispose(): void {
    // The pages are disposed of before the screen itself, and the level page uses this to stop the
    // timer of a held button.
    for (const page of this.viewList) page.dispose();
    this.figure = null;
    super.dispose();
  }

  onSelFunc(page: number): void {
    const system = PAGE_SYSTEMS[page];
    // The first page has system 0, which is falsy, so it skips the check. When a system is closed,
    // the present page stays.
    if (system && !SysOpenMng.gInst().checkOpenSys(system)) return;
    this.page = page;
    this.showPage();
  }

  selectHero(id: string): void {
    this.heroId = id;
    this.renew();
    // The mark of the chosen head is set in renderHead, so the cells have to be drawn again for it
    // to move.
    this.ui.list_gen.refresh();
  }

  /** Shows somebody who may stand outside the visible part of the list. */
  turnTo(heroId: string): void {
    this.selectHero(heroId);
    this.ui.list_gen.scrollTo(this.heroes.findIndex(({ id }) => id === heroId));
  }

  /** With the heroes of the formation to choose from. */
  private openWeapons(): void {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.SHENBING)) return;
    UIOpen.ShenBingSysShow?.(
      this.heroId,
      this.heroes.filter(({ inMatrix }) => inMatrix === 1),
    );
  }

  private openBonds(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.GEN_YUANFEN)) GeneralYuanfen.create(this.heroId);
  }

  private openSecret(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.SECRET)) UIOpen.SecretShow?.(this.heroId);
  }

  private showNeighbour(step: number): void {
    const { length } = this.heroes;
    const index = this.heroes.findIndex(({ id }) => id === this.heroId);
    // Adding the length keeps the index from going below zero, so the list runs round. With five
    // heroes, one step left of 0 is (0 - 1 + 5) % 5 = 4, and one step right of 4 is 0. onEnter
    // shows the arrows only with at least two heroes.
    this.turnTo(this.heroes[(index + step + length) % length]!.id);
  }

  private renderHead(cell: GeneralHead1, index: number): void {
    const hero = this.heroes[index]!;
    cell.setData(hero, true);
    cell.img_select.visible = hero.id === this.heroId;
    // A cell may be drawn again for another hero. The old handler has to go, or one click would
    // also choose the hero shown there before.
    cell.offAll('click');
    UIHelp.AddClick(cell, this, this.selectHero, [hero.id]);
    // Whoever waits for the list is told once its second head is drawn; with a single hero this
    // event is not sent.
    if (index === 1) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.GenStrongSysList);
  }

  private renew(): void {
    if (this.content) this.content.renew();
    else this.content = this.shows(() => this.showHero());
  }

  private showHero(): void {
    const hero = PBxiake.allGenDict.get(this.heroId);
    if (!hero) return;
    this.showName(XiakeHelp.getGenNameText(hero.sysId));
    this.ui.lb_power.text = GameUtil.numberShow(Number(hero.zhanli));
    // The sign also stays for a hero who has already awakened, even if the first test says no.
    this.ui.img_juex.visible = XiakeHelp.hasJuexFunc(hero) || hero.juexingLv > 0;
    this.showStars(XiakeHelp.getJmLightNum(hero));
    this.showFigure(XiakeHelp.getXiakePifuMox(hero.id));
    // Hidden pages get the hero too, so that switching pages later needs no new data. showPage
    // comes after, when each page knows whom to show.
    for (const page of this.viewList) page.setHero(hero);
    this.showPage();
    this.refreshRedTip();
  }

  /** The plate hangs as long as the name is. */
  private showName(name: string): void {
    this.ui.lb_name.text = name;
    this.ui.img_name.skin = nameBoard(name);
  }

  private showPage(): void {
    // The slots of the manuals stand round the hero, who leaves them room.
    const { size, up } = this.page === MANUALS ? AMONG_SLOTS : { size: 1, up: 0 };
    // The figure is scaled and then placed by its feet. Among the slots it has 0.78 of its size
    // and stands at 836 - 75 = 761; on the other pages it returns to full size and 836.
    this.ui.spr_xiake.scale(size, size).y = FEET - up;
    for (const [page, button] of this.pageButtons().entries()) button.selected = page === this.page;
    for (const [page, view] of this.viewList.entries()) {
      // Every other page is told to hide, not just made invisible, since hide is where the level
      // page lets go of its held button.
      if (page === this.page) view.show();
      else view.hide();
      view.setVisible(page === this.page);
    }
  }

  private showStars(lit: number): void {
    const { spr_star } = this.ui;
    spr_star.destroyChildren();
    for (let star = 0; star < STARS; star++) {
      const image = spr_star.addChild(new Image(`res/common/element/vq_pinzhistar_${star < lit ? '01' : '00'}.png`));
      // The stars hang in a column centred on the sprite, 44 apart: the first at 0, the sixth at
      // 220.
      image.size(STAR_SIZE, STAR_SIZE).pos(-STAR_SIZE / 2, star * (STAR_SIZE + 6));
    }
  }

  private showFigure(model: number): void {
    // Showing the same hero again, after a level for instance, keeps the figure as it stands. Only
    // another model removes it and loads a new one.
    if (model === this.figureModel) return;
    this.figureModel = model;
    SkeletonMng.remove(this.figure);
    this.figure = SkeletonMng.addXiaKeZS(model, this.ui.spr_xiake, 0, 0, FIGURE_SCALE);
  }
}
