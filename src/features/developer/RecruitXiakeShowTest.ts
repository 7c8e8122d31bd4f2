/*
 * Shows a hero's portrait and skeleton together, so that the portrait can be dragged into place
 * and its offset read off. Opening draws both from the tables, with the stored offset as the
 * start. Each drag moves the portrait and writes the numbers in the form the table uses. A change
 * of screen height shifts both holders alike.
 */
import { TableMng } from '../../core/data/TableMng';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import type { Point } from '../../engine';
import { UILayer } from '../../framework/UILayer';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import { hold } from '../../kits/games/play/hold';
import { CommonBtnHelp } from '../../ui/widgets/CommonBtnHelp';
import { RecruitXiakeShowTestUI } from './RecruitXiakeShowTest.ui';

const DESIGN_HEIGHT = 1600;
const SHARE = 0.8;
const MOST = 200;

/** Places a hero's portrait against his figure; what it shows is what the table of heroes needs. */
export class RecruitXiakeShowTest extends UILayer<RecruitXiakeShowTestUI> {
  /**
   * Zero means that init has not yet read the height from the layout.
   */
  private modelY = 0;

  constructor(
    private readonly heroId: number,
    readonly back?: () => void,
  ) {
    super(RecruitXiakeShowTestUI);
  }

  static create(heroId: number, back?: () => void): void {
    new RecruitXiakeShowTest(heroId, back).open();
  }

  override init(): void {
    super.init();
    const { img_black, sp_close, spt_model, sp_model_bg } = this.ui;
    CommonBtnHelp.close(sp_close);
    // Has to be read before resize, which moves the sprite and always reckons from this first
    // height.
    this.modelY = spt_model.y;
    this.resize();
    this.draw();
    let from: Point = { x: 0, y: 0 };
    hold(img_black, {
      press: (x, y) => {
        from = sp_model_bg.globalToLocal({ x, y });
      },
      move: (x, y) => {
        // Both points are taken in the same node's coordinates, so a scaled stage does not distort
        // the distance.
        const to = sp_model_bg.globalToLocal({ x, y });
        this.place(Math.round(to.x - from.x), Math.round(to.y - from.y));
      },
    });
  }

  override resize(): void {
    super.resize();
    // A resize that comes before init has no height to start from.
    if (!this.modelY) return;
    // A screen 1700 high lifts the figure by 80; at 1900 the 240 is capped at 200. Below 1600 the
    // difference is negative and the figure moves down.
    const y = this.modelY - Math.min(MOST, (ScreenInfo.height - DESIGN_HEIGHT) * SHARE);
    this.ui.spt_model.y = y;
    this.ui.sp_model_bg.y = y;
  }

  private draw(): void {
    const model = TableMng.v_n('xiake', this.heroId, 'moxingid');
    SkeletonMng.addXiaKeZS(model, this.ui.spt_model, 0, TableMng.v_n('modelheight', model, 'pic_offsety'));
    this.ui.img_model_bg.skin = `res/icon/head/halfbody/${model}.png`;
    // The text "12_-30" gives x 12 and y -30; a missing second number counts as 0.
    const [x = 0, y = 0] = TableMng.v_s('xiake', this.heroId, 'lihui_move').split('_').map(Number);
    this.place(x, y);
  }

  private place(x: number, y: number): void {
    this.ui.img_model_bg.pos(x, y);
    // Written like `lihui_move`, so it can be copied into the table unchanged.
    this.ui.lb_pos.text = `${x}_${y}`;
  }
}
