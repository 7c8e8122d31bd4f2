/*
 * Plays a siege without computing a fight: a touch on the city swaps the flag for a tip, and the
 * attack button swaps them back so that the city can be touched again. Only btn_ok sends a
 * request.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { request } from '../../../core/net/request';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { JiangHuWarTestUI } from './JiangHuWarTest.ui';

const SMALL = 0.1;
const GROWS = 200;

const claim = request(4248);

/** A war over a city on paper: who touches the city is told what to do. */
export class JiangHuWarTest extends view(JiangHuWarTestUI) {
  private isTipShown = false;

  override init(): void {
    super.init();
    const { btn_city, btn_atk, btn_ok } = this.ui;
    UIHelp.AddClick(btn_city, this, this.onCity, [], true);
    UIHelp.AddClick(btn_atk, this, this.onAtk, [], true);
    UIHelp.AddClick(btn_ok, this, claim, [], true);
  }

  private onCity(): void {
    // While the tip is up, another touch would shrink it again and send the event a second time;
    // onAtk lifts this lock.
    if (this.isTipShown) return;
    this.isTipShown = true;
    const { img_tip, img_flag } = this.ui;
    img_flag.visible = false;
    img_tip.visible = true;
    img_tip.scale(SMALL, SMALL);
    // The event waits for the end of the growth, 200 ms after the touch.
    tweens.to(img_tip, { scaleX: 1, scaleY: 1 }, GROWS, null, () =>
      EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JiangHuWarTestList),
    );
  }

  private onAtk(): void {
    this.ui.img_tip.visible = false;
    this.ui.img_flag.visible = true;
    this.isTipShown = false;
  }
}
