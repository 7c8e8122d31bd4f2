/*
 * Runs the window of a season's hub for either of two layouts, with the season's own answers
 * coming from `help`. A check made at once and then on a timer compares the season's phase with
 * the one on display; a change rebuilds title, hero and ways, while the time left is rewritten at
 * each check. Building the ways also fills `dots`, which later refreshes of the red dots walk
 * through without touching the rest.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import type { Image, Node } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PBsaiji } from '../../../state/season/PBsaiji';
import type { Saiji2Help } from '../../../state/season/SaijiHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { type SaijiSys2UI, type SaijiSysUI, SaijiWayUI } from './hub.ui';

const SECOND = 1000;
const PITCH = 190;
const HERO = '1';
const HERO_SIZE = 1.16;
const EFFECT = '2';
const FLAGS = [4001057, 4001058];
/** This way gathers what its window shows on three tabs. */
const GATHERED = [SysId.SAIJI_RANK, SysId.SAIJI_TOKEN, SysId.SAIJI_TEQUAN];

/**
 * The welfare way has no status of its own here: it asks for that of the three systems in
 * `GATHERED` together.
 */
const hasNews = (system: number) =>
  system === SysId.SAIJI_FULI ? RedTipMng.getRedStatus1(GATHERED) : RedTipMng.getRedStatus(system);

/** Where a season begins: its hero, the time left, and ways to all that it offers. */
export class SeasonHub extends UILayer<SaijiSysUI | SaijiSys2UI> {
  /**
   * Red dots by system id. They belong to the ways in the two columns, so the map has to be
   * emptied whenever those are destroyed.
   */
  private readonly dots = new Map<number, Image>();
  /** The phase whose hero and ways stand there. */
  private shownPhase = '';

  /**
   * The layout and the helper must belong to the same season; nothing here compares them.
   */
  constructor(
    layout: LayoutClass<SaijiSysUI | SaijiSys2UI>,
    private readonly help: typeof Saiji2Help,
  ) {
    super(layout);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    for (const [index, holder] of [ui.sp_flag1, ui.sp_flag2].entries()) {
      EffectMng.addEffect(FLAGS[index]!, holder, { loop: true });
    }
    // Called once before the timer starts, so the hub doesn't stand empty for the first interval.
    this.updateTime();
    this.every(SECOND, () => this.updateTime());
  }

  override onEnter(): void {
    super.onEnter();
    this.updateRed();
  }

  override refreshRedTip(): void {
    this.updateRed();
  }

  private showPhase(): void {
    const { ui, help } = this;
    // Two picture names parted by a semicolon: "a;b" gives a.png for the title and b.jpg for the
    // ground. A missing part becomes an empty name.
    const [title = '', bottom = ''] = help.ld_maintitle().split(';');
    ui.img_title.skin = `res/saiji/${title}.png`;
    ui.img_bottom.skin = `res/saiji/${bottom}.jpg`;
    ui.img_rest.skin = ui.img_bottom.skin;
    // Without this a change of phase would put the new hero and ways on top of the old ones.
    for (const part of [ui.sp_model, ui.sp_left, ui.sp_right]) part.destroyChildren();
    this.dots.clear();
    this.showHero(ui.sp_model);
    this.addWays(ui.sp_left, help.ld_weizhi1());
    this.addWays(ui.sp_right, help.ld_weizhi2());
    tellRules(ui.btn_sm, help.ld_shuom());
    this.updateRed();
  }

  private showHero(parent: Node): void {
    // An entry reads kind_id: "1_25" shows the skeleton 25, "2_25" the looping effect 25. Any
    // other kind leaves the place empty.
    const [kind, id = ''] = this.help.ld_moxzs().split('_');
    if (kind === HERO) SkeletonMng.addXiaKeZS(id, parent, 0, 0, HERO_SIZE);
    if (kind === EFFECT) EffectMng.addEffect(Number(id), parent, { loop: true });
  }

  /** Ways that lead nowhere yet, or no longer, leave no gap. */
  private addWays(column: Node, entries: string): void {
    const hidden = this.help.hidden();
    // Entries read "id,picture;id,picture". Filtering comes before numbering, so if the second of
    // three drops out, the third moves up from 380 to 190.
    const ways = entries
      .split(';')
      .filter(Boolean)
      .map((entry) => entry.split(','))
      .filter(([id]) => !hidden.includes(Number(id)) && SysOpenMng.gInst().hasOpener(Number(id)));
    for (const [index, [id, picture]] of ways.entries()) {
      const system = Number(id);
      const way = column.addChild(new SaijiWayUI());
      way.y = index * PITCH;
      way.btn_go.skin = `res/saiji/${picture}.png`;
      way.lb_name.text = SysOpenMng.gInst().readTbValue(system, 'name');
      UIHelp.AddClick(way.btn_go, this, () => SysOpenMng.gInst().OpenSys(system), [], true);
      this.dots.set(system, way.img_red);
    }
  }

  private updateRed(): void {
    for (const [system, dot] of this.dots) dot.visible = hasNews(system);
  }

  private updateTime(): void {
    const { help, ui } = this;
    const { phase } = PBsaiji.season;
    // `shownPhase` begins empty, so the first phase that has a name counts as a change and builds
    // the hub.
    if (phase !== this.shownPhase) {
      this.shownPhase = phase;
      this.showPhase();
    }
    ui.lb_time.text = help.isSaijiRuning()
      ? GameUtil.format(Lang.v('saiji', 'endtime'), ServerTime.toClockDH(help.getSaijiLeftTime()))
      : Lang.v('saiji', 'saijiOver');
  }
}
