/*
 * Turns the season's ranking into the rows that `EventRanks` shows. Opening asks for the ranking,
 * and `placesOf` gives null as long as `PBduijue` has no list. Listed players and the player
 * himself go through the same function `place`, so their rows look alike.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import type { PeakRankInfo } from '../../../proto';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { DuijueHelp, Peak, peakNumber, text } from './DuijueHelp';
import { DuijueRankUI } from './enter.ui';
import { PBduijue } from './PBduijue';

const PLAIN = '#45516b';

/** The best of the season, with what each place brings at its end. */
export class DuijueRank extends EventRanks<DuijueRankUI> {
  static create(this: void): void {
    new DuijueRank(DuijueRankUI, false).open();
  }

  override init(): void {
    super.init();
    this.ui.btn_rankgr.visible = this.ui.btn_rankbh.visible = false;
    PBduijue.askRank();
  }

  protected override columnOf(): string {
    return '';
  }

  protected override placesOf(): EventPlace[] | null {
    // The position in the list is the place, counted from 1. A gap in the list becomes a free
    // place, so those after it keep their numbers.
    const places = PBduijue.rankList?.map((info, at) => (info ? place(info, at + 1) : this.freePlace(at + 1)));
    return places ?? null;
  }

  protected override freePlace(rank: number): EventPlace {
    return { rank, name: '', empty: text('xwyd'), color: PLAIN, score: '', rewards: DuijueHelp.getRankReward(rank) };
  }

  protected override ownPlace(): EventPlace {
    const { myRank, partId, star } = PBduijue;
    const looks = { head: PBrole.getHeadId(), headBox: PBrole.getHeadFrame(), lv: PBrole.getLV() };
    const own = { name: PBrole.getName(), partId, star, ...looks };
    // Beyond the last place of the table, or without a rank, the player gets 0. If the table
    // allowed 100 places, rank 100 would stay and 101 would become 0.
    const rank = myRank && myRank.rank <= peakNumber(Peak.places) ? myRank.rank : 0;
    // Later spreads win: quality 0 and the player's own data are only defaults, and whatever
    // `myRank` carries replaces them.
    return place({ quality: 0, ...own, ...myRank }, rank);
  }
}

type Ranked = Pick<PeakRankInfo, 'name' | 'quality' | 'partId' | 'star' | 'head' | 'headBox' | 'lv'>;

/**
 * Quality 0 gets the plain colour, and tier 0 leaves only the stars in the score, as no row is
 * read for it.
 */
function place({ name, quality, partId, star, head, headBox, lv }: Ranked, rank: number): EventPlace {
  return {
    rank,
    name,
    empty: '',
    color: quality > 0 ? GameColor.getColor(quality) : PLAIN,
    score: `${partId > 0 ? TableMng.v_s('peak_sjreward', partId, 'name') : ''} ${text('xingshu', star)}`,
    head: { id: head, frame: headBox, level: lv },
    rewards: DuijueHelp.getRankReward(rank),
  };
}
