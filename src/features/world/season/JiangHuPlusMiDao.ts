/*
 * Lists the cities that getCityMiDaoList gives for one city, with their names, owners and state of
 * war, and lets a row's go callback ask PBjianghuwar for the war there. The rows are built once,
 * in init, from what PBjianghuplus knows at that moment.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBjianghuwar } from '../citywar/PBjianghuwar';
import { CityPlace } from './CityPlace';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusMiDaoUI } from './windows.ui';

/** Passages lead from a city of the player's side into wars far away. */
export class JiangHuPlusMiDao extends UILayer<JiangHuPlusMiDaoUI> {
  constructor(private readonly cityId: number) {
    super(JiangHuPlusMiDaoUI);
  }

  static create(cityId: number): void {
    new JiangHuPlusMiDao(cityId).open();
  }

  override init(): void {
    super.init();
    // Called without its object from here on, so getLangStr must not rely on this.
    const text = JiangHuPlusHelp.getLangStr;
    const places = JiangHuPlusHelp.getCityMiDaoList(this.cityId).map((id) => {
      // A city missing from cityDict also gives 0 here, so it reads as unowned and, having no
      // info, as not at war.
      const owner = PBjianghuplus.getOwner(id);
      const power = owner > 0 ? JiangHuPlusHelp.getPowerSysNameColorHtml(owner) : text('power_no');
      const isFight = PBjianghuplus.getCityInfo(id)?.inFight;
      return {
        name: JiangHuPlusHelp.getCityNameHtml(id, false),
        note: `${power}　${text(isFight ? 'city_war_1' : 'city_war_0')}`,
        go: () => PBjianghuwar.reqWar(id),
      };
    });
    UIHelp.fillList(this.ui.list_item, CityPlace, places);
    this.ui.img_list_no.visible = places.length === 0;
  }
}
