/*
 * Shows an event's ranking as a list, with the player's own place in a separate row. order and
 * onEnter only ask for the data; draw reads places and own afresh, so it has to run again once an
 * answer has come.
 */
import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import { type EventPlace, EventRankRow } from '../widgets/EventRankRow';
import { RankPageUI } from './RankPage.ui';

/** What a ranking page shows, and what it asks for whenever it is seen. */
export interface Ranking {
  ask(): void;
  places(): readonly EventPlace[];
  own(): EventPlace;
  /** A button beside one's own place. */
  readonly button?: { readonly text: string; press(): void; isRed?(): boolean };
}

/** The ranking of an event. */
export class RankPage extends PageView<RankPageUI> {
  private readonly mine = new EventRankRow();

  constructor(private readonly ranking: Ranking) {
    super(RankPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, ranking, window } = this;
    this.grow(ui.lst_places);
    // Moves the own row down by the window's spare height, to keep it clear of the list that grow
    // stretches.
    ui.sp_own.y += window.spare;
    ui.sp_my.addChild(this.mine);
    ui.btn_func.visible = ranking.button !== undefined;
    ui.btn_func.label = ranking.button?.text ?? '';
    UIHelp.AddClick(ui.btn_func, this, () => ranking.button?.press(), [], true);
  }

  override order(): void {
    this.ranking.ask();
  }

  override onEnter(): void {
    super.onEnter();
    if (this.scene) this.ranking.ask();
  }

  draw(): void {
    UIHelp.fillList(this.ui.lst_places, EventRankRow, this.ranking.places());
    this.mine.refreshData(this.ranking.own());
    // Without a button, or without its isRed, the dot stays hidden.
    this.ui.img_red.visible = this.ranking.button?.isRed?.() ?? false;
  }
}
