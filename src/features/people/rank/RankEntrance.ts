/*
 * Lists the leaderboards with their leaders and shows the world level beneath. init registers its
 * listeners and the list's renderer before it sends the two requests, so an answer finds them in
 * place. The cells read their entries from PBrank by index.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { RoomKind } from '../../../framework/places/rooms';
import { UIHelp } from '../../../framework/UIHelp';
import { PBrank } from '../../../state/rank/PBrank';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { RankEntranceUI } from './RankEntrance.ui';
import { RankEntranceItem } from './RankEntranceItem';

/** All leaderboards, each with its first. */
export class RankEntrance extends TopAdapLayer<RankEntranceUI> {
  protected override readonly place: RoomKind = 'fame';
  static create(): void {
    new RankEntrance(RankEntranceUI).open();
  }

  override init(): void {
    super.init();
    this.hear(3305, () => {
      this.ui.list_rank.array = PBrank.allRanks;
    });
    this.hear(3302, () => {
      this.ui.lb_lv.text = GameUtil.format(Lang.v('rank', 'lb_world_lv'), PBrank.worldLv);
    });
    const { list_rank } = this.ui;
    this.changeTileImg('res/rank/title_rank.png');
    UIHelp.ListCommonInit(list_rank, RankEntranceItem, {
      onRender: (cell, index) => cell.setData(PBrank.allRanks[index]!),
    });
    PBrank.reqWorldLv();
    PBrank.lookAllRankInfo();
  }

  /**
   * The red dots are set in the setData of RankEntranceItem, so rendering the cells again brings
   * them up to date.
   */
  override refreshRedTip(): void {
    this.ui.list_rank.refresh();
  }
}
