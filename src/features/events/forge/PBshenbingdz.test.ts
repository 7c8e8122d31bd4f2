/*
 * Hands replies straight to the shared store and checks the gains it works out from them.
 */
import { expect, it } from 'vitest';
import { create } from '../../../proto';
import { PBshenbingdz } from './PBshenbingdz';

it('tells what blows added to the fire, unless it has begun a new round meanwhile', () => {
  PBshenbingdz.info = create('GC_4451', { stage: 1, round: 0, progress: 20, point: 4 });
  PBshenbingdz.NDGC_4452(create('GC_4452', { round: 0, progress: 50, point: 10 }));
  expect(PBshenbingdz.forged).toMatchObject({ value: 30, points: 6 });
  // Round 3 isn't the stored round 0, so the value is 0 and not 160 - 50; points still count on:
  // 142 - 10 = 132.
  PBshenbingdz.NDGC_4452(create('GC_4452', { round: 3, progress: 160, point: 142 }));
  expect(PBshenbingdz.forged).toMatchObject({ value: 0, points: 132 });
});
