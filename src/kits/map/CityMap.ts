import { EventMng } from '../../core/data/registry/EventMng';
import { UIOpen } from '../../core/data/registry/openers';
import { LOGIN } from '../../core/net/commands';
import { NewbieLoadUIType } from '../../defs/NewbieLoadUIType';
import { SysId } from '../../defs/SysId';
import { clock, type Point } from '../../engine';
import { GeomUtil } from '../../gfx/GeomUtil';
import type { CityVo } from '../../gfx/map/CityVo';
import { type CityItem, JiangHuCityNode } from '../../gfx/map/JiangHuCityNode';
import type { MapVo } from '../../gfx/map/MapVo';
import { TiledMap } from '../../gfx/map/TiledMap';
import type { CityPanel } from './CityPanel';
import type { MapWatch, WatchPointData } from './MapWatch';
import { isNear, type MapView, type Markers, markersOf, standSideBySide } from './MarkerSet';
import { Mist } from './Mist';
import { onTap } from './onTap';
import type { MapName, ShownMap } from './ShownMap';

const SECOND = 1000;
/** Points that the map glides in a millisecond. */
const GLIDE_SPEED = 5;
/** The middle of the screen is so far above a city that is looked at. */
const ABOVE_CITY = 80;
const PANEL_ABOVE_CITY = 280;
/** Icons lie over the map above, tasks and the small map below: nobody reaches a panel there. */
const COVERED = { above: 400, below: 600 };
/** Shorter than a panel takes to open. */
const MAKE_ROOM = 150;
/** Nothing is seen of a city so far from its place. */
const REACH = 400;

/** A map with cities. All that stands on it is built from the stores whenever it is shown. */
export abstract class CityMap<City extends CityItem> extends TiledMap implements ShownMap {
  loadStatus = false;
  mapVo: MapVo | null = null;
  /** The cities that the map has come near, or that somebody has asked for. */
  readonly _cityDict = new Map<number, JiangHuCityNode<City>>();
  _cityPanel: CityPanel | null = null;
  protected isShown = false;
  protected readonly mist = new Mist(this.maskSprite);
  private built: (() => void) | null = null;
  private markers: Markers[] = [];
  /** All cities, the lower ones first; none while the map is hidden. */
  private places: readonly CityVo[] = [];
  /** The line broke while something lay over the map; nobody has told what happened to the cities meanwhile. */
  private isOutdated = false;

  constructor() {
    super();
    onTap(this.mapSprite, () => this.delCityPanel());
  }

