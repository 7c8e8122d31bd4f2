import { Box } from '../display/Box';
import { Image } from '../display/Image';
import type { PointerEvent } from '../display/PointerEvent';
import { stage } from '../display/Stage';
import { platform } from '../platform/current';
import { cssFont } from './cssFont';
import { fonts } from './fonts';
import { Label } from './Label';
import { splitCharacters } from './splitCharacters';

type Field = HTMLInputElement | HTMLTextAreaElement;

const PADDING = 16;

/**
 * A field to type in: a label that becomes a page input while it has the focus, since only the page knows the input
 * methods of the device. Sends `input`, `enter` and `blur`.
 */
export class TextInput extends Box {
  readonly label = this.addChild(new Label());
  maxChars = 0;
  /** Characters that may be typed, written as in a character class: "0-9a-z". */
  restrict = '';
  multiline = false;
  password = false;
  private readonly ground = this.addChildAt(new Image(), 0);
  private typed = '';
  private shownPrompt = '';
  private hintColor = '#8b8b80';
  private ink = '#2b3538';
  private field: Field | null = null;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.label.valign = 'middle';
    this.label.overflow = 'hidden';
    this.on('click', this, this.focus);
  }

  get text(): string {
    return this.typed;
  }
  set text(value: string) {
    this.typed = this.allowed(String(value ?? ''));
    if (this.field && this.field.value !== this.typed) this.field.value = this.typed;
    this.show();
  }

  /** Stands in the field while nothing is typed. */
  get prompt(): string {
    return this.shownPrompt;
  }
  set prompt(value: string) {
    this.shownPrompt = value;
    this.show();
  }

  get promptColor(): string {
    return this.hintColor;
  }
  set promptColor(value: string) {
    this.hintColor = value;
    this.show();
  }

  get color(): string {
    return this.ink;
  }
  set color(value: string) {
    this.ink = value;
    this.show();
  }

  get fontSize(): number {
    return this.label.fontSize;
  }
  set fontSize(value: number) {
    this.label.fontSize = value;
  }

  get align(): Label['align'] {
    return this.label.align;
  }
  set align(value: Label['align']) {
    this.label.align = value;
  }

  get skin(): string {
    return this.ground.skin;
  }
  set skin(value: string) {
    this.ground.skin = value;
  }

  get sliceGrid(): string {
    return this.ground.sliceGrid;
  }
  set sliceGrid(value: string) {
    this.ground.sliceGrid = value;
  }

  get focused(): boolean {
    return this.field !== null;
  }

  focus(): void {
    const { page } = platform;
    if (!page || this.field || !this.stage) return;
    const field = page.createElement(this.multiline ? 'textarea' : 'input');
    if (this.password && !this.multiline) (field as HTMLInputElement).type = 'password';
    this.field = field;
    field.value = this.typed;
    field.placeholder = this.shownPrompt;
    field.style.cssText = this.fieldStyle();
    field.addEventListener('input', () => this.taken(field));
    field.addEventListener('keydown', (event) => this.keyPressed(event as KeyboardEvent));
    field.addEventListener('blur', () => this.blur());
    page.body.append(field);
    this.label.visible = false;
    field.focus();
    stage.on('mousedown', this, this.pressedOnStage);
  }

  override onDisable(): void {
    this.blur();
    super.onDisable();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.ground?.size(this.width, this.height);
    this.label?.size(this.width - PADDING * 2, this.height).pos(PADDING, 0);
  }

  /** The place of the field on the page, with the look of the label. */
  private fieldStyle(): string {
    const canvas = stage.canvas!.getBoundingClientRect();
    const scale = canvas.width / stage.width;
    const { x, y } = this.localToGlobal({ x: PADDING, y: 0 });
    const font = cssFont({
      family: fonts.resolve(this.label.font),
      size: this.fontSize * scale,
      bold: this.label.bold,
    });
    return [
      'position:absolute;border:0;outline:0;padding:0;background:transparent;resize:none;z-index:1',
      `left:${canvas.left + x * scale}px;top:${canvas.top + y * scale}px`,
      `width:${(this.width - PADDING * 2) * scale}px;height:${this.height * scale}px`,
      `font:${font};color:${this.ink};text-align:${this.align}`,
    ].join(';');
  }

  private taken(field: Field): void {
    this.text = field.value;
    this.event('input', this.typed);
  }

  private keyPressed(event: KeyboardEvent): void {
    // The game's own keys are silent while somebody types.
    event.stopPropagation();
    if (event.key !== 'Enter' || this.multiline || event.isComposing) return;
    this.blur();
    this.event('enter', this.typed);
  }

  private pressedOnStage(event: PointerEvent): void {
    if (!this.contains(event.target)) this.blur();
  }

  private blur(): void {
    const { field } = this;
    if (!field) return;
    this.field = null;
    field.remove();
    stage.off('mousedown', this, this.pressedOnStage);
    this.label.visible = true;
    this.event('blur', this.typed);
  }

  private allowed(text: string): string {
    const characters = splitCharacters(text).filter((character) => this.isAllowed(character));
    return (this.maxChars > 0 ? characters.slice(0, this.maxChars) : characters).join('');
  }

  private isAllowed(character: string): boolean {
    if (character === '\n') return this.multiline;
    return this.restrict === '' || new RegExp(`[${this.restrict.replace(/[\]\\]/g, '\\$&')}]`).test(character);
  }

  private show(): void {
    const isEmpty = this.typed === '';
    this.label.color = isEmpty ? this.hintColor : this.ink;
    const typed = this.password ? '•'.repeat(splitCharacters(this.typed).length) : this.typed;
    this.label.text = isEmpty ? this.shownPrompt : typed;
  }
}
