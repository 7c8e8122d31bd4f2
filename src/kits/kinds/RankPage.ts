import { UIHelp } from '../../framework/UIHelp';
import { type EventPlace, EventRankRow } from '../../ui/widgets/EventRankRow';
import { PageView } from '../events/PageView';
import { RankPageUI } from './RankPage.ui';

/** What a ranking page shows, and what it asks for whenever it is seen. */
export interface Ranking {
  ask(): void;
  places(): readonly EventPlace[];
  own(): EventPlace;
  /** The server has told who holds which place; before, none is free. */
  isKnown?(): boolean;
  /** The place that fills the paper below a short ranking, without its size. */
  readonly picture?: string;
  /** A line beside one's own place. */
  note?(): string;
  /** A button beside one's own place. */
  readonly button?: {
    readonly text: string;
    /** It turns to another ranking, which begins with its first place. */
    readonly turns?: boolean;
    press(): void;
    isRed?(): boolean;
  };
}

const PITCH = 138;

/** The ranking of an event. */
export class RankPage extends PageView<RankPageUI> {
  private readonly mine = new EventRankRow();

  constructor(private readonly ranking: Ranking) {
    super(RankPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, ranking } = this;
    ui.sp_my.addChild(this.mine);
    ui.btn_func.visible = ranking.button !== undefined;
    UIHelp.AddClick(ui.btn_func, this, this.press, [], true);
  }

  override askServer(): void {
    this.ranking.ask();
  }

  override onEnter(): void {
    super.onEnter();
    if (this.scene) this.askServer();
  }

  private press(): void {
    this.ranking.button?.press();
    if (this.ranking.button?.turns) this.ui.lst_places.scrollTo(0);
    this.draw();
  }

  draw(): void {
    this.ui.btn_func.label = this.ranking.button?.text ?? '';
    const isKnown = this.ranking.isKnown?.() ?? true;
    const places = isKnown ? this.ranking.places() : [];
    UIHelp.fillList(this.ui.lst_places, EventRankRow, places);
    const { picture } = this.ranking;
    if (picture) this.hangPainting(this.ui.img_below, this.ui.lst_places, places.length * PITCH, picture);
    this.ui.lb_note.text = this.ranking.note?.() ?? '';
    this.mine.visible = isKnown;
    this.mine.refreshData(this.ranking.own());
    this.ui.img_red.visible = this.ranking.button?.isRed?.() ?? false;
  }
}
