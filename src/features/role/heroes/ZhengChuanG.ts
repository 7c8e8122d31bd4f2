/*
 * Lets the player pick the pupil whom a given hero teaches. The pupils are read once in init and
 * stay the same while the window is open. A touch on a head goes to choose, which asks first and
 * sends the request only from the callback of that question.
 */
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { escapeHtml } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GeneralHead1 } from './GeneralHead1';
import { ZhengChuanGUI } from './ZhengChuanG.ui';

/**
 * Four cells of 150 and three gaps of 14 take 642 of the 660 that the list is wide.
 */
const COLUMNS = 4;

/** A hero of the formation teaches another one what he knows. */
export class ZhengChuanG extends UILayer<ZhengChuanGUI> {
  private constructor(private readonly hero: XiaKeInfo) {
    super(ZhengChuanGUI);
  }

  static create(hero: XiaKeInfo): void {
    new ZhengChuanG(hero).open();
  }

  override init(): void {
    super.init();
    const { ui, hero } = this;
    // The render callback below reads this same array by index, so it must stay the one that is
    // given to list_item.
    const pupils = XiakeHelp.getGenListSortedZhen(0, hero.id);
    ui.lb_tip.text = GameUtil.format(Lang.v('zhen', 'chuangTip'), XiakeHelp.getGenNameText(hero.sysId));
    ui.img_empty.visible = pupils.length === 0;
    UIHelp.ListCommonInit(ui.list_item, GeneralHead1, {
      columns: COLUMNS,
      onRender: (cell, index) => {
        const pupil = pupils[index]!;
        cell.setData(pupil);
        // setData has just set the dot by the hero's own state, so it must be hidden after that
        // call. The click handlers are then replaced, as a reused cell would otherwise still
        // choose its earlier pupil.
        cell.img_red.visible = false;
        cell.offAll('click');
        UIHelp.AddClick(cell, this, this.choose, [pupil.id]);
      },
    });
    ui.list_item.array = pupils;
  }

  private choose(pupilId: string): void {
    // Escaped before it enters the question, so that a character such as < cannot be read as
    // markup there.
    const name = escapeHtml(XiakeHelp.getGenNameText(this.hero.sysId));
    ask(this, GameUtil.format(Lang.v('zhen', 'chuangAsk'), name), () => {
      PBxiake.reqChuanGong(this.hero.id, pupilId);
      this.close();
    });
  }
}
