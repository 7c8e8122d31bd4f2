/*
 * Builds the picture that flies over a unit: an optional word image followed by a number drawn
 * from a digit sheet. LOOKS gives each kind its pictures, and the constructor picks among them by
 * the sign of the value and centres the result on the sprite's origin. popUp is separate and
 * animates a node that is already in place.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { ease, FontClip, Image, type Node, Sprite, tweens } from '../../../engine';

const FOLDER = 'res/fight/';
const GLYPH = 36;
const GLYPH_HEIGHT = 44;
/**
 * The two sets differ in the eleventh character alone: minus for a loss, plus for a gain.
 */
const LOSS_GLYPHS = '0123456789-.abcd';
const GAIN_GLYPHS = '0123456789+.abcd';

const pathOf = (picture: string) => `${FOLDER}${picture}.png`;

/** What flies over a unit. */
export type HurtKind = 'hurt' | 'zhongdu' | 'baoji' | 'dodge' | 'angry' | 'xishang' | 'rebound' | 'wudi' | 'mianyi';

interface Look {
  /** Word picture before the number, and its width. */
  readonly word?: readonly [picture: string, width: number];
  /** The word's picture for a gain, where it has one of its own. */
  readonly gainWord?: string;
  readonly loss?: string;
  readonly gain?: string;
  readonly glyphs?: string;
}

const LOOKS: Readonly<Record<HurtKind, Look>> = {
  hurt: { loss: 'fight_ptsh', gain: 'fight_huifu' },
  zhongdu: { loss: 'fight_zhongdu', gain: 'fight_huifu' },
  baoji: { word: ['fight_baojiz', 111], gainWord: 'fight_baojihf', loss: 'fight_baoji', gain: 'fight_huifu' },
  angry: { word: ['fight_nuqiz', 106], loss: 'fight_nuqi', gain: 'fight_nuqi', glyphs: '0123456789+-' },
  xishang: { word: ['WZ_XS', 110], loss: 'fight_xishang', gain: 'fight_xishang', glyphs: GAIN_GLYPHS },
  dodge: { word: ['wz_sb', 117] },
  rebound: { word: ['../fightnum/WZ_FT', 125] },
  wudi: { word: ['wz_wd', 113] },
  mianyi: { word: ['wz_my', 113] },
};

/** What most hits show. */
export const HIT_PICTURES: readonly string[] = [LOOKS.hurt, LOOKS.baoji, LOOKS.dodge]
  .flatMap(({ word, loss }) => [word?.[0], loss])
  .filter((picture) => picture !== undefined)
  .map(pathOf);

function textOf(kind: HurtKind, value: number): string {
  const short = GameUtil.numberShowM(Math.abs(value));
  // The glyphs of xishang hold no minus, so a negative value must not get one.
  if (kind === 'xishang') return short;
  if (value < 0) return `-${short}`;
  return kind === 'angry' ? `+${short}` : short;
}

/** Pops up, stays a moment, rises and fades. `gone` runs at the end. */
export function popUp(node: Node, gone: () => void): void {
  node.scale(2, 2);
  node.alpha = 0.5;
  tweens.to(node, { scaleX: 1, scaleY: 1, alpha: 1 }, 150, ease.backOut);
  // The target is worked out from the y the node has now, so it has to be placed before the call.
  // The fade waits 650 and takes 200, so `gone` runs after 850.
  tweens.to(node, { y: node.y - 20, alpha: 0 }, 200, null, gone, 650);
}

/** A number or word over a unit that was hit. */
export class HurtNumSprite extends Sprite {
  constructor(kind: HurtKind, value: number) {
    super();
    const { word, gainWord, loss, gain, glyphs } = LOOKS[kind];
    const content = this.addChild(new Sprite()).addChild(new Sprite());
    const wordWidth = word?.[1] ?? 0;
    // Zero counts as a gain. A kind without a gainWord shows the same word for both signs.
    const picture = (value >= 0 && gainWord) || word?.[0];
    if (picture) content.addChild(new Image(pathOf(picture))).size(wordWidth, GLYPH_HEIGHT);
    const sheet = value < 0 ? loss : gain;
    // Kinds without a sheet, such as dodge, keep an empty text, so the width below is that of the
    // word alone.
    const text = sheet ? textOf(kind, value) : '';
    if (sheet) {
      const number = content.addChild(new FontClip());
      number.skin = pathOf(sheet);
      number.sheet = glyphs ?? (value < 0 ? LOSS_GLYPHS : GAIN_GLYPHS);
      number.value = text;
      number.size(GLYPH * text.length, GLYPH_HEIGHT);
      number.x = wordWidth;
    }
    this.width = wordWidth + GLYPH * text.length;
    // A baoji loss with a text of four characters is 111 + 4 * 36 = 255 wide, so its content
    // starts at -127.5.
    content.x = -this.width / 2;
  }
}
