import { provide } from '../core/data/registry/helpers';
import { EffectRes } from './effect/EffectRes';
import { EffectResMng } from './effect/EffectResMng';
import { SkeletonMng } from './skeleton/SkeletonMng';

declare module '../core/data/registry/helpers' {
  interface Helpers {
    EffectRes: typeof EffectRes;
    EffectResMng: typeof EffectResMng;
    SkeletonMng: typeof SkeletonMng;
  }
}

provide('EffectRes', EffectRes);
provide('EffectResMng', EffectResMng);
provide('SkeletonMng', SkeletonMng);
