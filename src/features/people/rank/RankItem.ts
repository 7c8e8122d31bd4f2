/*
 * Fills a list row below the three figures and opens the player's card on a click on the head. The
 * entry does not say which leaderboard it belongs to, so type, unit and value format come from
 * PBrank. That holds as long as Rank hands rows to the list just while the store has its own page.
 */
import { PBroleSys } from '../../../login/PBroleSys';
import type { RankInfo } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import { RankConst } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { RankItemUI } from './RankItem.ui';
import { colorOfRank, nameOfRank } from './rankTexts';

const HEAD = 104;
const PLAIN = '#1b2326';
/** Pictures of pale hills, which differ from row to row. */
const HILLS = 5;

/** One entry of a leaderboard, from the fourth place on. */
export class RankItem extends RankItemUI {
  private readonly head = HeadItemHelp.Create2(this.spr_head, HEAD);
  private rid = '';

  constructor() {
    super();
    this.head.addClick(this, this.openCard);
  }

  setData(entry: RankInfo): void {
    const { type } = PBrank;
    const { unit } = RankConst.pageOf(type);
    this.rid = entry.rid;
    // The remainder picks the picture: place 4 gives wash_4, 5 gives wash_0, and 9 gives wash_4
    // again.
    this.img_wash.skin = `res/room/wash_${entry.rank % HILLS}.png`;
    this.lb_rank.text = String(entry.rank);
    this.lb_name.text = nameOfRank(type, entry);
    this.lb_name.color = colorOfRank(entry.zizhi, PLAIN);
    this.lb_value.text = RankHelp.getRankValue(type, entry.value, true);
    // A board without a unit has an empty path, so the picture is hidden, which also clears what a
    // reused row showed before.
    this.img_unit.visible = unit !== '';
    this.img_unit.skin = unit;
    this.head.updateIcon(entry.head);
    this.head.updateFrame(entry.headBox);
  }

  private openCard(): void {
    PBroleSys.openPlayerInfo(this.rid);
  }
}
