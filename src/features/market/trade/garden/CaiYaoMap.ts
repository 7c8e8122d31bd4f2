/*
 * Builds the garden's ground, fields and walk grid, puts the own player on a random free cell and
 * reports that place to the server. Taps become walking or gathering requests; nobody moves until
 * the server's message comes back through PBcaiyao and one of the show methods hands it to the
 * player concerned. Players and fields answer with events: a tapped field asks what to do, and a
 * finished gathering takes a herb off its field. Two timers keep the camera and the names up to
 * date.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { clock, Image, type Point } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import { writeNamesApart } from '../../../../kits/crowd/namesApart';
import type { GC_1239, YaoYuanPlayer } from '../../../../proto';
import { CaiYaoMapUI } from './CaiYao.ui';
import { CaiYaoConst } from './CaiYaoConst';
import { CaiYaoFieldItem } from './CaiYaoFieldItem';
import { CaiYaoHelp } from './CaiYaoHelp';
import { CaiYaoPlayerItem } from './CaiYaoPlayerItem';
import type { GardenGrid } from './GardenGrid';
import { PBcaiyao } from './PBcaiyao';

const { BG_MAP_COL, FIELD_W } = CaiYaoConst;
const CAMERA_TIME = 16;
const NAMES_EVERY = 200;

/**
 * Exported so that the layer can put them on its load list. Two columns give cy_bg_01.jpg and
 * cy_bg_02.jpg.
 */
export const GROUND_PICTURES = Array.from({ length: BG_MAP_COL }, (_, i) => `res/caiyao/cy_bg_0${i + 1}.jpg`);

/** The garden with its fields and everybody in it. The camera follows the own player. */
export class CaiYaoMap extends CaiYaoMapUI {
  private readonly fields: readonly CaiYaoFieldItem[];
  private readonly grid: GardenGrid;
  private players: CaiYaoPlayerItem[] = [];

  constructor(gardenId: number) {
    super();
    const { box_map } = this;
    GROUND_PICTURES.forEach((skin, column) => {
      // The box is 2000 wide, so the second picture starts at 1000.
      box_map.addChild(new Image(skin)).x = (column * box_map.width) / BG_MAP_COL;
    });
    const walkArea = CaiYaoHelp.getInitWalkArea();
    box_map.hitArea = GeomHelp.possToPoints(walkArea);
    // The fields must exist before the grid, which marks the cells they block with their numbers.
    this.fields = makeFields(TableMng.v_n('caiyao', gardenId, 'ytnum'));
    box_map.addChildren(...this.fields);
    this.grid = CaiYaoHelp.getWalkMapDatas(walkArea, this.fields);

    // The own player stands on the map before the server has answered. When the list of players
    // arrives, addPlayer finds the same rid and keeps this one.
    const self = CaiYaoHelp.getSelfEnterData(CaiYaoHelp.getCanWalkPoss(this.grid));
    this.addPlayer(self);
    // This has to come before the entry request, or events of the new visit could be thrown away
    // with the old ones.
    forgetEvents();
    PBcaiyao.enter(gardenId, self.pos);

    UIHelp.AddClick(box_map, this, this.onMapTap);
    EventMng.instance.on(EventMng.CaiYaoReady, this, this.onCaiYaoReady);
    EventMng.instance.on(EventMng.CaiYaoFinish, this, this.onCaiYaoFinish);
    clock.loop(CAMERA_TIME, this, this.follow);
    clock.loop(NAMES_EVERY, this, this.writeNames);
  }

  /** The panel is as large as the screen. */
  fit(width: number, height: number): void {
    // Following at once centres the player in the new size without waiting for the next tick.
    this.pl_content.size(width, height);
    this.follow();
  }

  showGarden(): void {
    // Fields count from 1 and the array from 0; a number without a field is skipped. Players who
    // are missing from the list stay, as only showLeavers removes anybody.
    for (const area of PBcaiyao.getFields()) this.fields[area.index - 1]?.setData(area);
    for (const player of PBcaiyao.getPlayers()) this.addPlayer(player);
  }

  showArrivals(): void {
    for (const player of PBcaiyao.getAddPlayers()) this.addPlayer(player);
    PBcaiyao.clearAddPlayers();
  }

  showLeavers(): void {
    const left = PBcaiyao.getExitPlayerIds();
    // Destroying somebody who is still gathering raises CaiYaoFinish right here, so the herb
    // leaves its field before the player leaves the list.
    for (const player of this.players) if (left.includes(player.rid)) player.destroy();
    this.players = this.players.filter(({ destroyed }) => !destroyed);
    PBcaiyao.clearExitPlayerIds();
  }

  showGatherings(): void {
    // A gathering by somebody who isn't on the map is passed over, and the list is cleared all the
    // same.
    for (const gathering of PBcaiyao.getCaiYaoDatas()) this.playerOf(gathering.targetRid)?.gather(gathering);
    PBcaiyao.clearCaiYaoDatas();
  }

