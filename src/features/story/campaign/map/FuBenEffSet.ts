import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';

/** Effects of things on a map: they play while their thing is in sight. */
export class FuBenEffSet<Thing extends object> {
  private readonly playing = new Map<Thing, EffectSprite>();

  constructor(private readonly build: (thing: Thing) => EffectSprite) {}

  show(things: readonly Thing[]): void {
    for (const [thing, effect] of this.playing) {
      if (things.includes(thing)) continue;
      effect.dispose();
      this.playing.delete(thing);
    }
    for (const thing of things) if (!this.playing.has(thing)) this.playing.set(thing, this.build(thing));
  }

  dispose(): void {
    this.show([]);
  }
}
