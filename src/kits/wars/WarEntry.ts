import { TableMng } from '../../core/data/TableMng';
import { HtmlText } from '../../core/text/HtmlText';
import type { RoomKind } from '../../framework/places/rooms';
import { showRoom } from '../../framework/places/showRoom';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { WarEntryUI } from './WarEntry.ui';
import { type RewardTabs, WarRewards } from './WarRewards';

/** A war that one is led into. */
export interface WarInvitation {
  readonly title: string;
  readonly place: RoomKind;
  /** For taking part. */
  readonly rewards: string;
  /** Row of table `shuoming`. */
  readonly rules: number;
  readonly places: RewardTabs;
  enter(): void;
}

const CELL = { w: 120, h: 120, center: true };
const HEADING = '#964a14';
/** Half a line, so that the rules of most wars need no scrolling. */
const GAP = `<br/>${HtmlText.font('　', HEADING, 14)}<br/>`;

/** What a war is about and what it brings. */
export class WarEntry extends UILayer<WarEntryUI> {
  constructor(private readonly invitation: WarInvitation) {
    super(WarEntryUI);
  }

  static create(invitation: WarInvitation): void {
    new WarEntry(invitation).open();
  }

  override init(): void {
    super.init();
    const { ui, invitation } = this;
    ui.lb_title.text = invitation.title;
    // Behind the paper, before the night.
    ui.img_place.parent?.addChildAt(ui.img_place, 1);
    showRoom(ui.img_place, invitation.place);
    GoodsItemMng.CreateAndUpdate(ui.box_reward, invitation.rewards, CELL);
    ui.lb_rules.html = rulesOf(invitation.rules);
    UIHelp.AddClick(ui.btn_yulan, this, () => WarRewards.create(invitation.places), [], true);
    UIHelp.AddClick(ui.btn_enter, this, () => invitation.enter(), [], true);
  }
}

/** Blocks are joined by ";", each "title_paragraph|paragraph". */
function rulesOf(row: number): string {
  const blocks = TableMng.v_s('shuoming', row, 'name').split(';').filter(Boolean);
  return blocks
    .map((block) => {
      const [title = '', ...texts] = block.split('_');
      return `${HtmlText.font(title, HEADING, 34, true)}<br/>${texts.join('_').replaceAll('|', '<br/>')}`;
    })
    .join(GAP);
}
