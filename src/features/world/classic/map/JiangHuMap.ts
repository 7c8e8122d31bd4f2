import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TimerMgr } from '../../../../core/time/TimerMgr';
import { CityStatus } from '../../../../defs/CityStatus';
import { SysId } from '../../../../defs/GameEnum';
import { BigWarType, CityMistStatus, CityType, CityWatchType } from '../../../../defs/JiangHuConst';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { clock, type Point } from '../../../../engine';
import { GeomUtil } from '../../../../gfx/GeomUtil';
import type { CityVo } from '../../../../gfx/map/CityVo';
import { JiangHuCityNode } from '../../../../gfx/map/JiangHuCityNode';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { TiledMap } from '../../../../gfx/map/TiledMap';
import { JiangHuHelp } from '../JiangHuHelp';
import { PBjianghu, type WatchPointData } from '../PBjianghu';
import { JiangHuCity } from './JiangHuCity';
import { JiangHuCityPanel } from './JiangHuCityPanel';
import { JiangHuMist } from './JiangHuMist';
import { onTap } from './tap';

const EVENT_DELAY = 200;
/** Points that the map glides in a millisecond. */
const GLIDE_SPEED = 5;
/** The middle of the screen is so far above a city that is looked at. */
const ABOVE_CITY = 80;
const PANEL_ABOVE_CITY = 280;

/** The world map with its cities. All that stands on it is built from the stores whenever it is shown. */
export class JiangHuMap extends TiledMap {
  loadStatus = false;
  mapVo: MapVo | null = null;
  readonly _cityDict = new Map<number, JiangHuCityNode<JiangHuCity>>();
  _cityPanel: JiangHuCityPanel | null = null;
  private isShown = false;
  private built: (() => void) | null = null;
  private readonly mist = new JiangHuMist(this.maskSprite);

  constructor() {
    super();
    onTap(this.mapSprite, () => this.delCityPanel());
  }

  /** `complete` runs after each build. */
  setMapVo(mapVo: MapVo, complete: () => void): void {
    this.mapVo = mapVo;
    this.built = complete;
    this.loadStatus = true;
    this.Show();
  }

