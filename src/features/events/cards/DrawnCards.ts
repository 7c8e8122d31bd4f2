/*
 * Lays the cards of a draw over the game in a layer for tips and reveals them one after the other.
 * Equal cards are put together first, so there is one cell for each kind with its number of
 * copies. The reveal belongs to this view and ends with it.
 */
import { StageLayers } from '../../../core/host/StageLayers';
import { UISound } from '../../../core/host/UISound';
import { UIHelp } from '../../../framework/UIHelp';
import { GoodsFlyMoreUI } from '../../../ui/prompts/GoodsFlyMore.ui';
import { GoodsFlyMoreEff } from '../../../ui/prompts/GoodsFlyMoreEff';
import { OneByOneShow, type RevealedCell } from '../../../ui/prompts/OneByOneShow';
import { DrawnCardUI } from './cards.ui';

const SPACE = 30;
const REVEAL_AFTER = 500;

class DrawnCard extends DrawnCardUI implements RevealedCell {
  readonly body = this;

  constructor(picture: string, copies: number) {
    super();
    this.img_icon.skin = picture;
    this.lb_num.text = String(copies);
  }

  ResetPosToCenter(): void {
    // The pivot in the middle makes the card turn and scale about its centre instead of its
    // corner.
    this.pivot(this.width / 2, this.height / 2);
  }

  Visible(visible: boolean): void {
    this.visible = visible;
  }

  GetH(): number {
    return this.height;
  }
}

/** The cards of one draw, with their copies. They come one by one; a touch shows them all, the next one closes. */
export class DrawnCards extends GoodsFlyMoreUI {
  private readonly reveal: OneByOneShow;

  constructor(cards: readonly number[], art: (name: string) => string) {
    super();
    StageLayers.getTipsCh().addChild(this);
    // Cards 5, 2, 5 become 2 and 5, with one and two copies.
    const different = [...new Set(cards)].sort((a, b) => a - b);
    const cells = different.map((id, index) => {
      const copies = cards.filter((other) => other === id).length;
      const cell = this.item_root.addChild(new DrawnCard(art(`pic${id}.png`), copies));
      // Spreads the cells evenly about the root's zero: three cells 100 wide stand at -130, 0 and
      // 130.
      cell.x = (index - (different.length - 1) / 2) * (cell.width + SPACE);
      return cell;
    });
    this.reveal = OneByOneShow.append(this.item_root, cells, cells.length, SPACE, REVEAL_AFTER);
    GoodsFlyMoreEff.appendMore(this.spr_eff);
    GoodsFlyMoreEff.fadeIn(this);
    UISound.playUISound(UISound.hdjl_1);
    UIHelp.AddClick(this.btn_black, this, this.touch);
  }

  override destroy(): void {
    // The reveal is stopped before the cells it works on are destroyed.
    this.reveal.dispose();
    super.destroy();
  }

  private touch(): void {
    // The call itself moves the reveal to its end; its result tells whether this touch may close.
    if (this.reveal.clickEnd()) this.destroy();
  }
}
