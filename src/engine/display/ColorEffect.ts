import type { ColorFilter } from './ColorFilter';
import type { Container, Effect } from './pixi';

/** Hangs on a container and tells the drawing to colour all that lies in it. */
export class ColorEffect implements Effect {
  readonly pipe = 'colorFilter';
  readonly priority = 0;

  constructor(readonly filter: ColorFilter) {}

  destroy(): void {}
}

const effects = new WeakMap<Container, ColorEffect>();

/** Colours a container and all that lies in it, now and later. */
export function setColorFilter(view: Container, filter: ColorFilter | null): void {
  const old = effects.get(view);
  if ((old?.filter ?? null) === filter) return;
  if (old) view.removeEffect(old);
  effects.delete(view);
  if (!filter) return;
  const effect = new ColorEffect(filter);
  effects.set(view, effect);
  view.addEffect(effect);
}
