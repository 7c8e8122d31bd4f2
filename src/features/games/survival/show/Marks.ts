/*
 * Keeps one node for each mark of the round. `update` compares the marks with `nodes`, removes
 * what is gone, adds what is new and places the rest. Nodes are pooled by kind, because a looping
 * effect is attached when its node is made and stays with it. A blow depends on its number of
 * blades, so it is built anew and destroyed afterwards.
 */
import { Image, type Node, Sprite } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { Pool } from '../../../../kits/games/play/Pool';
import { BLOW } from '../rules/Blow';
import type { Mark, MarkKind } from '../rules/Mark';
import type { Sizes } from '../tables';

interface Look {
  readonly effect: number;
  /** Added to the angle at which it points. */
  readonly turned?: number;
}

/**
 * Balls and blows are drawn in other ways and have no entry. For the remaining kinds the type
 * demands one, so a new kind doesn't compile until it gets its look.
 */
const LOOKS: Readonly<Record<Exclude<MarkKind, 'ball' | 'blow'>, Look>> = {
  aura: { effect: 4001119 },
  fire: { effect: 4001113 },
  volley: { effect: 4001107, turned: 90 },
  circle: { effect: 4001099, turned: 165 },
  bounce: { effect: 4001108, turned: 90 },
  shot: { effect: 4001105, turned: 90 },
};
const BLADE = 12001;
const PEARLS = 3;
/** Aura and fire lie on the ground, below everybody. */
const ON_GROUND = new Set<MarkKind>(['aura', 'fire', 'ball']);

/** The pictures of all that isn't a figure. */
export class Marks {
  private readonly nodes = new Map<Mark, Node>();
  private readonly pools = new Map<MarkKind, Pool<Node>>();

  constructor(
    private readonly ground: Node,
    private readonly air: Node,
    private readonly sizes: Sizes,
  ) {}

  update(marks: ReadonlySet<Mark>): void {
    for (const [mark, node] of this.nodes) if (!marks.has(mark)) this.remove(mark, node);
    for (const mark of marks) this.place(this.nodes.get(mark) ?? this.add(mark), mark);
  }

  destroy(): void {
    for (const pool of this.pools.values()) pool.destroy();
  }

  private place(node: Node, { kind, x, y, angle, size }: Mark): void {
    node.pos(x, y);
    // The returns for balls and blows also narrow `kind`; without them `LOOKS[kind]` wouldn't
    // compile.
    if (kind === 'ball') return;
    if (kind === 'blow') {
      node.rotation = angle + 90;
      return;
    }
    const { turned } = LOOKS[kind];
    if (turned !== undefined) node.rotation = angle + turned;
    if (kind !== 'aura' && kind !== 'fire') return;
    // `sizes` tells how large the effect is at scale 1: a mark of 150 with a size of 100 there is
    // scaled to 1.5.
    const scale = size / this.sizes[kind];
    node.scale(scale, scale);
  }

  private add(mark: Mark): Node {
    const { kind } = mark;
    const parent = ON_GROUND.has(kind) ? this.ground : this.air;
    const node = kind === 'blow' ? parent.addChild(fan(mark.size)) : this.poolOf(kind).take(parent);
    // Balls are the images among these nodes, and `size` selects their picture: 7 gives 7 % 3 + 1
    // = 2. It is set at each taking, since a pooled ball may have shown another.
    if (node instanceof Image) node.skin = `res/sgame/ydgame/pearl_${(mark.size % PEARLS) + 1}.png`;
    this.nodes.set(mark, node);
    return node;
  }

  private remove(mark: Mark, node: Node): void {
    this.nodes.delete(mark);
    if (mark.kind === 'blow') node.destroy();
    else this.poolOf(mark.kind).give(node);
  }

  private poolOf(kind: Exclude<MarkKind, 'blow'>): Pool<Node> {
    const known = this.pools.get(kind) ?? new Pool(() => (kind === 'ball' ? pearl() : looping(LOOKS[kind].effect)));
    this.pools.set(kind, known);
    return known;
  }
}

function pearl(): Image {
  const image = new Image();
  image.anchorX = image.anchorY = 0.5;
  return image;
}

function looping(effect: number): Sprite {
  const node = new Sprite();
  EffectMng.addEffect(effect, node, { loop: true });
  return node;
}

/** The blades of one blow, side by side. */
function fan(blades: number): Sprite {
  const node = new Sprite();
  for (let i = 0; i < blades; i++) {
    // The blades are centred on the node: three stand at -1, 0 and 1 widths, four at -1.5, -0.5,
    // 0.5 and 1.5.
    EffectMng.addEffect(BLADE, node, { x: (i - (blades - 1) / 2) * BLOW.width, time: BLOW.lasts });
  }
  return node;
}
