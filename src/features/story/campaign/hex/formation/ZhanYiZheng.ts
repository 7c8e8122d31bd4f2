import { PBrole } from '../../../../../core/data/PBrole';
import { UIOpen } from '../../../../../core/data/registry/openers';
import { TableMng } from '../../../../../core/data/TableMng';
import { GameUtil } from '../../../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../../../core/text/HtmlColorHelp';
import { Lang } from '../../../../../core/text/Lang';
import { ZhenType } from '../../../../../defs/GameEnum';
import type { XiaKeInfo } from '../../../../../proto';
import { XiakeHelp } from '../../../../../state/heroes/XiakeHelp';
import { FormationView } from '../../../../../ui/formation/FormationView';
import { ZhengDragMng } from '../../../../../ui/formation/ZhengDragMng';
import type { ZhengItem } from '../../../../../ui/formation/ZhengItem';
import { ZhengSysUI } from '../../../../../ui/formation/ZhengSys.ui';
import { NumScroll } from '../../../../../ui/widgets/NumScroll';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { HeroBars } from './HeroBars';
import { isDead, ZhanYiZhengGenGrid } from './ZhanYiZhengGenGrid';

const SLOTS = 6;
/** Below the hero's speed. */
const BARS = { x: 64, y: 262 };

ZhengDragMng.stores.set(ZhenType.ZhanYi, {
  place: ({ id }, slot) => PBzhanyi.shangzheng(slot, id),
  remove: ({ id }) => PBzhanyi.xiazheng(id),
});

/** Heroes in the formation first, the fallen last. */
function rank({ id }: XiaKeInfo): number {
  if (ZhanYiHelp.genInMatrix(id) > 0) return 0;
  return isDead(id) ? 2 : 1;
}

/** The formation of the hexagonal campaigns, in which wounds last from fight to fight. */
export class ZhanYiZheng extends FormationView<ZhengSysUI> {
  private oldPower = 0;
  private readonly bars: HeroBars[] = [];

  static create(): void {
    new ZhanYiZheng(ZhengSysUI, ZhanYiZhengGenGrid).open();
  }

  override init(): void {
    super.init();
    this.hear(1504, () => {
      this.showNumbers();
      UIOpen.FlyWordShow?.(Lang.v('godarms', 'pop_fight_suc'));
    });
    this.hear(1505, () => {
      this.showNumbers();
      UIOpen.FlyWordShow?.(Lang.v('godarms', 'pop_take_off_suc'));
    });
    this.hear([5002, 5003], () => this.show(false));
    const { btnOneKey, btn_tuijian, img_tuijianRed, btn_sm } = this.ui;
    for (const node of [btnOneKey, btn_tuijian, img_tuijianRed, btn_sm]) node.visible = false;
    for (const slot of this.getSlots()) {
      const bars = slot.addChild(new HeroBars());
      bars.pos(BARS.x, BARS.y);
      this.bars.push(bars);
    }
    this.show(true);
  }

  protected override candidates(): XiaKeInfo[] {
    return XiakeHelp.getGenListSortedZhen().sort((a, b) => rank(a) - rank(b));
  }

  protected override fillSlot(slot: ZhengItem, immediate: boolean): void {
    const id = ZhanYiHelp.getZhenGenId(slot.zhengIndex);
    slot.setData(id, ZhenType.ZhanYi, immediate);
    this.bars[slot.zhengIndex - 1]?.show(id);
  }

  protected override count(): string {
    return `${ZhanYiHelp.getZhenNum()}/${PBrole.getZhenMaxNum()}`;
  }

  private show(immediate: boolean): void {
    this.fill(immediate);
    this.showNumbers();
  }

  private showNumbers(): void {
    const { imgTip, laTip, fcZhanli } = this.ui;
    const open = PBrole.getZhenMaxNum();
    imgTip.visible = open < SLOTS;
    if (imgTip.visible) {
      const next = open + 1;
      const tip = GameUtil.format(Lang.v('zhen', 'zhentip'), next, TableMng.v_s('zwkf', next, 'miaos'));
      laTip.html = HtmlColorHelp.addStrokeCol(tip);
    }
    const placed = PBzhanyi.zhanYiData?.posGid ?? [];
    const power = placed.reduce((sum, { gid }) => sum + Number(XiakeHelp.getGenByid(gid)?.zhanli ?? 0), 0);
    fcZhanli.value = GameUtil.numberShowM(power);
    if (this.oldPower > 0 && this.oldPower !== power) NumScroll.ShowAnim(fcZhanli, this.oldPower, power);
    this.oldPower = power;
  }
}
