/*
 * Shows the whole world map in a popup window. The constructor chooses between the season layout
 * and the plain one; init then skins the picture, fits it to the map and builds a thumb on it with
 * the drawing rules of the same mode. From there on the thumb does the drawing, and the server
 * answers in COMMANDS make it update until dispose lets it go.
 */
import { CityType, MapThumbType } from '../../../../defs/JiangHuConst';
import { UILayer } from '../../../../framework/UILayer';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { fitPicture, MapThumb } from '../../../../kits/map/MapThumb';
import { JiangHuPlusHelp } from '../../season/JiangHuPlusHelp';
import { JiangHuHelp } from '../JiangHuHelp';
import { JiangHuMinMapUI, JiangHuPlusMapMinUI } from './JiangHuMinMap.ui';

/** Answers that change who holds a city, or whether it is fought for. */
export const CITY_CHANGES = [1101, 1103, 1105, 5502, 5505, 4801, 4805, 4829] as const;
/**
 * The strip's own thumb listens to CITY_CHANGES alone; this window redraws after four more
 * answers.
 */
const COMMANDS = [...CITY_CHANGES, 1109, 1110, 1231, 1232] as const;

/** The whole world map in one window. */
export class JiangHuMinMap extends UILayer<JiangHuMinMapUI | JiangHuPlusMapMinUI> {
  private thumb: MapThumb | null = null;

  constructor(private readonly mapVo: MapVo) {
    super(JiangHuHelp.isJiangHuPlus() ? JiangHuPlusMapMinUI : JiangHuMinMapUI);
  }

  static create(mapVo: MapVo): void {
    new JiangHuMinMap(mapVo).open();
  }

  override init(): void {
    super.init();
    // The thumb is looked up when an answer comes, so one that arrives before the thumb is built
    // below does nothing.
    this.hear(COMMANDS, () => this.thumb?.update());
    const { img_thumb } = this.ui;
    img_thumb.skin = JiangHuHelp.getHeFuMinMapBg();
    fitPicture(img_thumb, this.mapVo);
    const isSeason = JiangHuHelp.isJiangHuPlus();
    this.thumb = new MapThumb(img_thumb, this.mapVo, {
      ids: JiangHuHelp.getCityIds(),
      draw: (image, id) =>
        isSeason ? JiangHuPlusHelp.setCityMinIcon(image, id) : JiangHuHelp.setCityMinIcon(image, id, MapThumbType.War),
      effect: isSeason ? JiangHuPlusHelp.getCityMinEffeId : JiangHuHelp.getCityMinEffeId,
      name: (id) => (JiangHuHelp.getCityType(id) === CityType.TangMen ? '' : JiangHuHelp.getCityName(id)),
    });
  }

  override dispose(): void {
    // The thumb goes before the layer that holds its picture.
    this.thumb?.dispose();
    super.dispose();
  }
}
