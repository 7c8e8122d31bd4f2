import { Image, type Node, type Point, Sprite } from '../../../engine';
import { StoryDialog } from '../../../ui/prompts/StoryDialog';
import { BattlePos } from '../fight/BattlePos';
import type { BattleUnit } from './BattleUnit';
import { type HurtKind, HurtNumSprite, popUp } from './HurtNumSprite';

const ABOVE_HEAD = 80;
/** Beside who was hit, so that he can be seen: towards the middle from the front line, outwards from the back line. */
const BESIDE_FRONT = { x: 150, y: -170 } as const;
const BESIDE_BACK = { x: -60, y: -80 } as const;
const ABOVE_SPEAKER = 10;
const SIDEWAYS = 20;
const NUMBER_STEP = 44;
const WORD_STEP = 50;
const LINE = 44;

/** Numbers and words over the units; a new one pushes the older ones of its unit away. */
export class BattleFlyWord {
  /** The layer over the units. */
  parent: Node | null = null;
  private readonly hurtWordDic = new Map<string, Sprite[]>();

  hurt(unit: BattleUnit, kind: HurtKind, value = 0): void {
    if (!unit.isDisposed) this.place(unit, new HurtNumSprite(kind, value), NUMBER_STEP);
  }

  /** A buff's word is a row of pictures. */
  flyBufWord(unit: BattleUnit, word: string): void {
    const sprite = new Sprite();
    const row = sprite.addChild(new Sprite()).addChild(new Sprite());
    for (const [index, picture] of word.split(',').entries()) {
      row.addChild(new Image(`res/icon/bufficon/${picture}.png`)).pos(index * 44, 0);
    }
    row.x = -word.split(',').length * 22;
    sprite.width = -2 * row.x;
    this.place(unit, sprite, WORD_STEP);
  }

  /** A unit says something for a moment. */
  speak(unit: BattleUnit, text: string): void {
    const bubble = new StoryDialog();
    bubble.setNameHInFight(unit.global_y + unit.getHeadY() - ABOVE_SPEAKER, unit.global_x);
    bubble.build(this.parent, text);
  }

  clear(): void {
    this.parent?.destroyChildren();
    this.hurtWordDic.clear();
  }

  private place(unit: BattleUnit, sprite: Sprite, step: number): void {
    const { parent } = this;
    if (!parent) return;
    const older = this.hurtWordDic.get(unit.buId) ?? [];
    for (const other of older) other.pos(other.x + SIDEWAYS * unit.direct, other.y - step);
    const { x, y } = placeBeside(unit);
    const half = sprite.width / 2;
    sprite.pos(Math.min(BattlePos.WID - half, Math.max(half, x)), y);
    this.clearNeighbours(unit, sprite);
    parent.addChild(sprite);
    this.hurtWordDic.set(unit.buId, [...older, sprite]);
    const [content] = sprite.children;
    if (content) popUp(content, () => this.remove(unit.buId, sprite));
  }

  /** Those who stand side by side are often hit at once: what would run into another one's number flies higher. */
  private clearNeighbours(unit: BattleUnit, sprite: Sprite): void {
    const others = [...this.hurtWordDic].flatMap(([id, sprites]) => (id === unit.buId ? [] : sprites));
    const runsInto = ({ x, y, width }: Sprite) =>
      Math.abs(x - sprite.x) < (width + sprite.width) / 2 && Math.abs(y - sprite.y) < LINE;
    while (others.some(runsInto)) sprite.y -= LINE;
  }

  private remove(unitId: string, sprite: Sprite): void {
    const others = (this.hurtWordDic.get(unitId) ?? []).filter((other) => other !== sprite);
    this.hurtWordDic.set(unitId, others);
    sprite.destroy();
  }
}

/** Over his head, if somebody stands before him to strike. */
function placeBeside(unit: BattleUnit): Point {
  const { global_x: x, global_y: y, direct, fight } = unit;
  if (fight.units.all.some(({ isOutSide }) => isOutSide)) return { x, y: y + unit.getHeadY() - ABOVE_HEAD };
  const beside = unit.row === 1 ? BESIDE_FRONT : BESIDE_BACK;
  return { x: x + beside.x * direct, y: y + beside.y };
}
