/*
 * Lists rewards given as one comma-separated string, each as an icon with its name beside it. The
 * rows are built once in init and placed by hand in the scrolling panel, so the string has to be
 * complete when the popup is created.
 */
import { GoodsPrefab } from '../../../../../defs/GameEnum';
import { Label } from '../../../../../engine';
import { UILayer } from '../../../../../framework/UILayer';
import { ItemCreateHelp } from '../../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../../../ui/widgets/GoodsItemMng';
import { ZhanYiAwardTipUI } from './ZhanYiAwardTip.ui';

const CELL = 130;
const GAP = 40;
const NAME = { x: 160, y: 46, fontSize: 30 };

/** The things that wait in the chests of a campaign. */
export class ZhanYiAwardTip extends UILayer<ZhanYiAwardTipUI> {
  constructor(private readonly awardStr: string) {
    super(ZhanYiAwardTipUI);
  }

  static create(awardStr: string): void {
    new ZhanYiAwardTip(awardStr).open();
  }

  override init(): void {
    super.init();
    const { list_item } = this.ui;
    // Even an empty string would give one entry, so the caller opens the popup only when there is
    // something to show.
    for (const [index, text] of this.awardStr.split(',').entries()) {
      const item = ItemCreateHelp.createItemByString(text);
      // Rows are 170 apart, so the second starts at 170 and the third at 340.
      const y = index * (CELL + GAP);
      const place = { w: CELL, h: CELL, offsetY: y, center: false };
      const [cell] = GoodsItemMng.CreateGoodsNum(list_item, GoodsPrefab.noname, 1, place);
      // Place follows from the index, so a skipped entry leaves its row blank and the later ones
      // do not move up.
      if (!cell) continue;
      GoodsItemMng.UpdateGoodsItems([cell], [item]);
      const name = list_item.addChild(new Label());
      name.pos(NAME.x, y + NAME.y);
      name.fontSize = NAME.fontSize;
      GoodsInfoHelp.showName(name, item);
    }
  }
}
