// The world map with its cities.
import { EventMng } from '../../../core/data/registry/EventMng';
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import type { WatchPointData } from '../../../kits/map/MapWatch';
import { PBjianghuplus } from '../season/PBjianghuplus';
import { JiangHuTables } from './JiangHuTables';
import { JiangHuScene } from './map/JiangHuScene';
import { JiangHuWarHotTip } from './map/JiangHuWarHotTip';
import { addCitySigns } from './map/signs';
import { PBjianghu } from './PBjianghu';
import { PBjianghuxunbao } from './PBjianghuxunbao';
import './strip/MainViewJiangHu';

feature({
  stores: [PBjianghu, PBjianghuxunbao],
  newDay: () => PBjianghu.setScoreZero(),
  scenes: { JiangHuScene: () => new JiangHuScene() },
  under: { img_red_fight: () => PBjianghuxunbao.getXunBaoRed() },
});
addCitySigns();
// Trade leads to a city that isn't open yet.
EventMng.instance.on(EventMng.JiangHuRanwatchCity, PBjianghu, (cityId: number) => worldMap().goWatchCity(cityId));

/** The map on which this season is played. */
const worldMap = () => (JiangHuTables.isJiangHuPlus() ? PBjianghuplus : PBjianghu);

const openers = {
  /** The world map, centred on a city; with `tip` its panel opens. */
  JiangHuSysShow: (cityId = 0, tip = false) => worldMap().goWatchCity(cityId, tip),
  /** The world map, centred on a point; with `tween` it glides there and then opens something. */
  JiangHuWatchPoint: (x: number, y: number, tween: boolean, data?: WatchPointData) =>
    worldMap().goWatchPoint({ x, y }, tween, data),
  /** Asks whether to declare war on a city. */
  JiangHuWarHotTipShow: (cityId: number) => JiangHuWarHotTip.create(cityId),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends JiangHuOpeners {}
}
type JiangHuOpeners = typeof openers;
addOpeners(openers);
