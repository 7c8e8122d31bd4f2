import { VexGlobal } from '../../core/host/VexGlobal';
import { clock, type DataCallback, loader } from '../../engine';
import { EffectRes } from './EffectRes';

const MEGABYTE = 1024 * 1024;
const CHECK_EVERY = 10_000;
/** Milliseconds for which a picture that nobody shows is kept. */
const KEPT = { usually: 120_000, onIos: 60_000, withoutMemory: 30_000 };

/** Somebody looks at a loading screen until then. */
const AT_ONCE = 0;

/** All files of effects and models, and when their pictures are freed. */
export class EffectResMng {
  static readonly map = new Map<string, EffectRes>();
  /** Pictures are freed only when memory runs short, for example during a fight. */
  static notCheckRes = false;

  /** Frees pictures that nobody has shown for a while, from now on. */
  static start(): void {
    if (!VexGlobal.IsSimulator()) clock.loop(CHECK_EVERY, EffectResMng, EffectResMng.checkRes);
  }

  /** Loads "<url>.cfg" once and hands the resource over, also when the file is missing. */
  static load(url: string, done: DataCallback<EffectRes> | null = null, priority = 2): void {
    EffectResMng.resOf(url).load(done, priority);
  }

  /** The resource with both files on their way. */
  static request(url: string, priority = 2): EffectRes {
    const res = EffectResMng.resOf(url);
    res.request(priority);
    return res;
  }

  /** Tells when both files of all these have arrived, or are known to be missing. */
  static whenThere(urls: readonly string[], done: () => void): void {
    let left = urls.length;
    if (left === 0) done();
    const arrived = () => {
      left--;
      if (left === 0) done();
    };
    for (const url of urls) {
      const res = EffectResMng.request(url, AT_ONCE);
      res.load(() => res.preLoadPng(null, arrived, true, AT_ONCE), AT_ONCE);
    }
  }

  static checkRes(): void {
    const limit = ageLimit();
    if (EffectResMng.notCheckRes && limit !== KEPT.withoutMemory) return;
    EffectResMng.freeOlderThan(limit);
  }

  /** At the start and the end of a fight. */
  static forceCheckRes(): void {
    EffectResMng.freeOlderThan(VexGlobal.isHighQuality ? ageLimit() : -1);
  }

  private static freeOlderThan(limit: number): void {
    for (const res of EffectResMng.map.values()) {
      if (res.users === 0 && clock.now - res.lastDraw > limit) res.free();
    }
  }

  private static resOf(url: string): EffectRes {
    const known = EffectResMng.map.get(url);
    if (known) return known;
    const res = new EffectRes(url);
    EffectResMng.map.set(url, res);
    return res;
  }
}

function ageLimit(): number {
  if (loader.textureBytes > VexGlobal.Memory * MEGABYTE) return KEPT.withoutMemory;
  return VexGlobal.IsIos() ? KEPT.onIos : KEPT.usually;
}
