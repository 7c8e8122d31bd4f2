import { UISound } from '../../../core/host/UISound';
import { UILayer } from '../../../ui/framework/UILayer';
import { DrawnCardsUI, DrawnCardUI } from './cards.ui';

const PITCH = 150;
/** The first card shows itself after this time, the others follow one by one. */
const REVEAL = { first: 500, next: 1000 / 6 };

/** The cards of one draw, with their copies. */
export class DrawnCards extends UILayer<DrawnCardsUI> {
  private constructor(
    private readonly cards: readonly number[],
    private readonly art: (name: string) => string,
  ) {
    super(DrawnCardsUI);
  }

  static create(cards: readonly number[], art: (name: string) => string): void {
    if (cards.length > 0) new DrawnCards(cards, art).open();
  }

  override init(): void {
    super.init();
    UISound.playUISound(UISound.hdjl_1);
    const { cards, art } = this;
    const different = [...new Set(cards)].sort((a, b) => a - b);
    for (const [index, id] of different.entries()) {
      const card = this.ui.sp_cards.addChild(new DrawnCardUI());
      card.x = (index - different.length / 2) * PITCH;
      card.img_icon.skin = art(`pic${id}.png`);
      card.lb_num.text = `×${cards.filter((other) => other === id).length}`;
      card.visible = false;
      this.after(REVEAL.first + index * REVEAL.next, () => {
        card.visible = true;
      });
    }
  }
}
