/*
 * Provides both classes under their names as soon as it is imported, and adds them to the
 * `Helpers` type.
 */
import { provide } from '../core/data/registry/helpers';
import { EffectResMng } from './effect/EffectResMng';
import { SkeletonMng } from './skeleton/SkeletonMng';

declare module '../core/data/registry/helpers' {
  interface Helpers {
    EffectResMng: typeof EffectResMng;
    SkeletonMng: typeof SkeletonMng;
  }
}

provide('EffectResMng', EffectResMng);
provide('SkeletonMng', SkeletonMng);
