/*
 * Shows the boss ranking of players or guilds, with the viewer's own line apart from the list.
 * Opening draws the ranks that are already held and then asks the server; the answer arrives
 * through netResponse and draws again. A tab only changes labelType and redraws from the same
 * data, with no new request. List rows and the own line are both FactionBossRankUnit, which takes
 * a record and a guild flag and treats an empty name as a vacant place.
 */
import { GameColor } from '../../core/GameColor';
import { Lang } from '../../core/Lang';
import { PBrole } from '../../player/PBrole';
import { type BossRankInfo, create } from '../../proto';
import { UIHelp } from '../../ui/framework/UIHelp';
import { UILayer } from '../../ui/framework/UILayer';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import { INK, scoreText, showPlace } from './bossScore';
import { FactionBossHelp } from './FactionBossHelp';
import type { BossRankRow } from './FactionBossUnit';
import { PBfactionboss } from './PBfactionboss';
import { FactionBossRankPopUI, FactionBossRankUnitUI } from './popups.ui';

export enum BossRankTab {
  players = 0,
  guilds = 1,
}

const RANKS = 3919;
const LEAST_ROWS = 6;
const GUILD_X = -33;
const OWN_QUALITY = 2;
const REWARD = { w: 120, h: 120, spaceX: 9, center: true } as const;

/** All places with their rewards. */
export class FactionBossRankPop extends UILayer<FactionBossRankPopUI> {
  private readonly own = new FactionBossRankUnit();

  constructor(private labelType: BossRankTab) {
    super(FactionBossRankPopUI);
  }

  static create(tab: BossRankTab): void {
    new FactionBossRankPop(tab).open();
  }

  override init(): void {
    super.init();
    const { btn_rankgr, btn_rankbh, spr_own } = this.ui;
    spr_own.addChild(this.own);
    UIHelp.AddClick(btn_rankgr, this, this.choose, [BossRankTab.players]);
    UIHelp.AddClick(btn_rankbh, this, this.choose, [BossRankTab.guilds]);
    this.choose(this.labelType);
    PBfactionboss.lookRanks();
  }

  override netResponse(cmd: number): void {
    if (cmd === RANKS) this.showRanks();
  }

  private choose(tab: BossRankTab): void {
    const { btn_rankgr, btn_rankbh, lb_title_name } = this.ui;
    const isGuild = tab === BossRankTab.guilds;
    this.labelType = tab;
    btn_rankgr.selected = !isGuild;
    btn_rankbh.selected = isGuild;
    lb_title_name.text = Lang.v('fish', isGuild ? 'banghmc' : 'wangjiamc');
    this.showRanks();
  }

  private showRanks(): void {
    // Without data the chosen tab is still kept in labelType, and it is drawn once message 3919
    // arrives.
    if (!PBfactionboss.getRankData()) return;
    const isGuild = this.labelType === BossRankTab.guilds;
    const ranks = isGuild ? PBfactionboss.getFactionRanks() : PBfactionboss.getPlayerRanks();
    const count = Math.max(LEAST_ROWS, ranks.length);
    // Missing places are filled with default records: 4 ranks give 6 rows, the last 2 vacant,
    // while 9 ranks stay 9.
    const rows = Array.from({ length: count }, (_, index) => ranks[index] ?? create('BossRankInfo'));
    UIHelp.fillList(
      this.ui.lst_cnt,
      FactionBossRankUnit,
      rows.map((record) => ({ record, isGuild })),
    );
    this.own.showOwn({ record: isGuild ? ownGuild() : ownPlace(), isGuild });
    this.ui.lb_wjrbh.visible = isGuild && !PBrole.getSect();
  }
}

/**
 * Without rank data, place and score fall back to 0.
 */
function ownGuild(): BossRankInfo {
  const { myArmyRank = 0, myArmySocre = 0 } = PBfactionboss.getRankData() ?? {};
  return create('BossRankInfo', { rank: myArmyRank, score: myArmySocre, name: PBrole.getSect() });
}

function ownPlace(): BossRankInfo {
  const { myRank = 0, myScore = 0 } = PBfactionboss.getRankData() ?? {};
  const looks = { head: PBrole.getHeadId(), headBox: PBrole.getHeadFrame(), quality: OWN_QUALITY };
  return create('BossRankInfo', { rank: myRank, score: myScore, name: PBrole.getName(), ...looks });
}

class FactionBossRankUnit extends FactionBossRankUnitUI {
  /**
   * Runs after the base constructor, which has to have made spr_headroot by then.
   */
  private readonly head = HeadItemHelp.Create1(this.spr_headroot, this.spr_headroot.width);

  refreshData(row: BossRankRow, index: number): void {
    // A filler has rank 0 and so takes its position: index 4 gives place 5, and with it the reward
    // of that place.
    this.show(row, row.record.rank || index + 1);
    this.lb_xwyd.visible = !row.record.name;
  }

  /** The player's own line: he may have no place yet. */
  showOwn(row: BossRankRow): void {
    // No fallback to a position here: rank 0 goes through as it is.
    this.show(row, row.record.rank);
    this.lb_xwyd.visible = false;
  }

  /**
   * The own line is filled again at each change of tab, so every visible flag is set both ways,
   * not just switched on.
   */
  private show({ record, isGuild }: BossRankRow, rank: number): void {
    const isThere = record.name !== '';
    showPlace(rank, this.img_rank, this.lb_rank);
    this.spr_nameoff.visible = isThere;
    // Guild rows show no head, so the texts move left: the name goes from x 226 to 193.
    this.spr_nameoff.x = isGuild ? GUILD_X : 0;
    this.spr_headroot.visible = isThere && !isGuild;
    this.head.updateIcon(record.head);
    this.head.updateFrame(record.headBox);
    this.head.setLvShow(false);
    this.lb_name.text = record.name;
    this.lb_name.color = isGuild ? INK : GameColor.getColor(record.quality);
    this.lb_score.html = isThere ? scoreText(record.score) : '';
    const reward = isGuild ? FactionBossHelp.getRewardBH(rank) : FactionBossHelp.getRewardGR(rank);
    // An empty reward text brings up the hint instead, and no goods are created.
    this.reward.visible = reward !== '';
    this.lb_noreward.visible = reward === '';
    if (reward) GoodsItemMng.CreateAndUpdate(this.reward, reward, REWARD);
  }
}
