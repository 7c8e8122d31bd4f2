/*
 * Draws one hero at his place on the map and tells a tap on him from a drag. The look depends on
 * whether the player has the hero, which updateData asks anew each time. The press position is
 * kept between mousedown and mouseup, and only a release that counts as a tap reaches onTap.
 */
import { TableMng } from '../../../core/data/TableMng';
import type { PointerEvent } from '../../../engine';
import { GeomUtil } from '../../../gfx/GeomUtil';
import type { XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { type GuanXiPosVo, JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiXiaKeAuUI } from './parts.ui';

const ROUND_HEAD = 2;

/** A hero on the map. A tap on him leads to his gifts; a drag that begins on him moves the map. */
export class JiangHuGuanXiXiaKeAu extends JiangHuGuanXiXiaKeAuUI {
  private pressX = 0;
  private pressY = 0;

  constructor(
    private readonly place: GuanXiPosVo,
    private readonly onTap: (hero: XiaKeInfo | undefined) => void,
  ) {
    super();
    // The place names the hero's middle: at x 500 a width of 120 gives 440.
    this.pos(place.x - this.width / 2, place.y - this.height / 2);
    this.btn_exp.visible = !place.isRole;
    this.btn_exp.on('mousedown', this, this.pressed);
    this.btn_exp.on('mouseup', this, this.released);
    this.updateData();
  }

  updateData(): void {
    const { id, isRole } = this.place;
    const hero = JiangHuGuanXiHelp.getXiakeInfo(id);
    this.img_head.skin = hero
      ? XiakeHelp.getHeadSkin(hero, ROUND_HEAD)
      : `res/icon/head/round/${TableMng.v_s('jhgxxiake', id, 'icon')}.png`;
    if (hero) XiakeHelp.setGenName(this.lb_name, hero);
    else XiakeHelp.setGenName1(this.lb_name, id);
    this.img_head.gray = !hero;
    this.img_lock.visible = !hero;
    this.img_exp.visible = this.lb_exp.visible = Boolean(hero) && !isRole;
    this.lb_exp.text = String((hero && PBjianghuguanxi.getInfo(hero.id)?.level) ?? 0);
  }

  private pressed({ stageX, stageY }: PointerEvent): void {
    this.pressX = stageX;
    this.pressY = stageY;
  }

  private released({ stageX, stageY }: PointerEvent): void {
    const { pressX, pressY } = this;
    this.pressX = this.pressY = 0;
    // Zeros mean that no press began here, so a release that ends a drag from elsewhere is no tap.
    const isTap = pressX > 0 && pressY > 0 && GeomUtil.getMouseStatus(pressX, pressY, stageX, stageY);
    // Looked up at the tap, so a hero won since the last redraw is passed on.
    if (isTap) this.onTap(JiangHuGuanXiHelp.getXiakeInfo(this.place.id));
  }
}
