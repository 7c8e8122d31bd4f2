/*
 * Draws the chapter map: a node for each place, mist over locked areas and road effects behind
 * finished chapters. setMapVo must come first, since it builds the nodes, and the sight checks do
 * nothing without its data. As the map moves, updateCityRect tells the nodes whether they are near
 * the screen and starts or stops effects. Nodes out of sight hand their layouts to a pool kept
 * here, and others take them again.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import type { Point } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { AstarItem } from '../../../../gfx/map/AstarItem';
import type { CityVo } from '../../../../gfx/map/CityVo';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { TiledMap } from '../../../../gfx/map/TiledMap';
import { FuBenHelp } from '../FuBenHelp';
import { PBfuben } from '../PBfuben';
import { FuBenChapterNode, type NodePool } from './FuBenChapterNode';
import { FuBenEffSet } from './FuBenEffSet';
import { FuBenChapterStatus, FuBenMapHelp } from './FuBenMapHelp';
import { FuBenMapUnitUI } from './FuBenMapUnit.ui';

/** No chapter, but an area that always lies under mist. */
const speGkId = 9999;
const ROAD_EFFECT = 100000;
/** Chapters and effects are looked for when the map has moved into another cell of this size. */
const NODE_CELL = 150;
const EFFECT_CELL = 500;
const ABOVE_NODE = 80;

/** The map of all chapters: their places, the roads behind the player and the mist ahead. */
export class FuBenChapterMap extends TiledMap implements NodePool {
  readonly cityDict: Record<number, FuBenChapterNode> = {};
  private mapVo: MapVo | null = null;
  private readonly _poolMapUni: FuBenMapUnitUI[] = [];
  /**
   * An empty text matches no real cell, so the next look is carried out in full.
   */
  private nodeCell = '';
  private effectCell = '';
  private readonly dictMiWu = new FuBenEffSet<AstarItem>(({ effId, x, y }) =>
    EffectMng.addEffect(effId, this.maskSprite, { x, y, loop: true }),
  );
  private readonly dicWalkPath = new FuBenEffSet<FuBenChapterNode>(({ nodeId }) => {
    const [x, y] = [this.mapWidth / 2, this.mapHeight / 2];
    return EffectMng.addEffect(ROAD_EFFECT + nodeId, this.pathSprite, { x, y, loop: true, stopOnLast: true });
  });

  setMapVo(mapVo: MapVo): void {
    this.mapVo = mapVo;
    for (const city of Object.values(mapVo.cityVoDic)) {
      if (city.cityId === speGkId || this.cityDict[city.cityId]) continue;
      const node = this.citySprite.addChild(new FuBenChapterNode(city.cityId, this));
      node.setCityVo(city);
      node.zOrder = city.y;
      this.cityDict[city.cityId] = node;
    }
    this.watchCity(PBfuben.passChap);
  }

  // ---- chapters ----

  getCityVoById(chapterId: number): CityVo | null {
    return this.getCityById(chapterId)?.cityVoBase ?? null;
  }

  getCityById(chapterId: number): FuBenChapterNode | null {
    // Chapters are numbered on through the batches while nodes keep their ids: with an offset of
    // 100, chapter 103 finds node 3, and chapter 3 gives -97 and so null.
    return this.cityDict[chapterId - FuBenHelp.unitPassByBat] ?? null;
  }

  refreshCityALL(): void {
    for (const node of Object.values(this.cityDict)) node.updateInfo();
  }

  /**
   * Renumbers the nodes for the present batch but redraws nothing; refreshCityALL has to follow.
   */
  resetMapInit(): void {
    for (const node of Object.values(this.cityDict)) node.init();
  }

  watchCity(chapterId: number): void {
    const city = this.getCityVoById(chapterId);
    if (city) this.watch(city.x, city.y - ABOVE_NODE, true);
  }

  watchCityTween(chapterId: number, time: number, above: number): void {
    const city = this.getCityVoById(chapterId);
    if (city) this.watchTween(city.x, city.y - above, true, time);
  }

  /**
   * The target comes first in the arguments but second in the key: from 103 to 104 at an offset of
   * 100 reads 3_4. A missing or empty route gives null, so the caller can end the walk at once.
   */
  getWalkPath(to: number, from: number): MapVo['pathXYDic'][string] | null {
    const route = this.mapVo?.pathXYDic[`${from - FuBenHelp.unitPassByBat}_${to - FuBenHelp.unitPassByBat}`];
    return route?.length ? route : null;
  }

  // ---- what is in sight ----

  override getCityItemMap(): Readonly<Record<string, FuBenChapterNode>> {
    return this.cityDict;
  }

  override updateCityRect(): void {
    super.updateCityRect();
    if (!this.mapVo) return;
    const cell = (size: number) => `${Math.floor(this._tx / size)}_${Math.floor(this._ty / size)}`;
    if (this.nodeCell !== cell(NODE_CELL)) {
      this.nodeCell = cell(NODE_CELL);
      // The margin equals the cell's size, so a place outside it can't reach the screen while the
      // map moves within one cell.
      for (const node of Object.values(this.cityDict)) node.setInView(this.sees(node, NODE_CELL));
    }
    if (this.effectCell === cell(EFFECT_CELL)) return;
    this.effectCell = cell(EFFECT_CELL);
    if (!VexGlobal.shangshiCgUI()) this.showEffects(this.mapVo);
  }

  /** Looks again although the map hasn't moved: the player has got on. */
  updateRectByNet(): void {
    this.nodeCell = this.effectCell = '';
    this.updateCityRect();
  }

  private sees({ x, y }: Readonly<Point>, margin: number): boolean {
    const [left, top] = [x - this._tx + margin, y - this._ty + margin];
    // Accepts up to one margin beyond each edge: with _tx at 1000, a width of 900 and a margin of
    // 150, x may run from 850 to 2050.
    return left >= 0 && top >= 0 && left <= ScreenInfo.width + margin * 2 && top <= ScreenInfo.height + margin * 2;
  }

  private showEffects({ astarItems = [] }: MapVo): void {
    const isHidden = (id: number) =>
      id === speGkId || FuBenMapHelp.getStatus(id + FuBenHelp.unitPassByBat) === FuBenChapterStatus.islock;
    // Mist lies from two chapters past the present one: at chapter 5, 6 is clear and 7 is hidden.
    // An id without a status counts as locked.
    this.dictMiWu.show(astarItems.filter((item) => isHidden(item.id) && this.sees(item, EFFECT_CELL)));
    // The last chapter leads nowhere, so it gets no road even when finished.
    const last = Number(TableMng.getTB('trunk_chapter').aIds.at(-1));
    const hasRoad = (node: FuBenChapterNode) =>
      node.chapId !== last && FuBenMapHelp.getStatus(node.chapId) === FuBenChapterStatus.finish;
    const nodes = Object.values(this.cityDict);
    this.dicWalkPath.show(nodes.filter((node) => hasRoad(node) && this.sees(node, EFFECT_CELL)));
  }

  // ---- layouts of chapters ----

  getMapUniUI(): FuBenMapUnitUI {
    return this._poolMapUni.pop() ?? new FuBenMapUnitUI();
  }

  pushMapUniUI(layout: FuBenMapUnitUI): void {
    this._poolMapUni.push(layout);
  }

  override destroy(): void {
    // Waiting layouts hang on no node, so destroying the map's tree wouldn't reach them.
    for (const layout of this._poolMapUni) layout.destroy();
    this._poolMapUni.length = 0;
    this.dictMiWu.dispose();
    this.dicWalkPath.dispose();
    super.destroy();
  }
}
