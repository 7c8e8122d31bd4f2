import { loader, type Node, stage } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';
import { use } from './registry/helpers';

const MEGABYTE = 1024 * 1024;
const SIMULATOR_LIMIT = 600 * MEGABYTE;
/** Pictures of closed windows stay at hand up to here. */
const ENOUGH = 240 * MEGABYTE;
const LOADING_PICTURES = 'res/loading/';

const ALWAYS_KEPT = [
  'resself/model/role/',
  'resself/model/magic/',
  'res/atlas/res/chatface',
  'res/newbie/GG_2002',
  'resself/model/skeleton/',
  LOADING_PICTURES,
];
/** Phones of one maker have too little memory for these. */
const KEPT_EXCEPT_ON_IOS = ['res/atlas/res/common', 'res/common/', 'res/tips/'];

function isPicture(path: string): boolean {
  return /\.(png|jpg|webp|ktx)$/.test(path);
}

/** Frees pictures that no view shows, at moments when much art changes at once. */
export class ResRelease {
  static deleteUnUse(): void {
    if ((use('StoryMng')?.gInst().noSlotData() ?? true) || VexGlobal.IsIos()) ResRelease.releaseBigTexture();
  }

  /** Views call it when they close; nothing is freed one by one. */
  static deleteForIos(): void {}

  /** Whoever goes from window to window without a pause doesn't fill the memory. */
  static keepWithin(): void {
    if (loader.textureBytes > Math.min(ENOUGH, VexGlobal.Memory * MEGABYTE)) ResRelease.releaseBigTexture();
  }

  static releaseByFight(): void {
    if (VexGlobal.IsIos()) ResRelease.releaseBigTexture();
    use('EffectResMng')?.forceCheckRes();
  }

  static releaseBigTexture(): void {
    if (VexGlobal.IsSimulator()) {
      if (loader.textureBytes < SIMULATOR_LIMIT) return;
      use('EffectResMng')?.forceCheckRes();
    }
    console.log('清除资源 releaseBigTexture');
    const shown = new Set<string>();
    ResRelease.scanSkinBig(stage, shown);
    const atlases = new Set([...shown].map((path) => loader.atlasOf(path) ?? path));
    for (const atlas of loader.loadedAtlases()) {
      if (!atlases.has(atlas) && !ResRelease.checkConstRes(atlas)) loader.release(atlas);
    }
    for (const path of loader.loadedFiles()) {
      const isLoose = isPicture(path) && !loader.atlasOf(path);
      if (isLoose && !shown.has(path) && !ResRelease.checkConstRes(path)) loader.release(path);
    }
    use('SkeletonMng')?.checkParentDispose();
  }

  /** Lets go of every picture of one language; what is on screen is fetched again and then replaced. */
  static deleteAllImgByFanTi(): void {
    const shown = new Set<string>();
    ResRelease.scanSkinBig(stage, shown);
    const pictures = loader.loadedFiles().filter((path) => isPicture(path) && !path.includes(LOADING_PICTURES));
    for (const path of [...pictures, ...loader.loadedAtlases()]) loader.release(path);
    loader.reload([...shown]);
  }

  /** Collects the logical paths of the pictures that a node and its children show. */
  static scanSkinBig(node: Node, shown: Set<string>): void {
    for (const path of picturesOf(node)) shown.add(path);
    for (const child of node.children) ResRelease.scanSkinBig(child, shown);
  }

  static checkConstRes(path: string): boolean {
    const kept = VexGlobal.IsIos() ? ALWAYS_KEPT : [...ALWAYS_KEPT, ...KEPT_EXCEPT_ON_IOS];
    return path !== '' && kept.some((fragment) => path.includes(fragment));
  }
}

/** Controls show their skin, skeletons the files of their template. */
function picturesOf(node: Node & { skin?: string; loadList?: readonly string[] }): readonly string[] {
  return node.skin ? [node.skin] : (node.loadList ?? []);
}