  /** Families of markers choose their maps by this name. */
  protected abstract readonly mapName: MapName;
  /** Where the map's store wants it to look. */
  protected abstract readonly watches: MapWatch;
  protected abstract cityIds(): readonly number[];
  protected abstract makeCity(): City;
  /** What a tap on a city does, and the arrival from a window that shows it. */
  abstract addCityPanel(cityId: number, isTap?: boolean): void;
  /** Hook: lay the mist. */
  protected addMist(_mapVo: MapVo): void {}
  /** Hook: a panel has opened; 0 says that it has closed. */
  protected panelChanged(_cityId: number): void {}
  /** Hook: messages that change the cities themselves. */
  protected heard(_cmd: number): void {}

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
    this.places = this.cityIds().flatMap((cityId) => mapVo.cityVoDic[cityId] ?? []);
    this.markers = markersOf(this.mapName, this.citySprite, this);
    this.compare(this.markers);
    clock.loop(SECOND, this, this.tick);
    EventMng.instance.on(EventMng.JiangHuCityPanelClose, this, this.delCityPanel);
    this.addMist(mapVo);
    this.built?.();
    this.watchMapPoint();
    this.updateCityRect();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.JianghuMapInitOver);
    if (this.isOutdated) this.heard(LOGIN);
    this.isOutdated = false;
  }

  Hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    EventMng.instance.offAllCaller(this);
    clock.clear(this, this.tick);
    this.delCityPanel();
    this.mist.clear();
    for (const set of this.markers) set.clear();
    this.markers = [];
    this.places = [];
    this._cityDict.clear();
    for (const layer of [this.citySprite, this.pathSprite, this.carSprite, this.roleSprite]) layer.destroyChildren();
  }

  override close(): void {
    this.Hide();
    super.close();
  }

  override updateCityRect(): void {
    if (!this.loadStatus) return;
    this.cull();
    EventMng.instance.event(EventMng.JiangHuPosWatch, [this._tx, this._ty, true]);
  }

  /** Hidden maps hear nothing: they are built from the stores when they are shown. */
  netResponse(cmd: number): void {
    if (!this.isShown) {
      this.isOutdated ||= cmd === LOGIN;
      return;
    }
    this.heard(cmd);
    const changed = this.markers.filter((set) => set.hears(cmd));
    if (changed.length === 0) return;
    this.compare(changed);
    this.cull();
  }

  // ---- looking around ----

  watchMapPoint(): void {
    // It looks there as soon as it is built.
    if (!this.isShown) return;
    const { watchCityId, watchTip, watchPoint, watchPointTween, watchPointData, openSysId } = this.watches.take();
    if (watchCityId > 0) this.watchCity(watchCityId);
    if (watchCityId > 0 && watchTip) this.addCityPanel(watchCityId);
    if (watchPoint && watchPointTween) this.glideTo(watchPoint, watchPointData);
    else if (watchPoint) this.watchXY(watchPoint.x, watchPoint.y);
    if (openSysId > 0) UIOpen.OpenSys?.(openSysId);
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

  getWathPos(): [x: number, y: number] {
    return [this._tx, this._ty];
  }

  // ---- cities ----

  getCityById(cityId: number): JiangHuCityNode<City> | undefined {
    return this._cityDict.get(cityId) ?? this.addCity(this.places.find((city) => city.cityId === cityId));
  }

  getCityVoById(cityId: number): CityVo | undefined {
    return this.mapVo?.cityVoDic[cityId];
  }

  refreshCityALL(): void {
    for (const node of this._cityDict.values()) node.updateData();
  }

  refreshCity(cityId: number): void {
    this._cityDict.get(cityId)?.updateData();
  }

  delCityPanel(): void {
    if (!this._cityPanel) return;
    this._cityPanel.destroy();
    this._cityPanel = null;
    this.panelChanged(0);
    this.cull();
  }

  /** Puts the panel over its city. */
  protected openPanel<Panel extends CityPanel>(panel: Panel): Panel {
    this.delCityPanel();
    const { x = 0, y = 0 } = this.getCityById(panel.cityId) ?? {};
    this.uiSprite.addChild(panel).pos(x - panel.width / 2, y - PANEL_ABOVE_CITY);
    this._cityPanel = panel;
    this.panelChanged(panel.cityId);
    this.makeRoom(panel);
    this.cull();
    return panel;
  }

  /** A city near the edge of the screen comes into the middle with its panel. */
  private makeRoom({ x, y, width, height }: CityPanel): void {
    const { seen } = this;
    const isBeside = x < seen.x || x + width > seen.x + seen.width;
    const isCovered = y < seen.y + COVERED.above || y + height > seen.y + seen.height - COVERED.below;
    const city = { x: x + width / 2, y: y + PANEL_ABOVE_CITY };
    if (isBeside || isCovered) this.watchTweenXY(city.x, city.y - ABOVE_CITY, MAKE_ROOM);
  }

  // ---- inside ----

  private get seen(): MapView {
    return { x: this._tx, y: this._ty, ...this.getWindow() };
  }

  private compare(sets: readonly Markers[]): void {
    for (const set of sets) set.compare();
    standSideBySide(this.markers);
  }

  private cull(): void {
    const { seen } = this;
    for (const city of this.places) {
      if (!this._cityDict.has(city.cityId) && isNear(city, seen, REACH)) this.addCity(city);
    }
    this.mist.cull(seen);
    for (const set of this.markers) set.cull(seen, this._cityPanel?.cityId ?? 0);
  }

  private tick(): void {
    for (const node of this._cityDict.values()) node.updateTime();
    for (const set of this.markers) set.tick();
    this._cityPanel?.tick();
  }

  private addCity(city: CityVo | undefined): JiangHuCityNode<City> | undefined {
    if (!city) return undefined;
    const node = this.citySprite.addChild(new JiangHuCityNode(this.makeCity()));
    node.setCityVo(city);
    // Below all markers, and in their own order whichever comes first.
    node.zOrder = this.places.indexOf(city) - this.places.length;
    onTap(node.cityItem, () => this.addCityPanel(city.cityId, true));
    this._cityDict.set(city.cityId, node);
    return node;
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
}
