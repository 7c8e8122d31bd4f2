/*
 * Shows the quiz ranking with one tab for guilds and one for players. Each draw reads
 * `PBdati.rankData` afresh, turns its records into rows through `placeOf`, and puts the viewer's
 * own guild or place into a separate row outside the list. Missing data is drawn as an empty
 * ranking.
 */
import { GameColor } from '../core/GameColor';
import { GameUtil } from '../core/GameUtil';
import { Lang } from '../core/Lang';
import { use } from '../core/registry/helpers';
import { type AnswerRank, create } from '../proto';
import { UIHelp } from '../ui/framework/UIHelp';
import { UILayer } from '../ui/framework/UILayer';
import { UILayerMng } from '../ui/framework/UILayerMng';
import { type EventPlace, EventRankRow } from '../ui/widgets/EventRankRow';
import { DaTiHelp } from './DaTiHelp';
import { DaTiRankUI } from './DaTiRank.ui';
import { PBdati } from './PBdati';

const PLAIN = '#575047';

/** All places of the quiz, of guilds and of players. */
export class DaTiRank extends UILayer<DaTiRankUI> {
  private readonly own = new EventRankRow();

  static create(): void {
    // A second call does nothing while this layer is the one that `gCLayer` returns.
    if (!(UILayerMng.gInst().gCLayer() instanceof DaTiRank)) new DaTiRank(DaTiRankUI).open();
  }

  override init(): void {
    super.init();
    // Has to be in place once only; every `draw` refills this same row.
    this.ui.sp_my.addChild(this.own);
    UIHelp.AddClick(this.ui.btn_army, this, this.draw, [true]);
    UIHelp.AddClick(this.ui.btn_role, this, this.draw, [false]);
    this.draw(true);
  }

  private draw(isGuild: boolean): void {
    const { ui } = this;
    const ranks = (isGuild ? PBdati.rankData?.armyRank : PBdati.rankData?.peopleRank) ?? [];
    ui.btn_army.selected = isGuild;
    ui.btn_role.selected = !isGuild;
    ui.lb_column.text = Lang.v('rank', isGuild ? 'lb_title_name_faction' : 'lb_title_name_player');
    ui.img_list_no.visible = ranks.length === 0;
    UIHelp.fillList(
      ui.list_item,
      EventRankRow,
      ranks.map((record) => placeOf(record, isGuild)),
    );
    this.own.refreshData(placeOf(isGuild ? ownGuild() : ownPlace(), isGuild));
  }
}

/**
 * Guilds get a fixed colour and no head, while players are coloured by quality. The two kinds also
 * take their rewards from different tables.
 */
function placeOf({ rank, name, point, quality, headId, headBox }: AnswerRank, isGuild: boolean): EventPlace {
  const common = { rank, name, score: `积分&nbsp;${GameUtil.numberShow(point)}`, empty: Lang.v('dati', 'no_guild') };
  if (isGuild) return { ...common, color: PLAIN, rewards: DaTiHelp.getRankArmyAward(rank) };
  const head = { id: headId, frame: headBox };
  return { ...common, color: GameColor.getColor(quality), head, rewards: DaTiHelp.getRankRoleAward(rank) };
}

/**
 * The spread makes a new object, so setting the name leaves the record in `PBdati.rankData` as it
 * was.
 */
const ownGuild = (): AnswerRank => ({
  ...(PBdati.rankData?.myArmy ?? create('AnswerRank')),
  name: use('PBrole')?.getSect() ?? '',
});

function ownPlace(): AnswerRank {
  const role = use('PBrole');
  const { rank, point } = PBdati.rankData?.myRank ?? create('AnswerRank');
  const look = { name: role?.getName() ?? '', headId: role?.getHeadId() ?? 0, headBox: role?.getHeadFrame() ?? 0 };
  // Only rank and points come from the ranking; name and head are read from the role, and the
  // quality that picks the colour is fixed.
  return create('AnswerRank', { rank, point, ...look, quality: 2 });
}
