/*
 * Shows the icon of one inner art and, on a click, a tip with its description. The icon keeps the
 * id from setData and passes it with a global position to the tip, which reads the text from the
 * same table jtbossxinf. The tip is made through create, as its constructor is private.
 */
import { TableMng } from '../../../core/data/TableMng';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { FactionBossXinFaTipUI, FactionBossXinFaUI } from './popups.ui';

const TIP = { x: -570, y: 76 };
const EDGES = 60;
const CLOSES_AFTER = 20;

/** An inner art that makes the boss stronger. */
export class FactionBossXinFa extends FactionBossXinFaUI {
  private id = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.img_xf, this, this.showTip);
  }

  setData(id: number): void {
    this.id = id;
    this.img_xf.skin = `res/factionboss/${TableMng.v_s('jtbossxinf', id, 'icon')}.png`;
  }

  private showTip(): void {
    // The tip opens in a layer of its own, so the icon's corner is turned into global coordinates
    // first.
    const { x, y } = this.localToGlobal({ x: 0, y: 0 });
    FactionBossXinFaTip.create(x + TIP.x, y + TIP.y, this.id);
  }
}

/** What an inner art does; any touch closes it. */
export class FactionBossXinFaTip extends UILayer<FactionBossXinFaTipUI> {
  override uihideIgnore = true;

  private constructor(
    private readonly x: number,
    private readonly y: number,
    private readonly id: number,
  ) {
    super(FactionBossXinFaTipUI);
  }

  static create(x: number, y: number, id: number): void {
    new FactionBossXinFaTip(x, y, id).open();
  }

  override init(): void {
    super.init();
    const { imgBack, laDes, btn_any } = this.ui;
    laDes.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('jtbossxinf', this.id, 'desc'));
    // An icon at x 500 would put the tip at 500 - 570 = -70; it is held at 0 so that its left edge
    // stays on the screen.
    imgBack.pos(Math.max(0, this.x), this.y);
    // Read after the text is set, because the height depends on it. A text 100 high gives a paper
    // of 160: 28 above it, as in the layout, and 32 below.
    imgBack.height = laDes.contentHeight + EDGES;
    // The touch area gets its handler only after this delay, so until then a touch does not close
    // the tip.
    this.after(CLOSES_AFTER, () => UIHelp.AddClick(btn_any, this, this.close));
  }
}
