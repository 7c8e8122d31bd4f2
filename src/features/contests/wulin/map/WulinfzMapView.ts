/*
 * Puts the controls over the map: own group, time left, leaders, thumbnail, team state and the
 * buttons to other windows. Setting up wires the buttons and hands the changing parts to shows,
 * while messages refresh the thumbnail or bring up the result. The data come from the store; the
 * view itself remembers just the thumbnail and the chosen ranking. First greeting and final result
 * are marks in the store that are cleared on use, so neither is shown twice.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { GameColor } from '../../../../core/text/GameColor';
import { Lang } from '../../../../core/text/Lang';
import { ChatChannel } from '../../../../defs/GameEnum';
import { SceneMng } from '../../../../framework/SceneMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import { activeMap } from '../../../../kits/map/CityMapScene';
import { MapThumb } from '../../../../kits/map/MapThumb';
import type { WuLinGroupRank, WuLinPlayerRank } from '../../../../proto';
import { tellWulinEnd } from '../enterWulin';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinDefendCity } from '../WulinDefendCity';
import { WulinFirstEnter } from '../WulinFirstEnter';
import { WulinfzHelp } from '../WulinfzHelp';
import { WulinfzWarScore } from '../WulinfzWarScore';
import { type ShortRank, WulinfzJifenUnit } from './WulinfzJifenUnit';
import { WulinfzMapViewUI } from './WulinfzMap.ui';
import { thumbCities, WulinfzMinMap } from './WulinfzMinMap';

const RULES = 66;
const BEST = 3;
/**
 * The empty name makes the line show the text for a free place and hide the score. One shared
 * object is enough for several lines, since drawing a line does not change it.
 */
const NOBODY: ShortRank = { name: '', color: '#c3cbd6', score: 0 };

/** Over the map of the wulin: the own group, the time, who leads, and where one's team is. */
export class WulinfzMapView extends view(WulinfzMapViewUI) {
  private thumb: MapThumb | null = null;
  private showsGroups = false;

  override init(): void {
    super.init();
    const { ui } = this;
    const { groupId, mapId } = PBwulinfenzheng;
    // The thumbnail is looked up when the message comes: it is made further down, and there is
    // none if the map's data are missing.
    this.hear([1670, 1671], () => this.thumb?.update());
    // After a broken line another war may have begun.
    this.hear(1679, () => this.showEnd());
    const clicks = [
      [ui.btn_back, () => SceneMng.gInst().CloseThis()],
      [ui.btn_sm, () => UIOpen.WanFaShouMShow?.(RULES)],
      [ui.btn_player, () => this.showRanks(false)],
      [ui.btn_country, () => this.showRanks(true)],
      [ui.btn_more, WulinfzWarScore.create],
      [ui.img_score, WulinfzWarScore.create],
      [ui.img_chat, () => UIOpen.ChatKuaFuShow?.(ChatChannel.wulinfz)],
      [ui.btn_map, WulinfzMinMap.create],
      [ui.img_team, () => this.goToTeam()],
      [ui.img_mydef, WulinDefendCity.create],
    ] as const;
    // The wrapper calls act without arguments, so nothing from the click is passed on to functions
    // such as WulinfzWarScore.create.
    for (const [node, act] of clicks) UIHelp.AddClick(node, this, () => act(), [], true);
    ui.lbl_myshili.text = WulinfzHelp.getCityName(groupId);
    ui.lbl_myshili.color = WulinfzHelp.getGroupColor(groupId, true);
    ui.img_flag.skin = WulinfzHelp.getGroupFlag(groupId);
    const mapVo = MapDataMng.instance.GetMapVo(mapId);
    // Without data for the map just the thumbnail is left out; the other controls still work.
    if (mapVo) this.thumb = new MapThumb(ui.img_thumb, mapVo, thumbCities(36));
    // The choice is read at each run, so a redraw keeps the ranking the player picked. At first
    // that is the players.
    this.shows(() => this.showRanks(this.showsGroups));
    this.shows(() => this.showTeam());
    this.shows(() => this.showTime());
  }

  override onEnter(): void {
    super.onEnter();
    if (!PBwulinfenzheng.isFirstEnter) return;
    // Cleared before the greeting opens, so entering the view again does not bring it back.
    PBwulinfenzheng.isFirstEnter = false;
    WulinFirstEnter.create();
  }

  override dispose(): void {
    this.thumb?.dispose();
    super.dispose();
  }

  /** The war is over: the places are told once. */
  showEnd(): void {
    const { over } = PBwulinfenzheng;
    // Taken out of the store before it is told. A second call without a new result finds null and
    // opens nothing.
    PBwulinfenzheng.over = null;
    if (over) tellWulinEnd(over);
  }

  private showRanks(groups: boolean): void {
    const { ui } = this;
    this.showsGroups = groups;
    ui.btn_player.selected = !groups;
    ui.btn_country.selected = groups;
    const { playerRanks_map, groupRanks_map } = PBwulinfenzheng;
    const rows = groups ? groupRanks_map.map(groupRow) : playerRanks_map.map(playerRow);
    // Fills up to three lines: one leader is followed by two free places. Longer rankings are not
    // cut here.
    while (rows.length < BEST) rows.push(NOBODY);
    UIHelp.fillList(ui.lst_rank, WulinfzJifenUnit, rows);
  }

  private showTime(): void {
    this.countDown(this.ui.lb_time, PBwulinfenzheng.endTime, Lang.v('fish', 'jsdjs'));
  }

  private showTeam(): void {
    // The status is part of the text's key, so a status of 2 reads state_2. A new status needs a
    // text of its own.
    this.ui.lbl_status.text = Lang.v('wulinfenzheng', `state_${PBwulinfenzheng.teamStatus}`);
  }

  /** Without a team in a city the map goes home. */
  private goToTeam(): void {
    const { teamCityId, groupId, watch } = PBwulinfenzheng;
    // A teamCityId of 0 falls through to the group's id, which is also the id of its home: group 2
    // without a team looks at city 2. The goal is set before the map is told to go there.
    watch.lookAtCity(teamCityId || groupId, true);
    activeMap()?.watchMapPoint();
  }
}

const playerRow = ({ name, quality, score }: WuLinPlayerRank): ShortRank => {
  return { name, score, color: GameColor.getColorScene(quality) };
};

/**
 * The name is that of the group's home, and true picks the light colours made for the map.
 */
const groupRow = ({ groupId, score }: WuLinGroupRank): ShortRank => {
  return { name: WulinfzHelp.getCityName(groupId), score, color: WulinfzHelp.getGroupColor(groupId, true) };
};
