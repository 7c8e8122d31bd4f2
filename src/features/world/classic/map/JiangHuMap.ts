/*
 * Joins the general city map to the state in `PBjianghu`. Requests to open a city enter by
 * `addCityPanel`, which decides between an event, a tip, the troops and a panel. Messages enter by
 * `heard` as bare command numbers, so each branch reads what changed from `PBjianghu`. Some of
 * those fields are reset after use, which makes the order of reading and resetting matter.
 */
import { say } from '../../../../core/data/registry/prompts';
import { LOGIN } from '../../../../core/net/commands';
import { textsOf } from '../../../../core/text/textsOf';
import { TimerMgr } from '../../../../core/time/TimerMgr';
import { CityStatus } from '../../../../defs/CityStatus';
import { BigWarType, CityMistStatus, CityType } from '../../../../defs/JiangHuConst';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { CityMap } from '../../../../kits/map/CityMap';
import type { MapWatch } from '../../../../kits/map/MapWatch';
import { PBjianghuevent } from '../../rooms/PBjianghuevent';
import { JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu } from '../PBjianghu';
import { JiangHuCity } from './JiangHuCity';
import { JiangHuCityPanel } from './JiangHuCityPanel';
import { meetTroops } from './signs';

const EVENT_DELAY = 200;
const BIG_WAR = [5502, 5505];

const text = textsOf('jianghu');

/** The world map outside the seasons that have one of their own. */
export class JiangHuMap extends CityMap<JiangHuCity> {
  protected readonly mapName = 'classic';

  /**
   * The old panel goes first, whatever comes next, so a city that is refused doesn't leave another
   * city's panel standing.
   */
  override addCityPanel(cityId: number, isTap = false): void {
    this.delCityPanel();
    if (JiangHuHelp.getCityType(cityId) === CityType.Event) {
      // Event cities leave here, before the check that the map holds the city, and never get a
      // panel.
      TimerMgr.AddTimer(EVENT_DELAY, 1, this, () => PBjianghuevent.reqEventData(cityId));
      return;
    }
    if (!this.getCityById(cityId)) return;
    if (PBjianghu.getBigCityOpenType(cityId) === BigWarType.OpenNo) {
      say(JiangHuHelp.getJiangHuLangStr('big_tip'));
      return;
    }
    // Lock answers only to a real tap, so a call from code stays quiet. The last test leans on the
    // order of `CityStatus`: whatever ranks above Lock gets the panel.
    const { status, tipStr } = JiangHuHelp.getCityOpenStatus(cityId);
    if (status === CityStatus.Mist) say(tipStr);
    if (status === CityStatus.Lock && isTap) this.tellOrder(cityId);
    if (status > CityStatus.Lock) this.openPanel(new JiangHuCityPanel(cityId)).setData();
  }

  /** For the guide, which opens the panel whatever the state of the city. */
  addCityPanelNewbie(cityId: number): void {
    this.delCityPanel();
    if (this.getCityById(cityId)) this.openPanel(new JiangHuCityPanel(cityId)).setDataNewbie();
  }

  protected get watches(): MapWatch {
    return PBjianghu.watch;
  }

  protected cityIds(): readonly number[] {
    return PBjianghu.getMistCityList().map(({ cityId }) => cityId);
  }

  protected makeCity(): JiangHuCity {
    return new JiangHuCity();
  }

  protected override panelChanged(cityId: number): void {
    PBjianghu.setCityPanelId(cityId);
  }

  protected override addMist(mapVo: MapVo): void {
    // `build` is given a test by city id, and a set answers it without searching the list each
    // time. It is a snapshot; cities that open later are handled by `showOrders`.
    const open = new Set(PBjianghu.getMistUnlockIds());
    this.mist.build(mapVo, (cityId) => open.has(cityId), PBjianghu.getMistLockIds());
  }

  protected override heard(cmd: number): void {
    if (cmd === LOGIN) PBjianghu.refreshMap();
    else if (cmd === 1101) this.refreshCityALL();
    else if (cmd === 1103) this.showChangedCity();
    else if (cmd === 1111) this.showOrders();
    else if (BIG_WAR.includes(cmd)) this.refreshCity(PBjianghu.bigCityId);
  }

  /** The troops of an order stand here, or further south, where they have to leave first. */
  private tellOrder(cityId: number): void {
    // A city with an order of its own leads to its troops. For others the tip names the city from
    // `getCityOrderMinId`, which has to be dealt with first.
    if (PBjianghu.isCityOrderId(cityId)) meetTroops(cityId);
    else say(text('tip_up_order', JiangHuHelp.getCityName(PBjianghu.getCityOrderMinId())));
  }

  private showChangedCity(): void {
    // Only an id above 0 names a city. The setter comes afterwards, since the refresh still needs
    // the id.
    if (PBjianghu.updateCityId > 0) this.refreshCity(PBjianghu.updateCityId);
    PBjianghu.setUpdateCityId();
  }

  /** Cities whose orders are done come out of the mist. */
  private showOrders(): void {
    // With two cities waiting and only one of them unlocked, that one is redrawn and then
    // uncovered, so it is current when it comes into view. The other is passed over, and the list
    // is emptied for both, so the next 1111 starts afresh.
    for (const cityId of PBjianghu.upWarOrderCitys) {
      if (PBjianghu.getCityMistStatus(cityId) !== CityMistStatus.Unlock) continue;
      this.refreshCity(cityId);
      this.mist.lift(cityId);
    }
    PBjianghu.upWarOrderCitys = [];
  }
}
