/*
 * Creates skeleton players from a model number, a name or a whole path, and keeps account of those
 * alive. Each way of adding builds a path without extension, fetches the template for it and puts
 * a new player into the parent. Players of the same path share one template, so loading ahead
 * serves a later player too. A player is listed under a running number until it is destroyed, when
 * it takes itself off the list.
 */
import { SafeHandler } from '../../core/time/SafeHandler';
import { SkeletonPathType } from '../../defs/GfxEnum';
import type { Method, Node } from '../../engine';
import { SkeletonPlayer } from './SkeletonPlayer';
import { SkeletonTemplate } from './SkeletonTemplate';

const FOLDER = 'resself/model/skeleton/';
const PET = 'chongwu/1001301';
const LAST_INDEX = 100_000_000;

/** Shows pictures that move by their parts: heroes, pets, the decorations of the city. */
export class SkeletonMng {
  static objIndex = 0;
  static readonly dictSke = new Map<number, SkeletonPlayer>();
  static readonly dictSkePre = new Map<string, SkeletonTemplate>();

  static addXiaKeZS(modelId: number | string, parent: Node, x: number, y: number, scale = 1): SkeletonPlayer {
    const player = SkeletonMng.addPlayer(pathOf(modelId, SkeletonPathType.xiake), parent, x, y);
    // Works also on a player that its parent did not take: it is disposed, but never null.
    player.scale(scale, scale);
    return player;
  }

  static addCommonZS(parent: Node, id: number | string, x: number, y: number): SkeletonPlayer {
    return SkeletonMng.add(String(id), parent, x, y);
  }

  static addPetZS(parent: Node, x: number, y: number): SkeletonPlayer {
    return SkeletonMng.add(PET, parent, x, y);
  }

  static add(path: string, parent: Node, x: number, y: number): SkeletonPlayer {
    return SkeletonMng.addPlayer(pathOf(path, SkeletonPathType.skeleton), parent, x, y);
  }

  /** `path` is the whole one, with or without its extension. */
  static addMainScene(path: string, parent: Node): SkeletonPlayer {
    return SkeletonMng.addPlayer(pathOf(path, SkeletonPathType.fullpath), parent, 0, 0);
  }

  static remove(player: SkeletonPlayer | null | undefined): void {
    player?.dispose();
  }

  /** Loads a hero ahead; completes also when there is none. */
  static preloadSke(
    modelId: number | string,
    caller: object | null = null,
    completion: Method | null = null,
    priority = 2,
  ): void {
    const done = SafeHandler.create(caller, completion);
    // Model 0 means no hero, so completion runs at once and no template is made.
    if (Number(modelId) === 0) done.run();
    else SkeletonMng.templateOf(pathOf(modelId, SkeletonPathType.xiake)).load(done, priority);
  }

  static checkParentDispose(): void {
    // Disposing deletes the entry during the loop, which a Map allows without skipping others.
    for (const player of SkeletonMng.dictSke.values()) if (player.parent === null) player.dispose();
  }

  private static addPlayer(path: string, parent: Node, x: number, y: number): SkeletonPlayer {
    // Numbers start at 1, and 1 follows 100,000,000.
    SkeletonMng.objIndex = SkeletonMng.objIndex >= LAST_INDEX ? 1 : SkeletonMng.objIndex + 1;
    const index = SkeletonMng.objIndex;
    // The callback needs its own copy of the number, as objIndex moves on with the next player.
    const player = new SkeletonPlayer(SkeletonMng.templateOf(path), () => SkeletonMng.dictSke.delete(index));
    SkeletonMng.dictSke.set(index, player);
    player.pos(x, y);
    parent.addChild(player);
    // Without a parent nobody would show or remove the player, so it leaves the list at once.
    if (!player.parent) player.dispose();
    return player;
  }

  private static templateOf(path: string): SkeletonTemplate {
    const known = SkeletonMng.dictSkePre.get(path);
    if (known) return known;
    const template = new SkeletonTemplate(path);
    SkeletonMng.dictSkePre.set(path, template);
    return template;
  }
}

/** The path of the files without their extensions. */
function pathOf(name: number | string, type: SkeletonPathType): string {
  // With and without ".sk" must give the same key, or one skeleton would get two templates. Hero 5
  // becomes "resself/model/skeleton/xyzs/5/5".
  const path = String(name).replace(/\.sk$/, '');
  if (type === SkeletonPathType.fullpath) return path;
  return FOLDER + (type === SkeletonPathType.xiake ? `xyzs/${path}/${path}` : path);
}
