/*
 * Runs the puzzle in which cards are put into the gaps of sentences. A deal reads the sentences
 * and the pool of words from the table and the cards from the server's layout; start selects the
 * first gap and draws. From then on a press on a gap or a card changes the state, and draw fills
 * both lists anew from it. A card fits when its id equals that of the selected gap, and each card
 * placed is reported to the server.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { Label } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBtravel } from '../../travel/PBtravel';
import type { RegionPuzzle } from '../RegionPuzzle';
import { TravelCrosswordUI, TravelCwGapUI, TravelCwSentenceItemUI, TravelCwWordItemUI } from './TravelCrossword.ui';
import { type Card, type Gap, gapsIn, nextGap, readCards, readSentences, type Sentence } from './words';

const TEXT = { size: 36, color: '#1f1c1b' };

interface ShownCard {
  readonly card: Card;
  readonly press: (card: Card) => void;
}

interface ShownSentence {
  readonly sentence: Sentence;
  readonly selected: Gap | undefined;
  readonly press: (gap: Gap) => void;
}

class TravelCwWordItem extends TravelCwWordItemUI {
  refreshData({ card, press }: ShownCard): void {
    this.lb_word.text = card.word;
    // The item may be refreshed again with another card; without this the old handler would still
    // fire and place the earlier one.
    this.img_click.offAll('click');
    UIHelp.AddClick(this.img_click, this, () => press(card));
  }
}

class TravelCwSentenceItem extends TravelCwSentenceItemUI {
  refreshData({ sentence: { pieces, gaps }, selected, press }: ShownSentence): void {
    this.box_content.destroyChildren();
    // There is one piece more than there are gaps. "{风}雨同{舟}" gives the pieces "", "雨同", "" and
    // two gaps, so the row becomes gap, text, gap: empty pieces are left out, and the last index
    // has no gap.
    for (const [index, piece] of pieces.entries()) {
      if (piece) this.addPiece(piece);
      const gap = gaps[index];
      if (gap) this.addGap(gap, gap === selected, press);
    }
    this.box_content.refresh();
  }

  private addPiece(text: string): void {
    const label = this.box_content.addChild(new Label(text));
    Object.assign(label, { fontSize: TEXT.size, color: TEXT.color });
  }

  private addGap(gap: Gap, isSelected: boolean, press: (gap: Gap) => void): void {
    const cell = this.box_content.addChild(new TravelCwGapUI());
    cell.lb_word.text = gap.word;
    cell.img_select.visible = isSelected;
    UIHelp.AddClick(cell.img_click, this, () => press(gap));
  }
}

/** Sayings that have lost some of their words. */
export class TravelCrossword extends TravelCrosswordUI implements RegionPuzzle {
  private right: readonly string[] = [];
  private sentences: Sentence[] = [];
  private cards: Card[] = [];
  /**
   * Ids of the placed cards in the order of placing.
   */
  private placed: number[] = [];
  private selected: Gap | undefined;

  deal(layout: string, game: number): void {
    const row = TableMng.getTB('travel_game');
    this.right = row.v_s(game, 'correct_tipe').split(',');
    this.sentences = readSentences(row.v_s(game, 'xy'));
    // The right words come first in the pool, so card n is the one for gap n as long as both table
    // columns keep the same order.
    this.cards = readCards(layout, [...this.right, ...row.v_s(game, 'error_tips').split(',')]);
    this.placed = [];
    this.selected = undefined;
    this.list_sentences.array = this.list_words.array = [];
    this.showCount();
  }

  start(): void {
    this.selected = gapsIn(this.sentences)[0];
    this.draw();
  }

  /**
   * Nothing runs between presses, so there is nothing to stop.
   */
  end(): void {}

  private select(gap: Gap): void {
    if (gap.word) return;
    this.selected = gap;
    this.draw();
  }

  private place(card: Card): void {
    const { selected } = this;
    // Also true when no gap is selected, as undefined equals no id. Ids are compared and not
    // words, so a card with the same word but another id is refused.
    if (selected?.id !== card.id) {
      say(Lang.v('travelgame', selected ? 'lb_crossword_error' : 'lb_crossword_select'));
      return;
    }
    selected.word = card.word;
    this.cards = this.cards.filter((other) => other !== card);
    this.placed.push(card.id);
    // Sends the whole row so far and not just the new card: after cards 0 and 3 it is "0_3".
    PBtravel.action(this.placed.join('_'));
    // Must come after the word is set, or the search could come back to this same gap. It gives
    // undefined once all gaps are filled.
    this.selected = nextGap(this.sentences, selected);
    this.draw();
  }

  private draw(): void {
    const { selected } = this;
    this.showCount();
    const select = (gap: Gap) => this.select(gap);
    UIHelp.fillList(
      this.list_sentences,
      TravelCwSentenceItem,
      this.sentences.map((sentence) => ({ sentence, selected, press: select })),
    );
    const place = (card: Card) => this.place(card);
    UIHelp.fillList(
      this.list_words,
      TravelCwWordItem,
      this.cards.map((card) => ({ card, press: place })),
    );
  }

  private showCount(): void {
    const text = Lang.v('travelgame', 'lb_crossword_des');
    this.lb_des.text = GameUtil.format(text, this.placed.length, this.right.length);
  }
}
