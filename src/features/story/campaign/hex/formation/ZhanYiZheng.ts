/*
 * Adapts the shared formation view to campaigns where heroes keep their wounds. Drags go through
 * the handlers registered for ZhenType.ZhanYi to PBzhanyi, and messages 5002 and 5003 then redraw
 * the formation from its data. Each slot carries health and anger bars, which are refreshed
 * together with its hero.
 */
import { PBrole } from '../../../../../core/data/PBrole';
import { ZhenType } from '../../../../../defs/GameEnum';
import { OwnFormationView } from '../../../../../kits/formation/OwnFormationView';
import { ZhengDragMng } from '../../../../../kits/formation/ZhengDragMng';
import type { ZhengItem } from '../../../../../kits/formation/ZhengItem';
import { ZhengSysUI } from '../../../../../kits/formation/ZhengSys.ui';
import type { XiaKeInfo } from '../../../../../proto';
import { XiakeHelp } from '../../../../../ui/heroes/XiakeHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { HeroBars } from './HeroBars';
import { isDead, ZhanYiZhengGenGrid } from './ZhanYiZhengGenGrid';

/** Below the hero's speed. */
const BARS = { x: 64, y: 262 };

// Registered once when the module loads, not for each opened view. Note the order of arguments:
// place gets the hero first, shangzheng wants the slot first.
ZhengDragMng.stores.set(ZhenType.ZhanYi, {
  place: ({ id }, slot) => PBzhanyi.shangzheng(slot, id),
  remove: ({ id }) => PBzhanyi.xiazheng(id),
});

/** Heroes in the formation first, the fallen last. */
function rank({ id }: XiaKeInfo): number {
  if (ZhanYiHelp.genInMatrix(id) > 0) return 0;
  // A fallen hero who still stands in the formation has already returned 0, so he stays in front.
  return isDead(id) ? 2 : 1;
}

/** The formation of the hexagonal campaigns, in which wounds last from fight to fight. */
export class ZhanYiZheng extends OwnFormationView {
  protected override sortsAlways = true;
  /**
   * In the order of getSlots, so slot 1 has index 0.
   */
  private readonly bars: HeroBars[] = [];

  static create(): void {
    new ZhanYiZheng(ZhengSysUI, ZhanYiZhengGenGrid).open();
  }

  override init(): void {
    super.init();
    this.hear([5002, 5003], () => this.showFormation(false));
    const { btnOneKey, btn_tuijian, img_tuijianRed, btn_sm } = this.ui;
    for (const node of [btnOneKey, btn_tuijian, img_tuijianRed, btn_sm]) node.visible = false;
    for (const slot of this.getSlots()) {
      const bars = slot.addChild(new HeroBars());
      bars.pos(BARS.x, BARS.y);
      this.bars.push(bars);
    }
    // Comes after the loop, because fillSlot silently skips a slot whose bars do not exist yet.
    this.showFormation(true);
  }

  protected override candidates(): XiaKeInfo[] {
    // The sort is stable, so heroes of equal rank keep the order of getGenListSortedZhen.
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

  protected override power(): number {
    const placed = PBzhanyi.zhanYiData?.posGid ?? [];
    // A hero who is not found adds 0, and Number keeps the sum from becoming joined text.
    return placed.reduce((sum, { gid }) => sum + Number(XiakeHelp.getGenByid(gid)?.zhanli ?? 0), 0);
  }
}
