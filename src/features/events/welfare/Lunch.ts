/*
 * Runs the guild's lunch page. The store PBfactionxl, fetched by name and possibly absent, holds
 * the server's answer, from which draw shows the amounts and the state of the meal. The clock is a
 * second source: updateTime compares it with the table's hours, greys the button and asks the
 * server again when a meal begins.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { roomPicture } from '../../../framework/places/rooms';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { ActivityChildBase } from '../../../kits/activity/ActivityChildBase';
import { LunchUI } from './Lunch.ui';

/**
 * The row of constants with the meal hours; both the text on the page and isServed read it, so
 * they can't differ.
 */
const HOURS = 1124;
/**
 * States of the meal in the server's answer. Before there is an answer none of them matches, and
 * button, lock and stamp are all hidden.
 */
const [LOCKED, READY, TAKEN] = [0, 1, 2];

/** A meal for everybody of the guild, at noon and in the evening. */
export class Lunch extends ActivityChildBase<LunchUI> {
  override funId = SysId.FACTION_LUNCH;
  /** A meal isn't an activity of the server: its system is open, or it isn't. */
  override isActSys = false;
  override smId = 140;
  override titleSkin = 'res/activityfuli/lunch/title_hhwc.png';
  override tabSkin = 'res/activityfuli/tab_hhwc.png';
  private wasServed = false;

  constructor() {
    super(LunchUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    ui.img_hall.skin = roomPicture('guild', ui.img_hall.width, ui.img_hall.height);
    ui.lb_text.text = Lang.v('factionxl', 'lunch');
    ui.lb_hours.text = ConstHelp.getConstString(HOURS).replaceAll('_', '-').replaceAll(',', '　');
    ui.lb_go.html = `<u>${Lang.v('factionxl', 'lunch_go')}</u>`;
    UIHelp.AddClick(ui.btn_get, this, this.eat);
    UIHelp.AddClick(ui.lb_go, this, () => SysOpenMng.gInst().OpenSys(SysId.FACTION));
    this.shows(() => this.draw());
  }

  override updateInfo(): void {
    use('PBfactionxl')?.reqLunch();
  }

  private draw(): void {
    // The store may report news while the page has no scene; there is nothing to draw on then.
    if (!this.scene) return;
    const { ui } = this;
    const meal = use('PBfactionxl')?.msg_GC3933;
    ui.lb_tili.text = meal ? `+${meal.tili}` : '';
    ui.lb_jingli.text = meal ? `+${meal.jingli}` : '';
    ui.lb_ling.text = meal ? `+${meal.jianghuling}` : '';
    ui.btn_get.visible = meal?.state === READY;
    this.updateTime();
    ui.sp_lock.visible = meal?.state === LOCKED;
    ui.img_done.visible = meal?.state === TAKEN;
  }

  /** Between the meals the button looks closed; a press says why. With each meal there is something new. */
  override updateTime(): void {
    const served = isServed();
    // Asks just at the step from closed to served. As draw comes here too, without the flag each
    // drawing during a meal would send another request. Between meals the flag falls back, so the
    // evening asks again.
    if (served && !this.wasServed) this.updateInfo();
    this.wasServed = served;
    if (this.scene) this.ui.btn_get.gray = !served;
  }

  /**
   * The grey button still takes presses, so the hours are checked here once more.
   */
  private eat(): void {
    if (isServed()) use('PBfactionxl')?.reLunchRew();
    else say(Lang.v('factionxl', 'btn_tip'));
  }
}

const isServed = (): boolean => SysOpenMng.gInst().getOpenTimeStatus(ConstHelp.getConstString(HOURS))[0];
