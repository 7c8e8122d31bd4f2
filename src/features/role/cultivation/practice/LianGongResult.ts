/*
 * Lists what the rooms gained while the player was away, one cell for each id from allRooms().
 * init puts the stored recoverTime into the heading and fills the list, then each cell reads its
 * own room from PBliangong. A cell with a hero hands its room to fill, which animates the bar and
 * passes on to beginYear when a year was reached. Nothing is requested from the server here.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { ServerTime } from '../../../../core/time/ServerTime';
import { tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { NeiGongRoom } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { allRooms, canBreakThrough, heroOf, nextYear, practiceText, roomName } from './LianGongHelp';
import { LianGongResultItemUI, LianGongResultUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';

const BAR = 190;
const FILL_TIME = 800;
const DELAY = 200;
const YEAR_UP = 4001073;

/**
 * Clamped to 1..190, so an empty or negative amount still leaves one pixel and a surplus can't
 * overrun the bar. A need of 0 counts as 1 to avoid dividing by zero.
 */
const widthOf = (power: number, need: number): number =>
  Math.max(1, Math.min(BAR, Math.floor((power / Math.max(1, need)) * BAR)));

class LianGongResultItem extends LianGongResultItemUI {
  refreshData(id: number): void {
    const room = PBliangong.getRoomInfo(id);
    const hero = heroOf(room);
    this.lb_name.text = roomName(id);
    // A cell is in one of three states: no room means locked, a room without a hero is free, and
    // otherwise the hero's parts show.
    this.img_kx.visible = room !== undefined && !hero;
    this.img_lock.visible = !room;
    this.sp_xk.visible = this.img_bg.visible = this.img_head.visible = hero !== undefined;
    if (!room || !hero) return;
    this.img_bg.skin = `res/common/element/${XiakeHelp.pinzHeadBgImgDict[hero.quality]}`;
    this.img_head.skin = XiakeHelp.getHeadSkin(hero);
    const hasStopped = room.addNeili <= 0 && canBreakThrough(room);
    this.lb_bar.text = hasStopped ? '等着突破' : practiceText('lb_nl_add', GameUtil.numberShow(room.addNeili));
    this.lb_hdnl.text = practiceText('lb_nl', room.neigongLv);
    this.fill(room);
  }

  /** The bar grows by what was gained; with a new year it fills up first and begins anew. */
  private fill(room: NeiGongRoom): void {
    const { neili, addNeili, neigongLv, neigongLv0 } = room;
    const bar = this.pn_bar;
    const hasRisen = neigongLv > neigongLv0;
    // Without a new year, 150 power of 200 with 50 gained runs from 95 to 142 and takes 198.
    const need = hasRisen ? TableMng.v_n('yearslv', neigongLv, 'power') : nextYear(room).need;
    const end = hasRisen ? BAR : widthOf(neili, need);
    bar.width = widthOf(neili - addNeili, need);
    if (addNeili <= 0) return;
    tweens.to(bar, { width: end }, timeOf(end - bar.width), null, () => hasRisen && this.beginYear(room), DELAY);
  }

  private beginYear(room: NeiGongRoom): void {
    const { need, isTop } = nextYear(room);
    EffectMng.addEffect(YEAR_UP, this.sp_eff);
    // At the top there is no further year to fill towards, so the bar stays full.
    if (isTop) return;
    const end = widthOf(room.neili, need);
    this.pn_bar.width = 1;
    tweens.to(this.pn_bar, { width: end }, timeOf(end));
  }
}

/**
 * Time grows with distance, which keeps the speed even: 95 of 190 takes 400.
 */
const timeOf = (way: number): number => Math.ceil((Math.max(0, way) / BAR) * FILL_TIME);

/** What the rooms have brought while the player was away. */
export class LianGongResult extends view(LianGongResultUI) {
  override init(): void {
    super.init();
    const { lb_des, list_item } = this.ui;
    lb_des.text = GameUtil.format(lb_des.text, ServerTime.toClockDH(PBliangong.recoverTime));
    UIHelp.fillList(list_item, LianGongResultItem, allRooms());
  }
}
