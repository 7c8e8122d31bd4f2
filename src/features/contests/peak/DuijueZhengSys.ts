/*
 * Shows the line-up window of the peak duel: slots for heroes and, beside them, one item per slot
 * that names its group of manuals. Everything is drawn from PBduijue, and drags go back there as
 * requests, so the picture changes when the answers 4552, 4561 and 4556 come in and lead to show.
 * The drag store for ZhenType.DUIJUE is registered as the module loads, before any of these
 * windows can open.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { ZhenType } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { FormationView } from '../../../kits/formation/FormationView';
import { ZhengDragMng } from '../../../kits/formation/ZhengDragMng';
import type { ZhengItem } from '../../../kits/formation/ZhengItem';
import type { XiaKeInfo } from '../../../proto';
import { DuijueGenGrid } from './DuijueGenGrid';
import { DuijueHelp, SLOTS, text } from './DuijueHelp';
import { DuijueSelGroup } from './DuijueSelGroup';
import { DuijueGfGroupItemUI, DuijueZhengSysUI } from './loadout.ui';
import { PBduijue } from './PBduijue';

const ITEM_WIDTH = 136;
const NOBODY = '#575047';
/**
 * Slots count from 1, so slot 1 reads index 0.
 */
const SLOT_NAMES = ['haowei1', 'haowei2', 'haowei3', 'haowei4', 'haowei5', 'haowei6'] as const;

// The drag hands over the hero as sysId. For placing, the slot goes first and the hero second; for
// removing, askDownZhen looks up the slot itself and sends nothing for a hero who stands nowhere.
ZhengDragMng.stores.set(ZhenType.DUIJUE, {
  place: ({ sysId }, slot) => PBduijue.askUpZhen(slot, sysId),
  remove: ({ sysId }) => PBduijue.askDownZhen(sysId),
});

/** Whose manuals a slot of the line-up uses. */
class DuijueGfGroupItem extends DuijueGfGroupItemUI {
  constructor(private readonly slot: number) {
    super();
    UIHelp.AddClick(this.btn_group, this, this.choose, [], true);
  }

  /** The button stays pressed until the groups to choose from have gone. */
  private choose(): void {
    DuijueSelGroup.create(this.btn_group, this.slot);
    this.btn_group.selected = true;
  }

  update(): void {
    // A slot can be missing from the dictionary or hold 0, as NDGC_4561 leaves it. Both count as
    // empty and show the slot's own name.
    const hero = PBduijue.xiakeZhenDict.get(this.slot) ?? 0;
    const row = TableMng.getTB('battleinside');
    this.lbl_pos.text = hero ? row.v_s(hero, 'name') : text(SLOT_NAMES[this.slot - 1]!);
    this.lbl_pos.color = hero ? GameColor.getColor(row.v_n(hero, 'quality')) : NOBODY;
    const group = PBduijue.posGongFaIdDict.get(this.slot) ?? 0;
    // The event CloseDuijueSelGroup leads here through show and so releases the button. Any other
    // refresh releases it too.
    this.btn_group.selected = false;
    if (PBduijue.gongFaGroupDict.has(group)) this.btn_group.label = DuijueHelp.getGroupName(group);
  }
}

/** The line-up of the peak duel. */
export class DuijueZhengSys extends FormationView<DuijueZhengSysUI> {
  private groups: DuijueGfGroupItem[] = [];

  static create(this: void): void {
    new DuijueZhengSys(DuijueZhengSysUI, DuijueGenGrid).open();
  }

  override init(): void {
    super.init();
    const { panel_gfGroup } = this.ui;
    // The index counts from 0 and the slot from 1: index 2 makes the item of slot 3 at x 272.
    this.groups = Array.from({ length: SLOTS }, (_, index) => {
      const item = panel_gfGroup.addChild(new DuijueGfGroupItem(index + 1));
      item.x = index * ITEM_WIDTH;
      return item;
    });
    this.hear([4552, 4561, 4556], () => this.show(false));
    EventMng.instance.on(EventMng.CloseDuijueSelGroup, this, () => this.show(false));
    this.show(true);
  }

  protected override candidates(): XiaKeInfo[] {
    return DuijueHelp.getGenListSorted();
  }

  protected override fillSlot(slot: ZhengItem, immediate: boolean): void {
    const hero = PBduijue.xiakeZhenDict.get(slot.zhengIndex) ?? 0;
    const model = TableMng.v_n('battleinside', hero, 'npctx');
    slot.setDataAZ(hero ? DuijueHelp.createXiakeInfo(hero) : null, ZhenType.DUIJUE, immediate, model);
  }

  protected override count(): string {
    return `${DuijueHelp.placedCount()}/${SLOTS}`;
  }

  private show(immediate: boolean): void {
    this.fill(immediate);
    for (const group of this.groups) group.update();
  }
}
