import { TweenRunner } from '../../../gfx/tween/TweenRunner';

/** Moves a unit or sprite of the battle; what it did before ends. `done` runs only while the target lives. */
export function glide(
  target: object,
  ms: number,
  properties: Readonly<Record<string, readonly number[]>>,
  done?: () => void,
): void {
  TweenRunner.to(target, ms, properties, done ? target : null, done ?? null);
}
