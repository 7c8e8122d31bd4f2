/*
 * Fits the shared formation window to the climb. Slots, count and power are read from the
 * positions in the climb's state, and a tap on a hero only calls the store. The window is filled
 * again when one of the answers it listens for arrives, so it shows what the server has confirmed.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ZhenType } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { FormationView } from '../../../kits/formation/FormationView';
import { ZhengGenGrid } from '../../../kits/formation/ZhengGenGrid';
import type { ZhengItem } from '../../../kits/formation/ZhengItem';
import { ZhengSysUI } from '../../../kits/formation/ZhengSys.ui';
import type { XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PByongchuang } from './PByongchuang';
import { YongChuangHelp } from './YongChuangHelp';
import { YongChgBZ2UI } from './ZhengSysYC.ui';

const RULES = 94;

/** A hero who may climb; a tap puts him in or takes him out. */
class YongChgGenGrid extends ZhengGenGrid {
  override setData(hero: XiaKeInfo): void {
    super.setData(hero);
    // The lookup gives the hero's slot, counted from 1, and 0 for one who isn't placed.
    this.img_select.visible = YongChuangHelp.genInMatrix(hero.id) > 0;
  }

  protected override onClick(): void {
    if (!this.hero) return;
    const { id } = this.hero;
    const slot = YongChuangHelp.getZhenFreePos();
    // Taking out is tested first, so it works in a full formation too. A free slot alone isn't
    // enough: with a limit of 4, slot 5 may be empty and a fifth hero is still refused. Slots with
    // an unanswered request are passed over, so two quick taps don't aim at the same one.
    if (YongChuangHelp.genInMatrix(id) > 0) PByongchuang.xiazheng(id);
    else if (slot > 0 && YongChuangHelp.getZhenNum() < YongChuangHelp.getZhenMaxNum())
      PByongchuang.shangzheng(slot, id);
    else say(Lang.v('zhen', 'zhenfull'));
  }
}

/** The formation of the climb. */
export class ZhengSysYC extends FormationView<ZhengSysUI> {
  static create(): void {
    new ZhengSysYC(ZhengSysUI, YongChgGenGrid).open();
  }

  override init(): void {
    super.init();
    const { root, btnOneKey, btn_tuijian, img_tuijianRed, btn_sm, imgTip } = this.ui;
    for (const node of [btn_tuijian, img_tuijianRed, imgTip]) node.visible = false;
    const { btn_kaiz } = root.addChild(new YongChgBZ2UI());
    UIHelp.AddClick(btn_kaiz, this, () => PByongchuang.gotoBattle(), [], true);
    tellRules(btn_sm, RULES);
    UIHelp.AddClick(btnOneKey, this, () => PByongchuang.yijiansz(), [], true);
    this.hear([5561, 5563, 5564, 5565], () => this.show(false));
    // The first filling passes true for immediate, those after an answer pass false.
    this.show(true);
  }

  protected override candidates(): XiaKeInfo[] {
    // Strongest first; heroes of equal power keep the order in which the list came, since the sort
    // is stable.
    return XiakeHelp.getGenListSortedZhen().sort((a, b) => Number(b.zhanli) - Number(a.zhanli));
  }

  protected override fillSlot(slot: ZhengItem, immediate: boolean): void {
    slot.setData(YongChuangHelp.getZhenGenId(slot.zhengIndex), ZhenType.YONGCNG, immediate);
  }

  protected override count(): string {
    return `${YongChuangHelp.getZhenNum()}/${YongChuangHelp.getZhenMaxNum()}`;
  }

  private show(immediate: boolean): void {
    this.fill(immediate);
    this.ui.fcZhanli.value = GameUtil.numberShowM(YongChuangHelp.getZhenZhanli());
  }
}
