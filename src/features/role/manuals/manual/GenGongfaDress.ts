import { EventMng } from '../../../../core/data/registry/EventMng';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import type { GongFaItem, XiaKeInfo } from '../../../../proto';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { UILayer } from '../../../../ui/framework/UILayer';
import { GenGfDressItem } from './GenGfDressItem';
import { GenGongfaDressUI } from './GenGongfaDress.ui';

const WORN = 1421;

/** The manuals for one slot of a hero. */
export class GenGongfaDress extends UILayer<GenGongfaDressUI> {
  private constructor(
    private readonly hero: XiaKeInfo,
    private readonly slot: number,
  ) {
    super(GenGongfaDressUI);
  }

  static create(hero: XiaKeInfo, slot: number): void {
    new GenGongfaDress(hero, slot).open();
  }

  override init(): void {
    super.init();
    this.hear(WORN, () => this.close());
    const { list_item, img_empty } = this.ui;
    const { manuals, wornTypes } = choicesFor(this.hero, this.slot);
    UIHelp.ListCommonInit(list_item, GenGfDressItem, {
      onRender: (cell, index) => {
        cell.setData(this.hero, manuals[index]!, this.slot, wornTypes);
        if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.GenGongfaDressList);
      },
    });
    list_item.array = manuals;
    img_empty.visible = manuals.length === 0;
  }
}

/** An occupied slot can take another manual of its type; for an empty one, those of worn types stand last. */
export function choicesFor(hero: XiaKeInfo, slot: number): { manuals: GongFaItem[]; wornTypes: readonly number[] } {
  const wornTypes = GongFaHelp.getGenYetTypeList(hero);
  const isFree = ({ id }: GongFaItem) => !wornTypes.includes(GongFaHelp.getLeix(id));
  const manuals = GongFaHelp.getNoDressList();
  const worn = GongFaHelp.getGenDressIndex(hero, slot);
  if (!worn) {
    return { manuals: [...manuals.filter(isFree), ...manuals.filter((manual) => !isFree(manual))], wornTypes };
  }
  const type = GongFaHelp.getLeix(worn.id);
  return {
    manuals: manuals.filter((manual) => isFree(manual) || GongFaHelp.getLeix(manual.id) === type),
    wornTypes: [],
  };
}
