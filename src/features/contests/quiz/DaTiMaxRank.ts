/*
 * Shows the best three of the palace exam on cards, with the player's own result below. Opening
 * the view also asks the server for the ranking; nothing is drawn until event 5112 arrives, and
 * each such event draws everything anew from PBdati.maxRankData.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UILayer } from '../../../framework/UILayer';
import { type AnswerRank, create } from '../../../proto';
import { PBdati } from '../../../state/quiz/PBdati';
import { HeadItem, HeadType } from '../../../ui/widgets/HeadItem';
import { DaTiMaxRankItemUI, DaTiMaxRankUI } from './DaTiMax.ui';

const QUESTIONS = 11;
/** Titles and colours of the first three. */
const PLACES = [
  { picture: 'zy', color: '#ecb81a' },
  { picture: 'by', color: '#b189e9' },
  { picture: 'th', color: '#528fce' },
];

const answered = (points: number): string =>
  GameUtil.format(Lang.v('dati', 'max_rank_num'), points, TableMng.v_s('palaceconst', QUESTIONS, 'args'));
const used = (seconds: number): string => GameUtil.format(Lang.v('dati', 'max_rank_time'), seconds);

class DaTiMaxRankItem extends DaTiMaxRankItemUI {
  constructor({ rank, name, headId, headBox, point, allUseTime }: AnswerRank) {
    super();
    // Ranks count from 1 and the list from 0. A rank outside 1 to 3 gets the look of the third
    // place.
    const { picture, color } = PLACES[rank - 1] ?? PLACES[2]!;
    const head = new HeadItem(HeadType.round);
    this.sp_head.addChild(head.body);
    head.updateIcon(headId);
    // A vacant place has no name; it gets no frame and shows a set text in place of the name.
    if (name) head.updateFrame(headBox);
    this.img_title.skin = `res/dati/ch_${picture}.png`;
    this.lb_name.text = name || Lang.v('dati', 'max_rank_no');
    this.lb_name.color = color;
    this.lb_num.text = answered(point);
    this.lb_time.text = used(allUseTime);
  }
}

/** The three best of the last palace exam. */
export class DaTiMaxRank extends UILayer<DaTiMaxRankUI> {
  static create(): void {
    new DaTiMaxRank(DaTiMaxRankUI).open();
    PBdati.reqMaxRank();
  }

  override init(): void {
    super.init();
    this.hear(5112, () => this.draw());
  }

  private draw(): void {
    const { ui } = this;
    const { top3 = [], myRank } = PBdati.maxRankData ?? {};
    for (const [index, parent] of [ui.sp_rank_1, ui.sp_rank_2, ui.sp_rank_3].entries()) {
      // Records are found by their rank, not by their position, so gaps and order in top3 don't
      // matter. A missing rank gets a blank record, and there are still three cards.
      const record = top3.find(({ rank }) => rank === index + 1) ?? create('AnswerRank', { rank: index + 1 });
      // The old card is removed first, or a second event would stack a new one on top of it.
      parent.destroyChildren();
      const item = parent.addChild(new DaTiMaxRankItem(record));
      // The parent marks the middle, so a card 210 wide starts at -105.
      item.x = -item.width / 2;
    }
    // A player without a result of his own sees 0 answers and 0 time.
    ui.lb_num.html = answered(myRank?.point ?? 0);
    ui.lb_time.html = used(myRank?.allUseTime ?? 0);
  }
}
