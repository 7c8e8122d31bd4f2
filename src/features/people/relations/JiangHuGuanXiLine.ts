import { HtmlText } from '../../../core/text/HtmlText';
import type { Node } from '../../../engine';
import type { GuanXiLineVo } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiLineUI } from './parts.ui';

/** What the heads at both ends cover. */
const HEADS = 160;
const NARROWEST = 95;
const MARGIN = 40;
/** A longer name would reach the heads. */
const WIDEST = 200;
const HEIGHT = 40;
const WARM = { stroke: '#421014', plate: 'gxpanel_02', line: 'vq_progress_red' };
const COOL = { stroke: '#0e2c43', plate: 'gxpanel_01', line: 'vq_progress_jade' };

/** The name of what joins two heroes. The line between them lies on the `ground`, below the names of all others. */
export class JiangHuGuanXiLine extends JiangHuGuanXiLineUI {
  constructor({ x, y, len, angle, name, type }: GuanXiLineVo, ground: Node) {
    super();
    const { img_line, img_tab, lb_name } = this;
    const { stroke, plate, line } = type === 0 ? WARM : COOL;
    this.pos(x, y);
    img_line.skin = `res/common/element/${line}.png`;
    img_line.rotation = angle;
    img_line.width = Math.max(0, len - HEADS);
    ground.addChild(img_line).pos(x, y);
    lb_name.html = HtmlText.font(name, '#ffffff', 0, false, '', stroke, 2);
    lb_name.wordWrap = false;
    if (lb_name.width > WIDEST) lb_name.width = WIDEST;
    const { contentWidth, height } = lb_name;
    img_tab.skin = `res/jianghuguanxi/${plate}.png`;
    img_tab.size(contentWidth > NARROWEST ? contentWidth + MARGIN : NARROWEST, HEIGHT);
    lb_name.pos(-contentWidth / 2, -height / 2);
  }
}
