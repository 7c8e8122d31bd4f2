import { TableMng } from '../../../core/data/TableMng';
import { Image, type Node } from '../../../engine';
import { DuijueDuanweiUI } from './enter.ui';

const STAR = 56;
/** The stars stand in an arc, by how many there are. */
const ARCS: Readonly<Record<number, readonly number[]>> = {
  3: [-20, 0, -20],
  4: [-20, 0, 0, -20],
  5: [-40, -20, 0, -20, -40],
};

/** The picture of a tier, with the stars that somebody has there. */
export class DuijueDuanwei extends DuijueDuanweiUI {
  /** Takes the place of an earlier one. */
  static show(place: Node, tier: number, stars: number): void {
    place.destroyChildren();
    if (tier > 0) place.addChild(new DuijueDuanwei(tier, stars));
  }

  constructor(tier: number, stars: number) {
    super();
    const row = TableMng.getTB('peak_sjreward');
    const most = row.v_n(tier, 'top');
    this.hbox_star.visible = most > 0;
    this.hbox_maxStar.visible = most === 0;
    this.lbl_maxStar.text = String(stars);
    for (let index = 0; index < most; index++) {
      const skin = `res/common/element/vq_pinzhistar_0${index < stars ? 1 : 0}.png`;
      const star = this.hbox_star.addChild(new Image(skin).size(STAR, STAR));
      star.y = -(ARCS[most]?.[index] ?? 0) - STAR;
    }
    this.img_dw.skin = `res/duijue/${row.v_s(tier, 'pic')}.png`;
    this.lbl_dwName.text = row.v_s(tier, 'name');
  }
}
