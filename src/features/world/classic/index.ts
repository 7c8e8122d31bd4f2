// The world map with its cities.
import { EventMng } from '../../../core/data/registry/EventMng';
import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { registerScene } from '../../../ui/framework/SceneMng';
import { JiangHuScene } from './map/JiangHuScene';
import { PBjianghu, type WatchPointData } from './PBjianghu';
import './strip/MainViewJiangHu';

ProtoReg.reg(PBjianghu);
registerScene('JiangHuScene', () => new JiangHuScene());
// Trade leads to a city that isn't open yet.
EventMng.instance.on(EventMng.JiangHuRanwatchCity, PBjianghu, (cityId: number) => PBjianghu.goWatchCity(cityId));

const openers = {
  /** The world map, centred on a city; with `tip` its panel opens. */
  JiangHuSysShow: (cityId = 0, tip = false) => PBjianghu.goWatchCity(cityId, tip),
  /** The world map, centred on a point; with `tween` it glides there and then opens something. */
  JiangHuWatchPoint: (x: number, y: number, tween: boolean, data?: WatchPointData) =>
    PBjianghu.goWatchPoint({ x, y }, tween, data),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends JiangHuOpeners {}
}
type JiangHuOpeners = typeof openers;
addOpeners(openers);
