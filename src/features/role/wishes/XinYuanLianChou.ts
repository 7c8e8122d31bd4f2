/*
 * Shows the current wish and lets the player draw, draw again or take the companions. Clicks send
 * requests through the store, whose replies change the data that `showWish` draws. Taking is held
 * back here until the player's passed stage reaches the one in the table row of the current wish.
 */
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { withStage } from '../../../state/heroes/awakening';
import { PBxinyuanlianchou } from './PBxinyuanlianchou';
import { showWishCards } from './wishCards';
import { XinYuanLianChouUI } from './XinYuanLianChou.ui';

/** The stage that has to be passed before those who were wished for come. */
const neededStage = (): number => TableMng.v_n('xinyuan5lc', PBxinyuanlianchou.data?.now ?? 0, 'renwtj');

/** Wishes for five companions, who come when the road is far enough. */
export class XinYuanLianChou extends view(XinYuanLianChouUI) {
  /** An open window stays as it is, with what lies above it. */
  static show(): void {
    // Each 4321 reply ends up here, also those asked for by the open window itself, so without
    // this check windows would pile up.
    if (!UILayerMng.gInst().getLayerByName(XinYuanLianChouUI.path)) XinYuanLianChou.create();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBxinyuanlianchou.reqInfo());
    // After taking, a positive `now` means another wish, whose state is fetched; 0 means none is
    // left.
    this.hear(4323, ({ now }) => (now > 0 ? PBxinyuanlianchou.reqInfo() : this.close()));
    UIHelp.AddClick(this.ui.btn_draw, this, () => PBxinyuanlianchou.reqDraw(), [], true);
    UIHelp.AddClick(this.ui.btn_take, this, this.take, [], true);
    this.shows(() => this.showWish());
  }

  private showWish(): void {
    const { ui } = this;
    const { choice = [], now = 0 } = PBxinyuanlianchou.data ?? {};
    const hasCards = choice.length > 0;
    // Without data `now` falls back to 0 too, so the end counts as reached just when a state is
    // there.
    const isOver = now === 0 && PBxinyuanlianchou.data !== null;
    ui.img_lights.visible = isOver;
    ui.list_card.visible = !isOver;
    showWishCards(ui.list_card, choice);
    ui.btn_draw.visible = now > 0;
    ui.btn_take.visible = now > 0 && hasCards;
    // Alone, the button of width 290 is centred at 305 (305 + 145 = 450, half of 900); at 140 it
    // ends at 430 and leaves room for `btn_take` at 470.
    ui.btn_draw.x = hasCards ? 140 : 305;
    // The first wish is the next step, another one is not.
    ui.btn_draw.skin = `res/common/button/vq_mainbtn_0${hasCards ? 2 : 4}.png`;
    ui.btn_draw.label = Lang.v('kezhan', hasCards ? 'wishAgain' : 'wishDraw');
    ui.lb_tip.text = this.tip(now, hasCards);
  }

  private tip(now: number, hasCards: boolean): string {
    if (now === 0) return Lang.v('kezhan', 'wishOver');
    if (!hasCards) return Lang.v('kezhan', 'wishHint');
    return this.isFarEnough() ? Lang.v('kezhan', 'wishReady') : this.condition();
  }

  private isFarEnough(): boolean {
    return (use('PBfuben')?.msg_GC_3741?.pass ?? 0) >= neededStage();
  }

  private condition(): string {
    return withStage(Lang.v('kezhan', 'wishNeed'), neededStage());
  }

  /**
   * The button stays clickable before the stage is passed, and then tells the condition instead of
   * sending the request.
   */
  private take(): void {
    if (this.isFarEnough()) PBxinyuanlianchou.reqTake();
    else say(this.condition());
  }
}
