import { CityType, MapThumbType } from '../../../../defs/JiangHuConst';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { UILayer } from '../../../../ui/framework/UILayer';
import { MapThumb } from '../../../../ui/map/MapThumb';
import { JiangHuHelp } from '../JiangHuHelp';
import { JiangHuMinMapUI } from './JiangHuMinMap.ui';

/** Answers that change who holds a city. */
const COMMANDS = [1231, 1232, 1103, 1109, 1110] as const;

/** The whole world map in one window. */
export class JiangHuMinMap extends UILayer<JiangHuMinMapUI> {
  private thumb: MapThumb | null = null;

  constructor(private readonly mapVo: MapVo) {
    super(JiangHuMinMapUI);
  }

  static create(mapVo: MapVo): void {
    new JiangHuMinMap(mapVo).open();
  }

  override init(): void {
    super.init();
    this.hear(COMMANDS, () => this.thumb?.update());
    const { img_thumb } = this.ui;
    img_thumb.skin = JiangHuHelp.getHeFuMinMapBg();
    this.thumb = new MapThumb(img_thumb, this.mapVo, {
      ids: JiangHuHelp.getCityIds(),
      draw: (image, id) => JiangHuHelp.setCityMinIcon(image, id, MapThumbType.War),
      effect: JiangHuHelp.getCityMinEffeId,
      name: (id) => (JiangHuHelp.getCityType(id) === CityType.TangMen ? '' : JiangHuHelp.getCityName(id)),
    });
  }

  override dispose(): void {
    this.thumb?.dispose();
    super.dispose();
  }
}