  showWalks(): void {
    for (const { targetRid, route } of PBcaiyao.getWalkDatas()) this.playerOf(targetRid)?.walk(route);
    PBcaiyao.clearWalkDatas();
  }

  override destroy(): void {
    // Listening ends first, so that a gathering cut short by the destruction no longer reaches
    // this map.
    EventMng.instance.offAllCaller(this);
    super.destroy();
  }

  /** The server may send the own player away and back. */
  private get selfItem(): CaiYaoPlayerItem | undefined {
    return this.players.find(({ rid }) => PBrole.isSelf(rid));
  }

  private playerOf(rid: string): CaiYaoPlayerItem | undefined {
    return this.players.find((player) => player.rid === rid);
  }

  /** The server lists everybody again and again; each is on the map once. */
  private addPlayer(data: YaoYuanPlayer): void {
    if (!this.playerOf(data.rid)) this.players.push(this.box_map.addChild(new CaiYaoPlayerItem(data)));
  }

  private follow(): void {
    // Walking changes y all the time, so the depth is set again on each tick. The fields keep
    // theirs, and the two together decide who hides whom.
    for (const player of this.players) player.zOrder = player.y;
    const { pl_content, selfItem } = this;
    // Half the panel is taken off to bring the player to the middle: at x 1000 in a panel 900 wide
    // it scrolls to 550.
    if (selfItem) pl_content.scrollTo(selfItem.x - pl_content.width / 2, selfItem.y - pl_content.height / 2);
  }

  /** The own name first, then of those who stand in front. */
  private writeNames(): void {
    const own = this.selfItem;
    // The filter makes a new array, so sorting leaves the order of the players themselves alone.
    const others = this.players.filter((player) => player !== own).sort((a, b) => b.y - a.y);
    writeNamesApart(own ? [own, ...others] : others);
  }

  private onMapTap(): void {
    const { mouseX, mouseY } = this.box_map;
    const { selfItem } = this;
    if (selfItem?.isCanAction) this.walk(selfItem, { x: Math.floor(mouseX), y: Math.floor(mouseY) });
  }

  /**
   * Only asks the server; the player sets off when showWalks gets the route back. Without a point,
   * the field's number makes the route end at the edge of that field.
   */
  private walk(from: Readonly<Point>, to: Readonly<Point> | null, fieldIndex?: number): void {
    const route = CaiYaoHelp.getTargetRoute(from, this.fields, this.grid, to, fieldIndex);
    if (route) PBcaiyao.walk(route);
  }

  /** A field far away is walked to first; the next tap gathers. */
  private onCaiYaoReady(field: CaiYaoFieldItem): void {
    const { selfItem } = this;
    if (!selfItem?.isCanAction) return;
    if (!field.isInReach(selfItem)) {
      this.walk(selfItem, null, field.index);
      return;
    }
    if (field.isEmpty) {
      say(Lang.v('caiyao', 'pop_field_empty'));
      return;
    }
    // A route of one point replaces what is left of the walk, so the player stops here before
    // gathering. A place of 412.6, 300.2 is sent as 413_300.
    const here = { x: Math.round(selfItem.x), y: Math.round(selfItem.y) };
    PBcaiyao.walk(CaiYaoHelp.possToRoute([here]));
    PBcaiyao.caiYao(field.index);
  }

  /**
   * Comes when the gathering time is over or the gatherer is removed early. Everybody's gathering
   * takes a herb off the field, but only the own one shows the goods flying.
   */
  private onCaiYaoFinish({ index, targetRid }: GC_1239): void {
    const field = this.fields[index - 1];
    field?.removeHerb();
    if (field?.item && PBrole.isSelf(targetRid)) UIOpen.GoodsFlyOneShowAll?.([field.item]);
  }
}

/** More fields than places stand at the same places further to the right. */
function makeFields(count: number): CaiYaoFieldItem[] {
  const places = CaiYaoHelp.getFieldUIPoss();
  const areas = CaiYaoHelp.getFieldAreas();
  const herbPoints = CaiYaoHelp.getYaoPoints();
  return Array.from({ length: count }, (_, index) => {
    // Places and areas are matched by position, so the table needs an area for each place, in the
    // same order. With 6 places, for example, the eighth field (index 7) takes the second place,
    // shifted by 900.
    const { x, y } = places[index % places.length]!;
    const shift = Math.floor(index / places.length) * FIELD_W;
    return new CaiYaoFieldItem(index + 1, { x: x + shift, y }, areas[index % places.length]!, herbPoints);
  });
}

/** What came late from an earlier visit doesn't belong to this one. */
function forgetEvents(): void {
  PBcaiyao.clearExitPlayerIds();
  PBcaiyao.clearAddPlayers();
  PBcaiyao.clearCaiYaoDatas();
  PBcaiyao.clearWalkDatas();
}
