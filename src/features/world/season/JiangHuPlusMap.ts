/*
 * Runs the seasons' map on top of CityMap: it supplies the cities, reacts to a chosen city and
 * redraws what a message from the server has changed. A choice ends in an event, a mine, the panel
 * of the city or a tip that tells why the city is closed. The data stays in PBjianghuplus, which
 * also learns which panel is open. Messages reach heard by number, and each number redraws no more
 * than it concerns.
 */
import { say } from '../../../core/data/registry/prompts';
import { RENEWALS } from '../../../core/net/commands';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { CityType } from '../../../defs/JiangHuConst';
import type { MapVo } from '../../../gfx/map/MapVo';
import { CityMap } from '../../../kits/map/CityMap';
import type { MapWatch } from '../../../kits/map/MapWatch';
import { PBjianghuevent } from '../rooms/PBjianghuevent';
import { PBchanye } from './industry/PBchanye';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { JiangHuPlusMapCity } from './JiangHuPlusMapCity';
import { JiangHuPlusMapPanel } from './JiangHuPlusMapPanel';
import { PBjianghuplus } from './PBjianghuplus';
import { openContest, openMine } from './signs';

const EVENT_DELAY = 200;
/** The player comes back, chooses a power, or a new day begins. */
const CHANGES = [...RENEWALS, 4802];

/** The map of the seasons. */
export class JiangHuPlusMap extends CityMap<JiangHuPlusMapCity> {
  protected readonly mapName = 'season';

  override close(): void {
    PBjianghuplus.reqMapClose();
    super.close();
  }

  override addCityPanel(cityId: number): void {
    // The old panel goes first, as the branches for events and mines return without opening
    // another one.
    this.delCityPanel();
    if (JiangHuPlusHelp.getCityType(cityId) === CityType.Event) {
      TimerMgr.AddTimer(EVENT_DELAY, 1, this, () => PBjianghuevent.reqEventData(cityId));
      return;
    }
    if (JiangHuPlusHelp.getCityType(cityId) === CityType.Gold) {
      const mine = PBchanye.getGoldList().find((one) => one.cityId === cityId);
      // The mine is looked up before the delay, so the one found now is opened even if the list
      // changes meanwhile. Without a mine nothing happens.
      if (mine) TimerMgr.AddTimer(EVENT_DELAY, 1, this, () => openMine(mine));
      return;
    }
    if (!this.getCityById(cityId)) return;
    const { open, tipStr } = JiangHuPlusHelp.getCityStatusModel(cityId);
    if (open) this.openPanel(new JiangHuPlusMapPanel(cityId)).setData();
    else say(tipStr);
  }

  protected get watches(): MapWatch {
    return PBjianghuplus.watch;
  }

  protected cityIds(): readonly number[] {
    return JiangHuPlusHelp.getCityIds();
  }

  protected makeCity(): JiangHuPlusMapCity {
    return new JiangHuPlusMapCity();
  }

  protected override panelChanged(cityId: number): void {
    PBjianghuplus.mapPanelId = cityId;
  }

  /** Each day more of the map is clear. */
  protected override addMist(mapVo: MapVo): void {
    // The mist is built anew from the whole list, so the old one has to go first.
    this.mist.clear();
    const hidden = JiangHuPlusHelp.getMistList();
    this.mist.build(mapVo, (cityId) => !hidden.includes(cityId), hidden);
  }

  protected override heard(cmd: number): void {
    if (CHANGES.includes(cmd)) PBjianghuplus.refreshMap();
    else if (cmd === 4817 && PBjianghuplus.foundEvent) openContest(PBjianghuplus.foundEvent);
    else if (cmd === 4805) for (const id of PBjianghuplus.updateCityIds) this.refreshCity(id);
    else if (cmd === 4801) {
      // Status and mist both depend on the day, so they are renewed together; the mist has to wait
      // until there is a mapVo to build it on.
      this.refreshCityALL();
      if (this.mapVo) this.addMist(this.mapVo);
    }
  }
}