  Show(): void {
    const { mapVo } = this;
    if (!mapVo || this.isShown) return;
    this.isShown = true;
    this.addCities(mapVo);
    EventMng.instance.on(EventMng.JiangHuCityPanelClose, this, this.delCityPanel);
    EventMng.instance.on(EventMng.JiangHuWatch, this, this.watchCity);
    this.mist.build(mapVo);
    this.built?.();
    this.watchMapPoint();
    this.updateCityRect();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JianghuMapInitOver);
  }

  Hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    EventMng.instance.offAllCaller(this);
    this.delCityPanel();
    this.mist.clear();
    this._cityDict.clear();
    this.citySprite.destroyChildren();
  }

  override close(): void {
    this.Hide();
    super.close();
  }

  override updateCityRect(): void {
    if (!this.loadStatus) return;
    this.mist.cull({ x: this._tx, y: this._ty, ...this.getWindow() });
    EventMng.instance.event(EventMng.JiangHuPosWatch, [this._tx, this._ty, true]);
  }

  netResponse(cmd: number): void {
    if (!this.loadStatus) return;
    if (cmd === 1001 && this.isShown) PBjianghu.reqJianHuData();
    else if (cmd === 1101) this.refreshCityALL();
    else if (cmd === 1103) this.showChangedCity();
    else if (cmd === 1111 && this.isShown) this.showOrders();
  }

  // ---- looking around ----

  /** Looks at what the store asks for, once. */
  watchMapPoint(): void {
    const { watchType, watchCityId, watchTip, watchPoint, watchPointData } = PBjianghu;
    if (watchType === CityWatchType.City) {
      this.watchCity(watchCityId);
      if (watchTip) this.addCityPanel(watchCityId);
      PBjianghu.watchTip = false;
      PBjianghu.setWatchCity();
    } else if (watchType === CityWatchType.Point && watchPoint) {
      if (PBjianghu.watchPointTween) this.glideTo(watchPoint, watchPointData);
      else this.watchXY(watchPoint.x, watchPoint.y);
      PBjianghu.setWatchPoint();
    }
  }

  watchCity(cityId: number): void {
    const city = this.getCityVoById(cityId);
    if (city) this.watchXY(city.x, city.y - ABOVE_CITY);
  }

  watchXY(x: number, y: number): void {
    this.watch(x, y, true);
  }

  watchTweenXY(x: number, y: number, ms: number): void {
    this.watchTween(x, y, true, ms);
  }

  /** The point of the map at the upper left corner of the screen. */
  getWathPos(): [x: number, y: number] {
    return [this._tx, this._ty];
  }

  // ---- cities ----

  getCityById(cityId: number): JiangHuCityNode<JiangHuCity> | undefined {
    return this._cityDict.get(cityId);
  }

  getCityVoById(cityId: number): CityVo | undefined {
    return this.mapVo?.cityVoDic[cityId];
  }

  refreshCityALL(): void {
    for (const node of this._cityDict.values()) node.updateData();
  }

  refreshCity(cityId: number): void {
    this.getCityById(cityId)?.updateData();
  }

  // ---- the panel of a city ----

  addCityPanel(cityId: number): void {
    this.delCityPanel();
    if (JiangHuHelp.getCityType(cityId) === CityType.Event) {
      TimerMgr.AddTimer(EVENT_DELAY, 1, this, () => use('PBjianghuevent')?.reqEventData(cityId));
      return;
    }
    if (!this.getCityById(cityId)) return;
    if (PBjianghu.getBigCityOpenType(cityId) === BigWarType.OpenNo) {
      UIOpen.FlyWordShow?.(JiangHuHelp.getJiangHuLangStr('big_tip'));
      return;
    }
    const { status, tipStr } = JiangHuHelp.getCityOpenStatus(cityId);
    if (status === CityStatus.Mist) UIOpen.FlyWordShow?.(tipStr);
    if (status > CityStatus.Lock) this.openPanel(cityId).setData(cityId);
  }

  /** For the guide, which opens the panel whatever the state of the city. */
  addCityPanelNewbie(cityId: number): void {
    this.delCityPanel();
    if (this.getCityById(cityId)?.cityItem.voCity) this.openPanel(cityId).setDataNewbie(cityId);
  }

  delCityPanel(): void {
    if (!this._cityPanel) return;
    PBjianghu.setCityPanelId(0);
    this._cityPanel.destroy();
    this._cityPanel = null;
  }

  // ---- inside ----

  private addCities({ cityVoDic }: MapVo): void {
    for (const { cityId } of PBjianghu.getMistCityList()) {
      const city = cityVoDic[cityId];
      if (!city) continue;
      const node = this.citySprite.addChild(new JiangHuCityNode(new JiangHuCity()));
      node.setCityVo(city);
      onTap(node.cityItem, () => this.addCityPanel(cityId));
      this._cityDict.set(cityId, node);
    }
  }

  private openPanel(cityId: number): JiangHuCityPanel {
    const panel = this.uiSprite.addChild(new JiangHuCityPanel());
    const { x = 0, y = 0 } = this.getCityById(cityId) ?? {};
    panel.pos(x - panel.width / 2, y - PANEL_ABOVE_CITY);
    this._cityPanel = panel;
    return panel;
  }

  /** Opens there what the store has asked for. */
  private glideTo({ x, y }: Readonly<Point>, data: WatchPointData | null): void {
    const ms = Math.ceil(GeomUtil.getPointDist(this._tx, this._ty, x, y) / GLIDE_SPEED);
    this.watchTweenXY(x, y, ms);
    if (data?.openId !== SysId.JIANGHU_DAOZEI) return;
    clock.once(ms, this, () => {
      if (this.isShown) UIOpen.DaoZeiBossShow?.(data.uId);
    });
  }

  private showChangedCity(): void {
    if (PBjianghu.updateCityId > 0) this.refreshCity(PBjianghu.updateCityId);
    PBjianghu.setUpdateCityId();
  }

  /** Cities whose orders are done come out of the mist. */
  private showOrders(): void {
    for (const cityId of PBjianghu.upWarOrderCitys) {
      if (PBjianghu.getCityMistStatus(cityId) !== CityMistStatus.Unlock) continue;
      this.refreshCity(cityId);
      this.mist.lift(cityId);
    }
    PBjianghu.upWarOrderCitys = [];
  }
}
