/*
 * Shows the options of a story fork as a column of rows and hands the chosen id back to the
 * caller. create opens the layer with the ids and a callback; init then reads the texts of each id
 * from table zhanyifbdhxx and builds a row for it. A tap on a row runs choose, which closes the
 * layer before it calls back.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import { ZhanYiPlotSelUI } from './ZhanYiPlotSel.ui';
import { ZhanYiPlotSelItemUI } from './ZhanYiPlotSelItem.ui';

/** The paper has room for two. */
const ROOM = 2;
const USUAL_TITLE = 'title_ndxz';

/** Beside the name of the one to whom an option leads. */
const AFTER_NAME = 150;

const read = (id: number, field: 'biaoti' | 'tishi' | 'mingchen' | 'wenben' | 'jmbiaoti') =>
  TableMng.v_s('zhanyifbdhxx', id, field);

/** A fork in a story. The player can't leave it open. */
export class ZhanYiPlotSel extends UILayer<ZhanYiPlotSelUI> {
  override clickBlankUnClose = true;

  constructor(
    private readonly options: readonly number[],
    private readonly callback: (option: number) => void,
  ) {
    super(ZhanYiPlotSelUI);
  }

  static create(options: readonly number[], callback: (option: number) => void): void {
    new ZhanYiPlotSel(options, callback).open();
  }

  override init(): void {
    super.init();
    const { img_bg, img_title, sp_item } = this.ui;
    const [first = 0] = this.options;
    img_title.skin = `res/zhanyi/title/${read(first, 'jmbiaoti') || USUAL_TITLE}.png`;
    for (const [index, option] of this.options.entries()) {
      const row = sp_item.addChild(new ZhanYiPlotSelItemUI());
      row.lb_title.text = read(option, 'biaoti');
      row.lb_name.text = read(option, 'mingchen');
      row.lb_msg.html = read(option, 'wenben');
      if (row.lb_name.text) {
        // Name and message begin at the same x, so a name pushes the message right and narrows it
        // by as much: x 30 to 180, width 600 to 450, the right edge still at 630.
        row.lb_msg.x += AFTER_NAME;
        row.lb_msg.width -= AFTER_NAME;
      }
      row.lb_tip.text = read(option, 'tishi');
      row.y = index * row.height;
      UIHelp.AddClick(row, this, this.choose, [option]);
      // From the third row on the paper grows by a row's height: with rows of 190, three options
      // take it from 490 to 680.
      if (index >= ROOM) img_bg.height += row.height;
    }
  }

  private choose(option: number): void {
    this.close();
    this.callback(option);
  }
}
