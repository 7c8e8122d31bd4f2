import { TableMng } from '../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { clock, Image, loader, type Node, type Point, Sprite, stage, tweens } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { StoryLayerType } from '../../../../framework/UIType';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { FuBenHelp } from '../FuBenHelp';
import { ElementKind, partsOf, picturesOf, STAGE_PICTURES } from './grounds';

const SKELETONS = 'resself/model/skeleton/fuben/';
const SWAP_TIME = 500;
/** The old ground stays until the new one has been drawn. */
const OLD_GROUND_STAYS = 100;
const BEHIND_ALL = -1;
/** The camera glides over shorter distances; longer ones it jumps. */
const LONGEST_GLIDE = 500;
const SHORTEST_TIME = 0.001;

/** The ground on which a chapter is played, with the people of its story between the pictures. */
export class StageMap {
  readonly spr_cameraScale = new Sprite();
  readonly spr_minly = this.spr_cameraScale.addChild(new Sprite());
  readonly spr_underbg = this.spr_cameraScale.addChild(new Sprite());
  /** Outlives the ground when that changes in the middle of a story. */
  readonly spr_storyMng = this.spr_cameraScale.addChild(new Sprite());
  readonly spr_npc_pass = this.spr_storyMng.addChild(new Sprite());
  private listMapElement: readonly Node[] = [];
  /** What lies there until the present ground can be seen. */
  private oldElements: Node[] = [];
  private pictures: readonly string[] = [];
  /** Of this ground and of those before it. */
  private readonly loadedPictures = new Set<string>();
  private shownAt = Number.NEGATIVE_INFINITY;

  /** `mapcontrol` moves below the screen's window; `mapoffy` holds it on the lower edge. */
  constructor(
    private readonly mapoffy: Node,
    private readonly mapcontrol: Node,
  ) {
    mapcontrol.destroyChildren();
    mapcontrol.addChild(this.spr_cameraScale);
    this.spr_storyMng.x = Math.max(0, (ScreenInfo.width - stage.designWidth) / 2);
  }

  /** The layers on which stories act. */
  get storyLayers(): ReadonlyMap<StoryLayerType, Node> {
    return new Map<StoryLayerType, Node>([
      [StoryLayerType.UnderMapBg, this.spr_underbg],
      [StoryLayerType.MapBg, this.mapcontrol],
      [StoryLayerType.NpcCtr, this.spr_storyMng],
      [StoryLayerType.Camera, this.spr_cameraScale],
    ]);
  }

  show(mapId: number | string): void {
    UILayerMng.addUnClickBg(null, SWAP_TIME);
    this.leaveGround();
    const [width = 0, height = 0] = TableMng.v_s('trunk_mapxy', mapId, 'xy').split(',').map(Number);
    FuBenHelp.mapWidth = width;
    FuBenHelp.mapHeight = height;
    this.resize();
    this.listMapElement = partsOf(mapId).flatMap((id) => this.addElement(id) ?? []);
    const pictures = picturesOf(mapId);
    this.pictures = pictures;
    for (const url of pictures) this.loadedPictures.add(url);
    loader.load(pictures, () => clock.once(OLD_GROUND_STAYS, this, () => this.drawn(pictures)));
  }

  /** A story that is taken up again hurries over several grounds: only where it ends is to be seen. */
  private leaveGround(): void {
    const { listMapElement, oldElements } = this;
    if (this.shownAt === clock.now) for (const element of listMapElement) element.destroy();
    else oldElements.push(...listMapElement);
    this.shownAt = clock.now;
  }

  private drawn(pictures: readonly string[]): void {
    if (pictures !== this.pictures) return;
    for (const element of this.oldElements) element.destroy();
    this.oldElements = [];
    // A story shows many grounds, one after the other.
    for (const url of this.loadedPictures) {
      if (pictures.includes(url)) continue;
      loader.release(url);
      this.loadedPictures.delete(url);
    }
  }

  resize(): void {
    this.mapoffy.y = ScreenInfo.height - FuBenHelp.mapHeight;
  }

  /** Moves the window; the goal is kept on the map, for the story too. */
  moveCamera(from: Point, to: Point, time: number): void {
    const { mapcontrol } = this;
    tweens.clearAll(mapcontrol);
    to.x = Math.max(0, Math.min(to.x, FuBenHelp.mapWidth - ScreenInfo.width));
    if (time <= SHORTEST_TIME) {
      mapcontrol.x = -to.x;
      return;
    }
    if (Math.abs(Math.abs(from.x) - Math.abs(mapcontrol.x)) > LONGEST_GLIDE) mapcontrol.x = -from.x;
    tweens.to(mapcontrol, { x: -to.x }, time);
  }

  private addElement(id: string): Node | null {
    const table = TableMng.getTB('trunk_map');
    const kind: ElementKind = table.v_n(id, 'eff');
    const order = table.v_n(id, 'type');
    if (kind === ElementKind.story) {
      this.spr_storyMng.zOrder = order;
      return null;
    }
    const [x = 0, y = 0] = table.v_s(id, 'xy').split('_').map(Number);
    const element = this.create(kind, table.v_s(id, 'bg'));
    element.zOrder = Math.max(0, order);
    element.pos(x, y);
    return (order === BEHIND_ALL ? this.spr_minly : this.spr_cameraScale).addChild(element);
  }

  private create(kind: ElementKind, name: string): Node {
    if (kind === ElementKind.picture) return new Image(STAGE_PICTURES + name);
    const holder = new Sprite();
    if (kind === ElementKind.skeleton) SkeletonMng.addMainScene(`${SKELETONS}${name}.sk`, holder);
    else EffectMng.addEffect(name, holder, { loop: true });
    return holder;
  }
}
