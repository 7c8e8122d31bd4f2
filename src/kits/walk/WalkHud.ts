/*
 * Drives the display over a walking battlefield: subclasses supply the data through abstract
 * methods, and the base class asks them for it and writes the answers into the layout. `init`
 * wires the buttons and starts two repeating jobs, one for the time and the notice, one for the
 * pointer to the player's own figure. The ranking is filled by the callback given to `shows`. The
 * camera is the link to the scene: it tells where the own figure is and moves the view there.
 */
import { PBrole } from '../../core/data/PBrole';
import { UIOpen } from '../../core/data/registry/openers';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import type { ChatChannel } from '../../defs/GameEnum';
import type { HtmlLabel, Image, Label, LayoutView, List, Node, Point } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UIHelp } from '../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../framework/UILayer';
import { GeomUtil } from '../../gfx/GeomUtil';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import { slidesAway } from '../../ui/widgets/slidesAway';
import { tellRules } from '../../ui/widgets/tellRules';
import { type FightReport, tellReports } from '../wars/BattleReport';
import { TopRowUI } from './WalkHud.ui';

const SECOND = 1000;
/** Where a panel on the left stands when it is put away. */
export const PANEL_AWAY = -410;
/**
 * `METALS` needs a colour for each of these places, since `TopRow` looks it up without a fallback.
 */
const BEST = 3;
const FREE = '#b3bfbb';
/** Gold, silver and bronze. */
const METALS = ['#ffd980', '#dfe6e4', '#e0a878'];

/** What `walkHud` puts into a layout. */
export interface WalkHudUI extends LayoutView {
  btn_back: Node;
  btn_sm: Node;
  lb_time: Label;
  spr_rank: Node;
  lst_rank: List<TopRowUI>;
  btn_rankchhide: Node;
  btn_rankchshow: Node;
  btn_more: Node;
  img_chat: Node;
  img_fuhuo: Node;
  lb_fuhuo: HtmlLabel;
  rootguide: Node;
  guiderota: Node;
  guide_head: Image;
}

/** One of the best three; without a name the place is free. */
export interface TopPlace {
  readonly name: string;
  readonly colour: string;
  readonly score: string;
}

/** The part of a battlefield's scene that its head-up display needs. */
export interface WalkCamera {
  watchOwn(): void;
  ownPlace(): Point | null;
}

class TopRow extends TopRowUI {
  refreshData({ place, one }: { readonly place: number; readonly one: TopPlace | undefined }): void {
    this.lb_rank.text = String(place);
    this.lb_rank.color = METALS[place - 1]!;
    // `||` makes an empty name count as a free place, just like a missing entry; the colour below
    // follows the same test.
    this.lb_name.text = one?.name || Lang.v('wendingjh', 'xwyd');
    this.lb_name.color = one?.name ? one.colour : FREE;
    this.lb_score.text = one?.score ?? '';
  }
}

/** What lies over a battlefield on which everybody walks. */
export abstract class WalkHud<UI extends WalkHudUI> extends UILayer<UI> {
  /** Row of table `shuoming`. */
  protected abstract readonly rules: number;
  protected abstract readonly channel: ChatChannel;

  constructor(
    layout: LayoutClass<UI>,
    protected readonly camera: WalkCamera,
  ) {
    super(layout);
  }

  /** Server time in seconds; 0 before the beginning. */
  protected abstract endTime(): number;
  /** Why the player waits, or where he should go, as markup; "" for nothing. */
  protected abstract notice(): string;
  protected abstract topThree(): readonly TopPlace[];
  protected abstract askRanking(): void;
  protected abstract nextReport(): FightReport | undefined;

  /**
   * While this returns true the pointer stays hidden, even if the own figure is off the screen.
   */
  protected isDown(): boolean {
    return false;
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_back, this, this.leave);
    tellRules(ui.btn_sm, this.rules);
    UIHelp.AddClick(ui.btn_more, this, this.askRanking);
    UIHelp.AddClick(ui.img_chat, this, () => UIOpen.ChatKuaFuShow?.(this.channel));
    UIHelp.AddClick(ui.guide_head, this, () => this.camera.watchOwn());
    // The handle in the panel ends at 354 + 46 = 400, so at -410 its right edge lies at -10 and
    // nothing of the panel remains in view.
    slidesAway(ui.spr_rank, { hide: ui.btn_rankchhide, show: ui.btn_rankchshow, hiddenX: PANEL_AWAY });
    ui.guide_head.skin = HeadItemHelp.getHeadIcon(PBrole.getHeadId(), true);
    this.showTime();
    this.every(SECOND, () => this.showTime());
    this.every(1, () => this.pointToOwn());
    tellReports(this, () => this.nextReport());
    this.shows(() => this.showTop());
  }

  protected leave(): void {
    SceneMng.gInst().CloseThis();
  }

  protected showTop(): void {
    const best = this.topThree();
    // With one known entry, places 2 and 3 get `one: undefined` and show as free; entries past the
    // third are ignored.
    const rows = Array.from({ length: BEST }, (_, index) => ({ place: index + 1, one: best[index] }));
    UIHelp.fillList(this.ui.lst_rank, TopRow, rows);
  }

  protected showTime(): void {
    const { ui } = this;
    const end = this.endTime();
    // Zero must be tested first, because it is also below the server time and would read as ended.
    // An end equal to the present second counts as ended.
    if (end === 0) ui.lb_time.text = Lang.v('wendingjh', 'wks');
    else if (end <= ServerTime.GetServerTimeSec()) ui.lb_time.text = Lang.v('wendingjh', 'yjs');
    else ui.lb_time.text = Lang.v('wendingjh', 'jsdjs').replace('{0}', ServerTime.distServerTimeStr(end));
    const notice = this.notice();
    ui.img_fuhuo.visible = notice !== '';
    // An unchanged notice isn't assigned again every second. An empty one only hides the plaque
    // and leaves the old markup in place.
    if (notice && ui.lb_fuhuo.html !== notice) ui.lb_fuhuo.html = notice;
  }

  private pointToOwn(): void {
    const { rootguide, guiderota } = this.ui;
    const own = this.camera.ownPlace();
    const { width, height } = ScreenInfo;
    // The edges still belong to the screen: at a width of 900, x = 900 is in view and x = 901 is
    // away.
    const isAway = own !== null && !(own.x >= 0 && own.x <= width && own.y >= 0 && own.y <= height);
    rootguide.visible = isAway && !this.isDown();
    if (!own || !rootguide.visible) return;
    // The angle is taken between two points on the screen, so the pointer's origin is converted to
    // global coordinates, as `ownPlace` does for the figure.
    const { x, y } = rootguide.localToGlobal({ x: 0, y: 0 });
    guiderota.rotation = GeomUtil.getPointAngle(x, y, own.x, own.y);
  }
}
