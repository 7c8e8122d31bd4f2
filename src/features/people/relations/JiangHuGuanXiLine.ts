import { HtmlText } from '../../../core/text/HtmlText';
import type { Node } from '../../../engine';
import type { GuanXiLineVo } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiLineUI } from './parts.ui';

/** What the heads at both ends cover. */
const HEADS = 160;
const NARROWEST = 95;
const MARGIN = 24;
/** A longer name gets smaller. Between two heads of a row it has only what they leave free. */
const WIDEST = 200;
const HEADS_IN_ROW = 134;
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
    const isRow = angle % 180 === 0;
    lb_name.width = Math.min(lb_name.width, isRow ? len - HEADS_IN_ROW - MARGIN : WIDEST);
    const { contentWidth, height } = lb_name;
    img_tab.skin = `res/jianghuguanxi/${plate}.png`;
    img_tab.size(contentWidth > NARROWEST ? contentWidth + MARGIN : NARROWEST, HEIGHT);
    lb_name.pos(-contentWidth / 2, -height / 2);
  }
}
