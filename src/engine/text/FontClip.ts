/*
 * Shows a string as a row of sprites, each cut from one picture that holds its glyphs side by side
 * in equal cells. A new picture, sheet, value or gap reports changed content and asks for a later
 * layout, while alignment or size asks for the layout alone. That layout then sets the texture and
 * place of the sprites from the state at that time, so several setters may run in any order before
 * it.
 */
import { cutTexture } from '../display/cutTexture';
import { Node } from '../display/Node';
import { PixiSprite, Texture } from '../display/pixi';
import { Skin } from '../display/Skin';
import { splitCharacters } from './splitCharacters';

/** A text of pictures: the glyphs stand in equal cells of one picture, in the order of `sheet`. */
export class FontClip extends Node {
  private readonly source = new Skin(() => this.sheetChanged());
  private characters: readonly string[] = [];
  private shownValue = '';
  private side: 'left' | 'center' | 'right' = 'left';
  private gap = 0;

  get skin(): string {
    return this.source.path;
  }
  set skin(value: string) {
    if (!this.destroyed) this.source.path = value;
  }

  /** The characters of the picture, in order. */
  get sheet(): string {
    return this.characters.join('');
  }
  set sheet(value: string) {
    if (value === this.sheet) return;
    this.characters = splitCharacters(value);
    this.sheetChanged();
  }

  get value(): string {
    return this.shownValue;
  }
  set value(value: string) {
    const text = String(value ?? '');
    if (text === this.shownValue) return;
    this.shownValue = text;
    this.changed();
  }

  get align(): 'left' | 'center' | 'right' {
    return this.side;
  }
  set align(value: 'left' | 'center' | 'right') {
    if (value === this.side) return;
    this.side = value;
    this.layoutLater();
  }

  get spaceX(): number {
    return this.gap;
  }
  set spaceX(value: number) {
    if (value === this.gap) return;
    this.gap = value;
    this.changed();
  }

  /** 0 until the picture is there. */
  get glyphWidth(): number {
    const { texture } = this.source;
    return texture && this.characters.length > 0 ? texture.width / this.characters.length : 0;
  }

  override reloadSkins(paths: ReadonlySet<string>): void {
    this.source.reload(paths);
    super.reloadSkins(paths);
  }

  override destroy(): void {
    super.destroy();
    // Goes to the source directly, because the `skin` setter ignores values once the node is
    // destroyed.
    this.source.path = '';
  }

  protected override get drawsItself(): boolean {
    return true;
  }

  protected override measureWidth(): number {
    const count = splitCharacters(this.shownValue).length;
    // The gap stands only between glyphs: three of width 20 with a gap of 2 take 3 * 22 - 2 = 64.
    // Without the check an empty text would measure minus one gap.
    return count === 0 ? 0 : count * (this.glyphWidth + this.gap) - this.gap;
  }

  protected override measureHeight(): number {
    return this.source.texture?.height ?? 0;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.layoutLater();
  }

  /** A character that the picture lacks leaves its cell empty. */
  protected override layoutNow(): void {
    const spare = this.width - this.measureWidth();
    // With 36 to spare the row starts at 0, 18 or 36. Negative spare lets a centred row stick out
    // on both sides and a right-aligned one on the left.
    const left = this.side === 'left' ? 0 : spare / (this.side === 'center' ? 2 : 1);
    const glyphs = splitCharacters(this.shownValue);
    const sprites = this.content.children as PixiSprite[];
    // Sprites are added but not removed here; after a shorter value the surplus ones get '' below
    // and so an empty texture.
    while (sprites.length < glyphs.length) this.content.addChild(new PixiSprite());
    sprites.forEach((sprite, index) => {
      sprite.texture = this.cell(glyphs[index] ?? '');
      sprite.x = left + index * (this.glyphWidth + this.gap);
    });
  }

  private cell(character: string): Texture {
    const { texture } = this.source;
    // A character listed twice in the sheet takes its first cell.
    const index = this.characters.indexOf(character);
    return texture && index >= 0 ? cutTexture(texture, this.characters.length, 1, index) : Texture.EMPTY;
  }

  private sheetChanged(): void {
    if (!this.destroyed) this.changed();
  }

  private changed(): void {
    this.contentChanged();
    this.layoutLater();
  }
}
