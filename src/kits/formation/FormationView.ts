import type { Label, LayoutView, List } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../framework/UILayer';
import type { XiaKeInfo } from '../../proto';
import { type FormationWindow, ZhengDragMng } from './ZhengDragMng';
import type { ZhengGenGrid } from './ZhengGenGrid';
import type { ZhengItem } from './ZhengItem';
import './ZhengItem';

interface FormationUI extends LayoutView {
  item1: ZhengItem;
  item2: ZhengItem;
  item3: ZhengItem;
  item4: ZhengItem;
  item5: ZhengItem;
  item6: ZhengItem;
  listGen: List<ZhengGenGrid>;
  laNum: Label;
}

const COLUMNS = 4;

/** Six slots, and the heroes to fill them with. */
export abstract class FormationView<UI extends FormationUI> extends UILayer<UI> implements FormationWindow {
  private heroes: XiaKeInfo[] = [];
  /** Whoever is placed moves to the front of the list at once. */
  protected sortsAlways = false;

  constructor(
    layout: LayoutClass<UI>,
    private readonly cellClass: new () => ZhengGenGrid,
  ) {
    super(layout);
  }

  /** All who can be placed, as the list should begin. */
  protected abstract candidates(): XiaKeInfo[];
  protected abstract fillSlot(slot: ZhengItem, immediate: boolean): void;
  /** How many stand there, of how many. */
  protected abstract count(): string;

  override init(): void {
    super.init();
    UIHelp.ListCommonInit(this.ui.listGen, this.cellClass, {
      columns: COLUMNS,
      onRender: (cell, index) => this.renderHero(cell, index),
    });
    for (const [index, slot] of this.getSlots().entries()) slot.setBindPintai(index + 1);
    ZhengDragMng.instance.bindUI(this);
  }

  override dispose(): void {
    ZhengDragMng.instance.dispose();
    super.dispose();
  }

  getSlots(): ZhengItem[] {
    const { item1, item2, item3, item4, item5, item6 } = this.ui;
    return [item1, item2, item3, item4, item5, item6];
  }

  /** The list keeps its order while the player works with it; only another number of heroes sorts it anew. */
  protected fill(immediate = false): void {
    const heroes = this.candidates();
    if (this.sortsAlways || heroes.length !== this.heroes.length) this.heroes = heroes;
    this.ui.listGen.array = this.heroes;
    for (const slot of this.getSlots()) this.fillSlot(slot, immediate);
    this.ui.laNum.text = this.count();
  }

  protected renderHero(cell: ZhengGenGrid, index: number): void {
    cell.setData(this.heroes[index]!);
  }
}
