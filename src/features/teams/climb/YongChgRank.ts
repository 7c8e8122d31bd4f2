/*
 * Shows the ranking of the climb with a row of the player's own beside it. Opening the view and
 * each of the `RENEWALS` ask for the list, and message 5567 draws it. Both kinds of row go through
 * `placeOf`, which also makes rows for places nobody holds.
 */
import { PBrole } from '../../../core/data/PBrole';
import { RENEWALS } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { BraveRankInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { type EventPlace, EventRankRow } from '../../../ui/widgets/EventRankRow';
import { YongChgRankUI } from './lists.ui';
import { PByongchuang } from './PByongchuang';
import { text, YongChuangHelp } from './YongChuangHelp';

/**
 * The least number of rows; a longer list from the server is shown in full.
 */
const PLACES = 100;
const INK = '#45516b';

/**
 * Without a holder the name stays empty, the quality is 1 and the floors are 0, while the rewards
 * still belong to the rank.
 */
function placeOf(rank: number, holder: Partial<BraveRankInfo> | undefined): EventPlace {
  return {
    rank,
    name: holder?.name ?? '',
    empty: Lang.v('act2307', 'xuweiyd'),
    color: GameColor.getColor(holder?.quality ?? 1),
    score: text('zjifeng') + HtmlText.font(holder?.pass ?? 0, INK),
    head: { id: holder?.head ?? 0, frame: holder?.headBox ?? 0 },
    rewards: YongChuangHelp.getReward(rank),
  };
}

/** Who has climbed how far this week. */
export class YongChgRank extends view(YongChgRankUI) {
  private readonly own = new EventRankRow();

  override init(): void {
    super.init();
    // Hidden until the first answer, so that no blank row shows before there is data.
    this.ui.sp_my.addChild(this.own).visible = false;
    this.hear(RENEWALS, () => PByongchuang.askRank());
    this.hear(5567, () => this.show());
    PByongchuang.askRank();
  }

  private show(): void {
    const holders = PByongchuang.msg_5567?.rankInfos ?? [];
    const length = Math.max(PLACES, holders.length);
    // With 3 holders there are 100 rows: the first three take the rank the server gives, the
    // fourth becomes the vacant rank 4.
    const places = Array.from({ length }, (_, index) => placeOf(holders[index]?.rank ?? index + 1, holders[index]));
    UIHelp.fillList(this.ui.lst_cnt, EventRankRow, places);
    this.own.visible = true;
    this.showOwn();
  }

  private showOwn(): void {
    const own = PByongchuang.msg_5567?.myRankInfo;
    const looks = { head: PBrole.getHeadId(), headBox: PBrole.getHeadFrame() };
    // A player without an entry has no name from the server, so name and quality come from his own
    // data.
    const person = own?.name ? own : { name: PBrole.getName(), quality: XiakeHelp.getRolePinz() };
    // Later spreads win: the head and its frame are always the local ones, while floors and rank
    // stay as the server sent them. Without an entry the rank is 0.
    this.own.refreshData(placeOf(own?.rank ?? 0, { ...own, ...person, ...looks }));
  }
}
