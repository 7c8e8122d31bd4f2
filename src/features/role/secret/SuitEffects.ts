import { TableMng } from '../../../core/data/TableMng';
import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SecretHelp } from './SecretHelp';

const FRAME = 1000 / 12;
const LIFE = 6000;
const ALL = 7;

/** What a full suit shows on the wheel: a burst when its last piece is put on, then a light that stays. */
export class SuitEffects {
  isBurst = false;
  private readonly burstLayer: Node;
  private readonly keepLayer: Node;

  /** `later` runs something after a time, unless the view has closed or another hero was chosen. */
  constructor(
    layers: readonly [burst: Node, keep: Node],
    private readonly later: (ms: number, run: () => void) => void,
  ) {
    [this.burstLayer, this.keepLayer] = layers;
  }

  playKeepAni(heroId: string): void {
    const ids = effectsOf(heroId);
    this.isBurst = false;
    this.keepLayer.destroyChildren();
    for (const id of [ids[4], ids[6]]) if (id) EffectMng.addEffect(id, this.keepLayer, { loop: true });
  }

  playBurstAni(heroId: string): void {
    const ids = effectsOf(heroId);
    this.burstLayer.destroyChildren();
    if (ids.length < ALL) {
      this.playKeepAni(heroId);
      return;
    }
    const play = (id: number | undefined, done: (() => void) | null = null) =>
      EffectMng.addEffect(id ?? 0, this.burstLayer, { time: LIFE, complete: done });
    for (const id of ids.slice(0, 2)) play(id);
    this.later(11 * FRAME, () => {
      for (const id of ids.slice(2, 4)) play(id);
    });
    this.later(24 * FRAME, () => play(ids[5], () => this.playKeepAni(heroId)));
  }

  stop(): void {
    this.isBurst = false;
    this.burstLayer.destroyChildren();
  }
}

function effectsOf(heroId: string): number[] {
  const suit = SecretHelp.getActiveSuitId(heroId);
  return suit ? TableMng.v_s('secret_suit', suit, 'Secret_eff').split(',').filter(Boolean).map(Number) : [];
}
