/*
 * Draws a leaderboard's entry with its leader, and leads on to two places: the row opens the
 * leaderboard, the head opens the leader's card. setData sets what the boards have in common, then
 * hands over to a faction or a player variant for name, caption, value and colours. Both clicks
 * use the entry stored there and do nothing before it is set.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PBroleSys } from '../../../login/PBroleSys';
import type { RankSimpleInfo } from '../../../proto';
import { RankConst, RankType } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { RankEntranceItemUI } from './RankEntranceItem.ui';
import { colorOfRank } from './rankTexts';

const HEAD = 130;
const PLAIN = '#1b2326';
const GAP = 8;

/** One leaderboard with the one who leads it. */
export class RankEntranceItem extends RankEntranceItemUI {
  /**
   * Field initialisers run after super(), when spr_head exists, and before the rest of the
   * constructor, which already needs head.
   */
  private readonly head = HeadItemHelp.Create2(this.spr_head, HEAD);
  private entry: RankSimpleInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.img_bg, this, this.openRank);
    this.head.addClick(this, this.openCard);
  }

  setData(entry: RankSimpleInfo): void {
    this.entry = entry;
    const { sysId, title, ground } = RankConst.pageOf(entry.type);
    this.img_title.skin = title;
    this.img_ground.skin = ground;
    // Read once per call; a later change shows when the list is refreshed.
    this.img_red.visible = RedTipMng.getRedStatus(sysId);
    this.head.updateIcon(entry.head);
    this.head.updateFrame(entry.headBox);
    if (entry.type === RankType.faction) this.showFaction(entry);
    else this.showPlayer(entry);
    // Both variants set the caption first, since its width decides where the value begins: 172 +
    // 100 + 8 puts it at 280 for a caption 100 wide.
    this.lb_value.x = this.lb_caption.x + this.lb_caption.textWidth + GAP;
  }

  /**
   * The sect takes the name line in the plain colour, and the person's name moves to the value
   * line with the colour drawn from zizhi. A row reused from a player board needs both colours set
   * anew.
   */
  private showFaction({ armyName, name, zizhi }: RankSimpleInfo): void {
    this.lb_name.text = armyName || Lang.v('rank', 'lb_faction_empty');
    this.lb_name.color = PLAIN;
    // The empty argument keeps the name out of the caption, so that lb_value can show it in its
    // own colour.
    this.lb_caption.text = GameUtil.format(Lang.v('rank', 'lb_entrance_faction'), '');
    this.lb_value.text = name;
    this.lb_value.color = colorOfRank(zizhi, PLAIN);
  }

  private showPlayer({ type, name, value, zizhi }: RankSimpleInfo): void {
    this.lb_name.text = name;
    this.lb_name.color = colorOfRank(zizhi, PLAIN);
    this.lb_caption.text = `${Lang.v('rank', `lb_title_value_${type}`)}:`;
    this.lb_value.text = RankHelp.getRankValue(type, value, true);
    this.lb_value.color = PLAIN;
  }

  private openRank(): void {
    // Passes the page's system along with the general one, so that this leaderboard is opened and
    // not the list of them.
    if (this.entry) UIOpen.OpenSys?.(SysId.RANK, RankConst.pageOf(this.entry.type).sysId);
  }

  private openCard(): void {
    if (this.entry) PBroleSys.openPlayerInfo(this.entry.rid);
  }
}
