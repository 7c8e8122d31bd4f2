/*
 * Polls for fights in which the player was attacked and opens a window for each, with the enemy's
 * heroes above the player's own. The poll takes a report from its source only when the screen is
 * free, then hands it to the window. The window picks the two result pictures, pairs every hero
 * with the quality of its side's role and lets the two lists draw them through one shared cell
 * class.
 */
import { TableMng } from '../../core/data/TableMng';
import { AttrId, SceneLoadType } from '../../defs/GameEnum';
import { SceneMng } from '../../framework/SceneMng';
import type { Timed } from '../../framework/Timed';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { CommonHelp } from '../../state/CommonHelp';
import { RoleHelp } from '../../state/role/RoleHelp';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { BattleReportHeroUI, BattleReportUI, HERO_BLOOD } from './BattleReport.ui';

/** A hero after a fight. */
interface Survivor {
  /**
   * Zero or less marks an entry without a hero; its cell is hidden.
   */
  readonly xiakeId: number;
  readonly lv: number;
  /**
   * Both values come as text and become numbers when the bar is drawn.
   */
  readonly curHp: string;
  readonly maxHp: string;
}

/** A fight in which somebody has attacked the player. */
export interface FightReport {
  readonly hasAttackerWon: boolean;
  readonly attackers: readonly Survivor[];
  readonly defenders: readonly Survivor[];
  /** Of the two roles, whose colours their own heroes have. */
  readonly quality: { readonly attacker: number; readonly own: number };
  /** Markup; empty when the attacker has left. */
  readonly text: string;
}

const WON = 'res/common/artword/vq_bg_sl.png';
const LOST = 'res/common/artword/vq_bg_sb.png';
const CHECK_EVERY = 500;

class ReportHero extends BattleReportHeroUI {
  /**
   * Visibility is set both ways, so a cell hidden for a bad entry comes back once it gets a valid
   * hero.
   */
  refreshData({ hero, quality }: { readonly hero: Survivor; readonly quality: number }): void {
    this.visible = hero.xiakeId > 0;
    if (!this.visible) {
      console.log('问鼎江湖战报有数据异常');
      return;
    }
    this.lbl_curnum.text = String(hero.lv);
    GoodsInfoHelp.setNameIconQuaInfo(hero.xiakeId, AttrId.General, { frame: this.img_quabg, icon: this.img_icon });
    const isRole = isRoleHero(hero.xiakeId);
    this.img_lx.visible = this.img_lxbg.visible = !isRole;
    // The frame was already dressed from the hero's table data above. For a role the side's
    // quality has to replace that, so this call must come second.
    if (isRole) CommonHelp.updateQuaBgSkin(this.img_quabg, null, quality);
    else {
      XiakeHelp.setGenZhiyeSkin(this.img_lx, hero.xiakeId, 2);
      XiakeHelp.setGenZhiyeBgSkin(this.img_lxbg, 0, TableMng.v_n('xiake', hero.xiakeId, 'pinzhi'));
    }
    const [left, all] = [Number(hero.curHp), Number(hero.maxHp)];
    this.img_yzw.visible = left === 0;
    this.pn_pro.visible = left > 0 && all > 0;
    // 50 of 200 gives 126 * 0.25 = 31.5. The cap keeps a hero with more than full health inside
    // the track, and the check on `all` avoids a division by zero.
    if (all > 0) this.pn_pro.width = HERO_BLOOD * Math.min(1, left / all);
  }
}

function isRoleHero(id: number): boolean {
  const { manId, womanId } = RoleHelp;
  // An id counts directly or through its `initialId`, so a hero with another id that starts from a
  // role is still taken for one.
  return [id, TableMng.v_n('xiake', id, 'initialId')].some((one) => one === manId || one === womanId);
}

/** Tells of a fight in which the player was attacked. */
export class BattleReport extends UILayer<BattleReportUI> {
  constructor(private readonly report: FightReport) {
    super(BattleReportUI);
  }

  static create(report: FightReport): void {
    new BattleReport(report).open();
  }

  override init(): void {
    super.init();
    const { ui, report } = this;
    const { hasAttackerWon, quality } = report;
    // The attacker is always the enemy here, so the two pictures are opposites.
    ui.img_statusenemy.skin = hasAttackerWon ? WON : LOST;
    ui.img_statusmy.skin = hasAttackerWon ? LOST : WON;
    ui.lb_des.html = report.text;
    const dressed = (heroes: readonly Survivor[], own: number) => heroes.map((hero) => ({ hero, quality: own }));
    UIHelp.fillList(ui.lst_enemy, ReportHero, dressed(report.attackers, quality.attacker));
    UIHelp.fillList(ui.lst_my, ReportHero, dressed(report.defenders, quality.own));
  }
}

/** Nothing else asks for the player's eyes. */
function isFree(): boolean {
  const scenes = SceneMng.gInst();
  const isReady = scenes.activityScene !== null && scenes.loadType !== SceneLoadType.loading_;
  // The null check stands first, so `isInBattle` is asked only once a scene is there and loaded.
  return isReady && !scenes.isInBattle() && UILayerMng.gInst().getLayerCount() === 0;
}

/** Shows the reports of a battlefield one after the other, the oldest first, as long as its view is there. */
export function tellReports(view: Timed, next: () => FightReport | undefined): void {
  view.every(CHECK_EVERY, () => {
    // While the screen is busy `next` isn't called at all, so a source that drops what it hands
    // out loses no report.
    const report = isFree() ? next() : undefined;
    if (report) BattleReport.create(report);
  });
}
