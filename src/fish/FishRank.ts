/*
 * Shows the ranking of the fishing event with a tab for players and one for guilds, and the
 * viewer's own place below it. Tabs and messages all lead to draw, which reads the stored answer
 * in PBfish, turns its entries into EventPlace values and fills the rows. The functions at the end
 * make those values; they share placeOf and replace single fields of its result.
 */
import { GameColor } from '../core/GameColor';
import { Lang } from '../core/Lang';
import { use } from '../core/registry/helpers';
import type { FishArmyRankInfo, FishPersonalRankInfo } from '../proto';
import { UIHelp } from '../ui/framework/UIHelp';
import { UILayer } from '../ui/framework/UILayer';
import { type EventPlace, EventRankRow } from '../ui/widgets/EventRankRow';
import { FishHelp, INK } from './FishHelp';
import { FishRankUI } from './FishPopups.ui';
import { PBfish } from './PBfish';

const LEAST_ROWS = 6;

/** All places of the fishing, of players and of guilds. */
export class FishRank extends UILayer<FishRankUI> {
  private readonly own = new EventRankRow();

  /**
   * True stands for the guild tab. It is kept up to date by draw, so that a redraw after a message
   * stays on the tab in view.
   */
  private constructor(private labelType: boolean) {
    super(FishRankUI);
  }

  static create(isGuild: boolean): void {
    new FishRank(isGuild).open();
  }

  override init(): void {
    super.init();
    this.ui.sp_my.addChild(this.own);
    UIHelp.AddClick(this.ui.btn_rankgr, this, this.draw, [false]);
    UIHelp.AddClick(this.ui.btn_rankbh, this, this.draw, [true]);
    this.draw(this.labelType);
  }

  override netResponse(cmd: number): void {
    if (cmd === 3327) this.draw(this.labelType);
    if (cmd === 3328) this.close();
  }

  private draw(isGuild: boolean): void {
    const { ui } = this;
    const info = PBfish.msg_GC_3321;
    this.labelType = isGuild;
    ui.btn_rankgr.selected = !isGuild;
    ui.btn_rankbh.selected = isGuild;
    ui.lb_column.text = Lang.v('fish', isGuild ? 'banghmc' : 'wangjiamc');
    // Without an answer the tabs and the column title have switched already, but the rows stay as
    // they were.
    if (!info) return;
    const places = isGuild ? info.armyRankList.map(guildPlace) : info.personalRankList.map(playerPlace);
    // Fills up to six rows, so 4 entries gain the free places 5 and 6. The numbers fit only if the
    // entries hold ranks 1 to n without a gap. map has made a new array, so the stored answer does
    // not grow.
    while (places.length < LEAST_ROWS) places.push(freePlace(places.length + 1, isGuild));
    UIHelp.fillList(ui.lst_cnt, EventRankRow, places);
    this.own.refreshData(isGuild ? ownGuild(info.myArmyInfo) : ownPlace(info.myPersonalInfo));
  }
}

const placeOf = (rank: number, name: string, score: number, isGuild: boolean): EventPlace => ({
  rank,
  name,
  score: FishHelp.scoreText(score),
  empty: Lang.v('fish', 'xwyd'),
  color: INK,
  rewards: isGuild ? FishHelp.getRewardBH(rank) : FishHelp.getRewardGR(rank),
});

const freePlace = (rank: number, isGuild: boolean): EventPlace => placeOf(rank, '', 0, isGuild);
const guildPlace = ({ rank, armyName, score }: FishArmyRankInfo): EventPlace => placeOf(rank, armyName, score, true);

/**
 * The spread comes first, so the quality colour replaces the plain INK.
 */
const playerPlace = ({ rank, name, score, quality, image, headBox }: FishPersonalRankInfo): EventPlace => ({
  ...placeOf(rank, name, score, false),
  color: GameColor.getColor(quality),
  head: { id: image, frame: headBox },
});

function ownPlace(info: FishPersonalRankInfo | undefined): EventPlace {
  const role = use('PBrole');
  // A missing entry gives rank 0 and score 0. The name uses ||, so an empty one also falls back to
  // the role's.
  const place = placeOf(info?.rank ?? 0, info?.name || (role?.getName() ?? ''), info?.score ?? 0, false);
  // The head comes from the role and not from the entry, so it is there even without a rank.
  return { ...place, head: { id: role?.getHeadId() ?? 0, frame: role?.getHeadFrame() ?? 0 } };
}

function ownGuild(info: FishArmyRankInfo | undefined): EventPlace {
  const place = placeOf(info?.rank ?? 0, use('PBrole')?.getSect() ?? '', info?.score ?? 0, true);
  // Replaces the text for an empty place that placeOf has set.
  return { ...place, empty: Lang.v('fish', 'zanwubh') };
}
