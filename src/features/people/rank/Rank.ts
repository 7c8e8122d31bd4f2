/*
 * Shows a single leaderboard, split at the third place: three fixed figures on top, a list for the
 * rest, and the player's own standing at the bottom. init wires the list and buttons, sets up the
 * drawing and then asks PBrank for the page's ranks. PBrank holds one leaderboard at a time, so
 * its type is compared with this page's before its ranks or the player's own entry are used. Until
 * they match, the figures and the list stay empty.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBrank } from '../../../state/rank/PBrank';
import { RankConst, RankType } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { RankUI } from './Rank.ui';
import { RankItem } from './RankItem';
import './RankPlayerItem';
import { RankRewardPop } from './RankRewardPop';
import { colorOfRank } from './rankTexts';

/**
 * Both the slice given to the list and the index in onRender use this offset, so they have to
 * change together.
 */
const PLACES = 3;
const LAST_PLACE = 100;
const HEAD = 104;
/** Between a value and its unit. */
const UNIT_GAP = 6;

/** One leaderboard: the first three with their figures, the others as a list, the player's own place below. */
export class Rank extends UILayer<RankUI> {
  override keepForBattle = true;

  private constructor(private readonly type: RankType) {
    super(RankUI);
  }

  /**
   * Both the page's own system and the leaderboards as a whole must be open; otherwise no layer is
   * made.
   */
  static create(sysId: number = SysId.RANK_LV): void {
    const systems = SysOpenMng.gInst();
    if (systems.checkOpenSys(sysId) && systems.checkOpenSys(SysId.RANK)) new Rank(RankConst.typeOf(sysId)).open();
  }

  override init(): void {
    super.init();
    const { ui, type } = this;
    const { sysId, title } = RankConst.pageOf(type);
    const isFaction = type === RankType.faction;
    ui.img_title.skin = title;
    ui.lb_titleName.text = Lang.v('rank', isFaction ? 'lb_title_name_faction' : 'lb_title_name_player');
    ui.lb_titleValue.text = Lang.v('rank', `lb_title_value_${type}`);
    UIHelp.ListCommonInit(ui.list_rank, RankItem, {
      // The cell reads the store and not the list's array, hence the offset: cell 0 shows
      // ranks[3], the fourth place.
      onRender: (cell, index) => cell.setData(PBrank.ranks[index + PLACES]!),
    });
    UIHelp.AddClick(ui.btn_award, this, () => RankRewardPop.create(type), [], true);
    const head = HeadItemHelp.Create2(ui.spr_myHead, HEAD);
    head.updateIcon(PBrole.getHeadId());
    head.updateFrame(PBrole.getHeadFrame());
    this.shows(() => this.showRanks());
    PBrank.reqRanks(type);
    RedTipMng.sendNewRed(sysId);
  }

  override refreshRedTip(): void {
    this.ui.img_red.visible = RedTipMng.getRedStatus(RankConst.pageOf(this.type).sysId);
  }

  /** The store may still hold the leaderboard of another page. */
  private showRanks(): void {
    const isKnown = PBrank.type === this.type;
    const ranks = isKnown ? PBrank.ranks : [];
    const { player1, player2, player3, list_rank } = this.ui;
    for (const [index, player] of [player1, player2, player3].entries()) {
      // With fewer than three entries ranks[index] is undefined. isKnown tells the figure whether
      // that means an empty place or an answer still to come.
      player.setData(index + 1, ranks[index], isKnown);
    }
    list_rank.array = ranks.slice(PLACES);
    this.showMine();
  }

  /**
   * The name comes from PBrole and can be shown at once; place, value and unit stay hidden until
   * the store holds this page.
   */
  private showMine(): void {
    const { ui, type } = this;
    const isKnown = PBrank.type === type;
    const mine = isKnown ? PBrank.myInfo : null;
    // No entry of one's own counts as place 0, which falls outside the range below.
    const place = mine?.rank ?? 0;
    ui.lb_myRank.visible = ui.lb_myValue.visible = isKnown;
    const { unit } = RankConst.pageOf(type);
    // Places 1 to 100 are shown as a number; 0 and 101 both give the text for unranked.
    const isRanked = place >= 1 && place <= LAST_PLACE;
    ui.lb_myRank.text = isRanked ? GameUtil.format(Lang.v('rank', 'lb_rank_num'), place) : Lang.v('rank', 'lb_rank_no');
    // A faction board ranks sects, so the player's sect stands here, or the lb_faction_empty text
    // if there is none.
    const name = type === RankType.faction ? PBrole.getSect() || Lang.v('rank', 'lb_faction_empty') : PBrole.getName();
    ui.lb_myName.text = name;
    ui.lb_myName.color = colorOfRank(mine?.zizhi ?? 0, '#fbf6ea', true);
    ui.lb_myValue.text = RankHelp.getRankValue(type, mine?.value ?? 0, true);
    ui.img_myUnit.visible = isKnown && unit !== '';
    ui.img_myUnit.skin = unit;
    // The unit follows the text's real width, so the value must be set before this. With the value
    // at x 296 and a text 90 wide, the unit lands at 392.
    ui.img_myUnit.x = ui.lb_myValue.x + ui.lb_myValue.textWidth + UNIT_GAP;
  }
}
