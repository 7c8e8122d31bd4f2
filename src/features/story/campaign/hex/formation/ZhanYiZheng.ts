import { UIOpen } from '../../../../../core/data/registry/openers';
import { TableMng } from '../../../../../core/data/TableMng';
import { GameUtil } from '../../../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../../../core/text/HtmlColorHelp';
import { Lang } from '../../../../../core/text/Lang';
import { ZhenType } from '../../../../../defs/GameEnum';
import { XiakeHelp } from '../../../../../state/heroes/XiakeHelp';
import { ZhengDragMng } from '../../../../../ui/formation/ZhengDragMng';
import type { ZhengItem } from '../../../../../ui/formation/ZhengItem';
import '../../../../../ui/formation/ZhengItem';
import { PBrole } from '../../../../../core/data/PBrole';
import type { XiaKeInfo } from '../../../../../proto';
import { ZhengSysUI } from '../../../../../ui/formation/ZhengSys.ui';
import { UIHelp } from '../../../../../ui/framework/UIHelp';
import { view } from '../../../../../ui/framework/view';
import { NumScroll } from '../../../../../ui/widgets/NumScroll';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { HeroBars } from './HeroBars';
import { isDead, ZhanYiZhengGenGrid } from './ZhanYiZhengGenGrid';

const COLUMNS = 4;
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
export class ZhanYiZheng extends view(ZhengSysUI) {
  private oldPower = 0;
  private readonly bars: HeroBars[] = [];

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
    const { listGen, btnOneKey, btn_tuijian, img_tuijianRed, btn_sm } = this.ui;
    UIHelp.ListCommonInit(listGen, ZhanYiZhengGenGrid, { columns: COLUMNS });
    for (const node of [btnOneKey, btn_tuijian, img_tuijianRed, btn_sm]) node.visible = false;
    for (const [index, slot] of this.slots.entries()) {
      slot.setBindPintai(index + 1);
      this.bars.push(slot.addChild(new HeroBars()));
      this.bars[index]?.pos(BARS.x, BARS.y);
    }
    this.show(true);
  }

  private get slots(): ZhengItem[] {
    const { item1, item2, item3, item4, item5, item6 } = this.ui;
    return [item1, item2, item3, item4, item5, item6];
  }

  private show(immediate: boolean): void {
    const heroes = XiakeHelp.getGenListSortedZhen().sort((a, b) => rank(a) - rank(b));
    const { listGen } = this.ui;
    listGen.renderHandler = (cell, index) => cell.setData(heroes[index]!);
    listGen.array = heroes;
    for (const [index, slot] of this.slots.entries()) {
      const id = ZhanYiHelp.getZhenGenId(index + 1);
      slot.setData(id, ZhenType.ZhanYi, immediate);
      this.bars[index]?.show(id);
    }
    this.showNumbers();
  }

  private showNumbers(): void {
    const { imgTip, laTip, laNum, fcZhanli } = this.ui;
    const open = PBrole.getZhenMaxNum();
    imgTip.visible = open < SLOTS;
    if (imgTip.visible) {
      const next = open + 1;
      const tip = GameUtil.format(Lang.v('zhen', 'zhentip'), next, TableMng.v_s('zwkf', next, 'miaos'));
      laTip.html = HtmlColorHelp.addStrokeCol(tip);
    }
    laNum.text = `${ZhanYiHelp.getZhenNum()}/${open}`;
    const placed = PBzhanyi.zhanYiData?.posGid ?? [];
    const power = placed.reduce((sum, { gid }) => sum + Number(XiakeHelp.getGenByid(gid)?.zhanli ?? 0), 0);
    fcZhanli.value = GameUtil.numberShowM(power);
    if (this.oldPower > 0 && this.oldPower !== power) NumScroll.ShowAnim(fcZhanli, this.oldPower, power);
    this.oldPower = power;
  }
}
