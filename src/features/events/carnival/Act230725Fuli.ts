/*
 * Draws the presents of each day as a list of rows, with an offer of the senior seat beneath. A
 * draw reads all days afresh from `fairDays` and passes them through the rows to the views of the
 * single presents. A click on a present leads to `claimPresent`, directly when it is free, or
 * after a question and a check of what the player holds when it has a price. Nothing here changes
 * a present's state, so its new look comes with a later draw. The page remembers the day it has
 * scrolled to, and further draws on that day leave the player's scrolling alone.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { dayText } from '../../../kits/kinds/kit/dayText';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { askPrice } from '../../../ui/widgets/goodsTexts';
import { Act230725FuliUI, FairDayUI, FairPresentUI } from './Act230725Fuli.ui';
import { claimPresent, type FairDayData, fairDays, type Present, seniorProduct } from './fairDays';
import { PBact230725 } from './PBact230725';

/**
 * Three presents stand at 0, 200 and 400. Each is 190 wide, so the last ends at 590, inside the
 * 600 of `sp_presents`.
 */
const PITCH = 200;
const FADED = 0.55;
/**
 * How many row pictures there are; the fifth day starts again with `row1.png`.
 */
const ORNAMENTS = 4;

class FairPresent extends FairPresentUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  /**
   * The click handler is bound once and looks here for what to claim. Until the first `show` there
   * is nothing, and a click does nothing.
   */
  private present: Present | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_take, this, this.take, [], true);
  }

  show(present: Present): void {
    this.present = present;
    const { state, makeUp, isRed } = present;
    this.cell.UpdateByStr(present.item);
    this.sp_goods.alpha = state === 'taken' ? FADED : 1;
    this.img_stamp.visible = state === 'taken';
    // The state alone is not enough: a quiet day that is past is still `later`, yet it has a price
    // and needs the button.
    this.btn_take.visible = state === 'ready' || makeUp !== '';
    // Red calls to what is free.
    this.btn_take.skin = `res/common/button/vq_smallbtn_0${makeUp ? 2 : 4}.png`;
    this.btn_take.label = Lang.v('act2307', makeUp ? 'btn_bq' : 'lingqu');
    this.img_red.visible = isRed;
    // Reads the button's visibility, so it has to come after that was set. The note takes the
    // place of button and stamp when neither shows.
    this.lb_note.text = this.btn_take.visible || state === 'taken' ? '' : Lang.v('act2307', 'later');
  }

  private take(): void {
    // Held in a local, so that the answer to the question claims the present that was asked about,
    // even if this view shows another by then.
    const { present } = this;
    if (!present) return;
    if (!present.makeUp) {
      claimPresent(present);
      return;
    }
    const price = ItemCreateHelp.createItemByString(present.makeUp);
    const text = UIHelp.resContent(askPrice(Lang.v('act2307', 'lb_bq'), price));
    ask(null, text, () => {
      // Checked once the player has agreed, against what he holds at that moment.
      if (CommonHelp.checkPropEnough(price)) claimPresent(present);
      else UIOpen.ToolsGetLocalShow?.(price);
    });
  }
}

class FairDay extends FairDayUI {
  private readonly presents = [0, 1, 2].map((index) => {
    const present = this.sp_presents.addChild(new FairPresent());
    present.x = index * PITCH;
    return present;
  });

  refreshData({ day, presents, ground }: FairDayData & { readonly ground: string }): void {
    this.img_ground.skin = ground;
    this.lb_day.text = dayText(day);
    this.presents.forEach((view, index) => {
      view.show(presents[index]!);
    });
  }
}

/** Three presents a day: for coming, for being busy, and for those who have a good seat. */
export class Act230725Fuli extends PageView<Act230725FuliUI> {
  /** The day whose row has come into sight. */
  private shown = 0;

  constructor() {
    super(Act230725FuliUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    ui.btn_chongzhi.label = CommonHelp.PayMoneyWithSym(seniorProduct());
    ui.btn_get.label = Lang.v('act2307', 'lb_ygm');
    UIHelp.AddClick(ui.btn_chongzhi, this, () => VexGlobal.Pay(seniorProduct()), [], true);
  }

  override order(): void {
    this.shown = 0;
  }

  draw(): void {
    const { ui, window } = this;
    const rows = fairDays().map((day, index) => ({
      ...day,
      ground: window.art(`row${(index % ORNAMENTS) + 1}.png`),
    }));
    UIHelp.fillList(ui.lst_days, FairDay, rows);
    const today = PBact230725.info?.activityDay ?? 0;
    // Differs on the first draw, after `order`, and when a new day begins; only then does the list
    // move.
    if (this.shown !== today) {
      const row = rows.findIndex(({ day }) => day === today);
      // A day without a row gives -1, which becomes 0, the top of the list.
      ui.lst_days.scrollTo(Math.max(0, row));
    }
    this.shown = today;
    ui.btn_get.visible = PBact230725.info?.buySenior ?? false;
    // Both buttons stand at the same place, so exactly one of them may be visible.
    ui.btn_chongzhi.visible = !ui.btn_get.visible;
  }
}
