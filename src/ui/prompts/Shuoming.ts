import { TableMng } from '../../core/data/TableMng';
import { UILayer } from '../../framework/UILayer';
import { ShuomItem } from './ShuomItem';
import { ShuomingUI } from './Shuoming.ui';
import { ShuomPara } from './ShuomPara';

const GAP = 16;
const ACTIVITY_RULES = 2;

/** The rules of a screen or an activity: titled paragraphs from table `shuoming`. */
export class Shuoming extends UILayer<ShuomingUI> {
  private readonly min_bg = 586;
  private readonly max_bg = 1066;
  /** Height of a text for which the panel need not grow. */
  private min_pn_h = 420;
  private readonly max_pn_h = this.max_bg - this.min_bg + this.min_pn_h;
  private readonly isActivity: boolean;

  constructor(private readonly suomId: number) {
    super(ShuomingUI);
    this.isActivity = TableMng.v_n('shuoming', suomId, 'type') === ACTIVITY_RULES;
  }

  static create(id: number): void {
    new Shuoming(id).open();
  }

  override init(): void {
    super.init();
    if (this.isActivity) this.dressForActivity();
    this.growTo(this.addText());
  }

  private dressForActivity(): void {
    const { img_bg, img_title, img_titlebg, btn_close, paInfo } = this.ui;
    this.min_pn_h = 450;
    img_bg.skin = 'res/common/element/vq_panel_13.png';
    img_bg.width = 800;
    img_title.skin = 'res/wanfasuom/title_hdsm.png';
    img_titlebg.skin = 'res/common/element/vq_titlebg_12.png';
    btn_close.skin = 'res/common/element/vq_btn_close3.png';
    btn_close.x += 40;
    paInfo.y -= 30;
    paInfo.height = this.min_pn_h;
  }

  /** Blocks are joined by ";", each "title_paragraph|paragraph". Answers the height of them all. */
  private addText(): number {
    const blocks = TableMng.v_s('shuoming', this.suomId, 'name').split(';').filter(Boolean);
    let y = 0;
    for (const [index, block] of blocks.entries()) {
      const [title = '', ...texts] = block.split('_');
      if (index > 0) y += GAP;
      y = this.addRow(new ShuomPara(title), y, this.isActivity ? 20 : 0) + GAP;
      for (const text of texts.join('_').split('|')) y = this.addRow(new ShuomItem(text), y);
    }
    return y;
  }

  /** Answers where the next row begins. */
  private addRow(row: ShuomPara | ShuomItem, y: number, x = 0): number {
    this.ui.paInfo.addChild(row.pos(x, y));
    return y + row.height;
  }

  /** The panel grows with its text up to a limit and stays in the middle; longer texts scroll. */
  private growTo(textHeight: number): void {
    const height = Math.min(textHeight, this.max_pn_h);
    const growth = height - this.min_pn_h;
    if (growth <= 0) return;
    this.ui.img_bg.height = this.min_bg + growth;
    this.ui.paInfo.height = height;
    this.ui.spr_bg.y -= growth / 2;
  }
}
