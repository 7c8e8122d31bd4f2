/*
 * Draws what waits on one block of the board. The owner hands an event to updateData, which hides
 * the item when there is none, and otherwise clears both holders and fills one of them: a goods
 * cell for a find, a picture token for a person. The event drawn last is remembered, so repeated
 * updates with the same object cost nothing.
 */
import { GoodsPrefab } from '../../../defs/GameEnum';
import { Image, type Node } from '../../../engine';
import type { TravelEventInfo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { Meeting, TravelHelp } from './TravelHelp';
import { TravelBlockItemUI } from './TravelMap.ui';

const CELL = 84;
const PEOPLE: Readonly<Record<number, string>> = {
  [Meeting.merchant]: 'youli_xingshang',
  [Meeting.fight]: 'youli_zhandou',
};
/**
 * The token is centred 69 above the block's origin, so with a height of 124 it reaches from -131
 * to -7.
 */
const TOKEN = { width: 92, height: 124, above: 69 };

/** What waits on a block: a thing, a merchant or a fight. */
export class TravelBlockItem extends TravelBlockItemUI {
  private shown: TravelEventInfo | undefined;

  updateData(event: TravelEventInfo | undefined): void {
    this.visible = event !== undefined;
    // Compared by identity: an event changed in place is not drawn again. Visibility is set before
    // this, so a hidden item returns with its old content.
    if (!event || event === this.shown) return;
    this.shown = event;
    this.sp_item.destroyChildren();
    this.sp_event.destroyChildren();
    if (event.type === Meeting.find) this.showThing(event.reward ?? '');
    else this.showPerson(event.type);
  }

  private showThing(reward: string): void {
    // A reward may list several things parted by commas; the first one stands for the lot.
    const item = ItemCreateHelp.createItemByString(reward.split(',')[0] ?? '');
    this.img_light.skin = TravelHelp.lightOf(GoodsInfoHelp.getNIQInfo(item.id, item.type).quality);
    const options = { w: CELL, center: true, isShowNum: false, hideQuaEff: true };
    const cells = GoodsItemMng.CreateGoodsNum(this.sp_item, GoodsPrefab.noname, 1, options, 1, false);
    GoodsItemMng.UpdateGoodsItems(cells, [item]);
  }

  private showPerson(kind: number): void {
    const picture = PEOPLE[kind];
    // A kind without a picture leaves the block empty, as the holders were cleared before.
    if (!picture) return;
    this.img_light.skin = TravelHelp.lightOf(0);
    centred(this.sp_event, 'youlitouying_bg_01');
    const token = centred(this.sp_event, picture);
    token.size(TOKEN.width, TOKEN.height).y = -TOKEN.above;
  }
}

function centred(parent: Node, name: string): Image {
  const image = parent.addChild(new Image(`res/travel/${name}.png`));
  image.anchorX = image.anchorY = 0.5;
  return image;
}
