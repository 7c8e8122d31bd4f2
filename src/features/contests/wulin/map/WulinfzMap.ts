/*
 * Fits the shared city map to this war: it supplies the map's name, the city ids, the nodes and
 * the panel of a chosen city. Messages about changes redraw the cities, and 1001 makes the map ask
 * to be entered again. Requests go out through the store, which also holds the watch that says
 * where the map looks.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { CityMap } from '../../../../kits/map/CityMap';
import { CityPanel } from '../../../../kits/map/CityPanel';
import type { MapWatch } from '../../../../kits/map/MapWatch';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinfzHelp } from '../WulinfzHelp';
import { WulinfzCity } from './WulinfzCity';
import { WulinfzCityInfo } from './WulinfzCityInfo';

const BUTTONS = 'res/jianghu/btn/';
const CHANGES = [1670, 1671, 1672];

/** The cities of the wulin. */
export class WulinfzMap extends CityMap<WulinfzCity> {
  protected readonly mapName = 'wulin';

  /** Nobody attacks the home of a group. */
  override addCityPanel(cityId: number): void {
    // The old panel goes before the check, so choosing a home, or a city that has no node, still
    // closes what was open.
    this.delCityPanel();
    if (WulinfzHelp.isHome(cityId) || !this.getCityById(cityId)) return;
    // Decides just the picture of the button. The press sends the same request for an own city and
    // for a foreign one.
    const isOwn = WulinfzHelp.holderOf(cityId) === PBwulinfenzheng.groupId;
    this.openPanel(new CityPanel(cityId)).show([
      { uid: 'see', skin: `${BUTTONS}chakan_icon_01.png`, press: () => WulinfzCityInfo.create(cityId) },
      {
        uid: 'war',
        skin: `${BUTTONS}${isOwn ? 'fangshou' : 'gongji'}_icon_01.png`,
        press: () => {
          PBwulinfenzheng.watch.lookAtCity(cityId);
          PBwulinfenzheng.askEnterCity(cityId);
        },
      },
    ]);
  }

  /** Whoever leaves says so. */
  override close(): void {
    PBwulinfenzheng.askExitMap();
    super.close();
  }

  protected get watches(): MapWatch {
    return PBwulinfenzheng.watch;
  }

  protected cityIds(): readonly number[] {
    // The ids leave here as numbers, the form in which the home check compares them.
    return TableMng.getTB('disputecity').aIds.map(Number);
  }

  protected makeCity(): WulinfzCity {
    return new WulinfzCity();
  }

  protected override heard(cmd: number): void {
    if (cmd === 1001) PBwulinfenzheng.askEnterMap();
    else if (CHANGES.includes(cmd)) this.refreshCityALL();
  }
}
