/*
 * Shows how many cities the guild holds against its limits, and draws them on a small map. The
 * numbers are filled in by updateInfo, while the map is decoded separately and arrives through
 * addMap. From then on updateInfo also refreshes the city icons, which are kept in `cities`.
 */
import { SafeHandler } from '../../../core/time/SafeHandler';
import { CityType, MapThumbType } from '../../../defs/JiangHuConst';
import type { Node } from '../../../engine';
import type { UILayer } from '../../../framework/UILayer';
import { MapDataMng } from '../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../gfx/map/MapVo';
import { fitPicture, placeCities } from '../../../kits/map/MapThumb';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuManorInfoUI } from './JiangHuManor.ui';
import { type CityCount, ManorHelp } from './ManorHelp';

const shown = ({ now, most }: CityCount) => `${now}/${most}`;

/** How many cities the guild holds, and where they lie. */
export class JiangHuManorInfo extends SubPanel<JiangHuManorInfoUI> {
  /**
   * Empty until the map has arrived, so an earlier updateInfo sets the numbers and has no icons to
   * refresh.
   */
  private cities: ReturnType<typeof placeCities> = [];

  constructor(parent: Node, view: UILayer) {
    super(parent, view, JiangHuManorInfoUI);
  }

  override initView(): void {
    const loaded = SafeHandler.create(this, this.addMap);
    MapDataMng.instance.Decode(PBjianghu.getMapId(), loaded, true, false, PBjianghu.getMapLoadMistStatus());
  }

  /** A city may have been given up on another page. */
  override updateInfo(): void {
    const { lb_menpai_num, lb_zonpai_num } = this.scene!;
    const { halls, sects } = ManorHelp.getManorCitySectLvNum();
    lb_menpai_num.text = shown(sects);
    lb_zonpai_num.text = shown(halls);
    for (const city of this.cities) city.update();
  }

  private addMap(map: MapVo): void {
    // Decoding may finish after the page has been removed, and then there is no picture left to
    // draw on.
    if (this.isdelete || !this.scene) return;
    const { img_thumb } = this.scene;
    img_thumb.skin = JiangHuHelp.getHeFuMinMapBg();
    fitPicture(img_thumb, map);
    this.cities = placeCities(img_thumb, map, {
      ids: JiangHuHelp.getCityIds(),
      draw: (image, id) => JiangHuHelp.setCityMinIcon(image, id, MapThumbType.LingDi),
      // Cities of type TangMen get an icon but no name. They are the ones counted as halls above
      // the map.
      name: (id) => (JiangHuHelp.getCityType(id) === CityType.TangMen ? '' : JiangHuHelp.getCityName(id)),
    });
  }
}
