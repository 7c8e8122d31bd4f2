import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { StoryConst } from '../../../defs/StoryConst';
import type { Node, Point, Rect } from '../../../engine';
import { EffectResMng } from '../../../gfx/effect/EffectResMng';
import { writeNamesApart } from '../../../kits/crowd/namesApart';
import { SideType } from '../../../state/battle/battleTypes';
import { modelOf, npcLook, roleLook } from './npcLooks';
import { StoryNpc } from './StoryNpc';
import { portraitAreas } from './talk/portraits';

const PRELOAD_PRIORITY = 4;
const SORT_EVERY = 11;

/** The characters of the playing story by their keys. */
export class StoryNpcs {
  readonly byKey = new Map<string, StoryNpc>();
  /** Fighters that the story speaks through. */
  private readonly fighters = new Map<string, StoryNpc>();
  private count = 0;

  get(key: string): StoryNpc | null {
    const npc = this.byKey.get(key);
    if (!npc || npc.isAlive) return npc ?? null;
    this.byKey.delete(key);
    return null;
  }

  getOrCreate(key: string, funcId: number, layer: Node, position: Point | null): StoryNpc {
    const known = this.get(key);
    if (known) {
      if (position) known.SetPos(position);
      return known;
    }
    const npc = new StoryNpc(key);
    npc.Create(key === StoryConst.player ? roleLook() : npcLook(funcId, key), layer, position);
    this.byKey.set(key, npc);
    return npc;
  }

  getFighter(key: string, layer: Node): StoryNpc | null {
    const known = this.fighters.get(key);
    if (known?.isAlive) return known;
    const unit = use('BattleMng')
      ?.gInst()
      .getUnitBySysId(key === StoryConst.player ? PBrole.getXiaKe() : Number(key), SideType.ATK, true);
    if (!unit) return null;
    const npc = new StoryNpc(key);
    npc.lend(unit, layer);
    this.fighters.set(key, npc);
    return npc;
  }

  delete(key: string): void {
    this.byKey.get(key)?.Destroy();
    this.byKey.delete(key);
  }

  clear(): void {
    for (const npc of [...this.byKey.values(), ...this.fighters.values()]) npc.Destroy();
    this.byKey.clear();
    this.fighters.clear();
  }

  preload(key: string, funcId: number, action: string): void {
    const url = modelUrl(key, funcId, action);
    if (!url) return;
    console.log('预加载==》', url);
    EffectResMng.request(url, PRELOAD_PRIORITY);
  }

  /** Nobody is half seen behind somebody who speaks before the scene, least of all the speaker himself. */
  private makeWay(): void {
    const covered = portraitAreas();
    for (const npc of this.byKey.values()) npc.isSeen = !covered.some((area) => npc.standsIn(area));
  }

  /** Who stands further down hides who stands behind, and his name. Called in every tick, it sorts once in a while. */
  sort(now = false, signs: readonly Rect[] = []): void {
    this.makeWay();
    this.count = now ? 1 : (this.count + 1) % SORT_EVERY;
    if (this.count !== 1) return;
    const standing = [...this.byKey.values()].filter(({ isAlive, isSeen }) => isAlive && isSeen);
    const places = standing.map((npc) => ({ npc, ...npc.getPos() }));
    places.sort((a, b) => a.y - b.y || b.x - a.x);
    for (const [place, { npc }] of places.entries()) npc.setZOrder(place + 1);
    // Others may have come nearer since.
    for (const npc of standing) {
      npc.speakOver(standing);
      npc.keepNameInSight();
    }
    const bubbles = standing.flatMap(({ speechArea }) => speechArea ?? []);
    writeNamesApart(places.map(({ npc }) => npc).reverse(), [...bubbles, ...signs]);
  }
}

/** Where the pictures of a character's action lie; '' for one without a model. */
export function modelUrl(key: string, funcId: number, action: string): string {
  const model = modelOf(funcId, key);
  return model ? `resself/model/role/${action}/${model}` : '';
}
