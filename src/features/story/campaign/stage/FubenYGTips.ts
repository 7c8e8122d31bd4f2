/*
 * Shows a tip at a given point, filled from one row of table fubenyg. Whether the column hero is
 * empty decides between the two papers: spr_type0 with title and description, or spr_type1 with a
 * title above a row of heroes. The heads are placed by hand, and the panel scrolls only when they
 * are too wide for it.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { Box } from '../../../../engine';
import { UILayer } from '../../../../framework/UILayer';
import { FuBenXiakeItem } from './FuBenXiakeItem';
import { FubenYGTipsUI } from './FubenYGTips.ui';

const HEAD = { scale: 0.9, width: 156, gap: 10 };

/** What the next stages of the campaign open: a system, or heroes. */
export class FubenYGTips extends UILayer<FubenYGTipsUI> {
  override advAddMask = true;

  constructor(
    private readonly x: number,
    private readonly y: number,
    private readonly previewId: number,
  ) {
    super(FubenYGTipsUI);
  }

  static create(x: number, y: number, previewId: number): void {
    new FubenYGTips(x, y, previewId).open();
  }

  override init(): void {
    super.init();
    const { spr_pos, spr_type0, spr_type1, lb_title0, lb_title1, lb_des } = this.ui;
    spr_pos.pos(this.x, this.y);
    const heroes = TableMng.v_s('fubenyg', this.previewId, 'hero');
    const text = TableMng.v_s('fubenyg', this.previewId, 'miaos');
    spr_type0.visible = heroes === '';
    spr_type1.visible = heroes !== '';
    // "A_B" gives title A and description B; a third part would be dropped. Both papers are filled
    // in either case, since only the visible one counts, and lb_title1 takes the text uncut.
    const [title = '', description = ''] = text.split('_');
    lb_title0.text = title;
    lb_des.html = description;
    lb_title1.text = text;
    if (heroes) this.showHeroes(heroes.split(',').map(Number));
  }

  private showHeroes(ids: readonly number[]): void {
    const { pn_items, spr_items } = this.ui;
    for (const [index, id] of ids.entries()) {
      const head = spr_items.addChild(new FuBenXiakeItem());
      head.scale(HEAD.scale, HEAD.scale);
      head.x = index * (HEAD.width + HEAD.gap);
      head.setData(id);
    }
    // Three heroes take 3 * 156 + 2 * 10 = 488 and fit the panel's 500. Four take 654, so the
    // panel becomes elastic and gets a box of that width to scroll over.
    const width = ids.length * HEAD.width + (ids.length - 1) * HEAD.gap;
    pn_items.elastic = width > pn_items.width;
    if (pn_items.elastic) pn_items.addChildAt(new Box().size(width, pn_items.height), 0);
  }
}
