import { Box } from '../display/Box';
import { Image } from '../display/Image';
import type { PointerEvent } from '../display/PointerEvent';
import { stage } from '../display/Stage';
import { platform } from '../platform/current';
import { cssFont } from './cssFont';
import { fonts } from './fonts';
import { Label } from './Label';
import { LINE_HEIGHT } from './layoutText';
import { splitCharacters } from './splitCharacters';

type Field = HTMLInputElement | HTMLTextAreaElement;

const DIGITS = '0-9';
const SIDE = 16;
/** Above and below the lines of a field with several. */
const TOP = 10;

/**
 * A field to type in: a label that becomes a page input while it has the focus, since only the page knows the input
 * methods of the device. Sends `input`, `enter` and `blur`.
 */
export class TextInput extends Box {
  /** 0 for any number. */
  maxChars = 0;
  password = false;
  private readonly ground = this.addChild(new Image());
  private readonly label = this.addChild(new Label());
  private typed = '';
  private shownPrompt = '';
  private hintColor = '#74746a';
  private ink = '#2b3538';
  private allowed = '';
  private pattern: RegExp | null = null;
  private lines = false;
  private growing = false;
  /** By how much it is higher than for one line. */
  private grown = 0;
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
    this.typed = this.accept(String(value ?? ''));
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

  /** The characters that may be typed, as ranges: "0-9a-z". */
  get restrict(): string {
    return this.allowed;
  }
  set restrict(value: string) {
    this.allowed = value;
    this.pattern = value === '' ? null : new RegExp(`[${value.replace(/[\]\\]/g, '\\$&')}]`);
  }

  get multiline(): boolean {
    return this.lines;
  }
  set multiline(value: boolean) {
    this.lines = value;
    this.label.wordWrap = value;
    this.label.valign = value ? 'top' : 'middle';
    this.sizeChanged();
  }

  /** Long text goes on in further lines, and the field grows upwards with them. The player makes no lines himself. */
  get grows(): boolean {
    return this.growing;
  }
  set grows(value: boolean) {
    this.growing = value;
    this.label.wordWrap = value;
    this.sizeChanged();
  }

  get fontSize(): number {
    return this.label.fontSize;
  }
  set fontSize(value: number) {
    this.label.fontSize = value;
    this.sizeChanged();
  }

  get font(): string {
    return this.label.font;
  }
  set font(value: string) {
    this.label.font = value;
  }

  get bold(): boolean {
    return this.label.bold;
  }
  set bold(value: boolean) {
    this.label.bold = value;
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
    if (!page || !stage.canvas || this.field || !this.stage) return;
    const field = page.createElement(this.lines || this.growing ? 'textarea' : 'input');
    if (this.password && field instanceof HTMLInputElement) field.type = 'password';
    this.field = field;
    field.value = this.typed;
    field.placeholder = this.shownPrompt;
    this.placeField();
    field.addEventListener('input', (event) => {
      // Half a Chinese word is no text yet; the input method would lose it.
      if (!(event as InputEvent).isComposing) this.take(field.value);
    });
    field.addEventListener('compositionend', () => this.take(field.value));
    field.addEventListener('keydown', (event) => this.press(event as KeyboardEvent));
    field.addEventListener('blur', () => this.blur());
    page.body.append(field);
    this.label.visible = false;
    field.focus();
    // Who types a number means that one, not more digits behind the old.
    if (this.allowed === DIGITS) field.select();
    // Not at the press: the keyboard would go, and with it what lies under the finger.
    stage.on('mouseup', this, this.leaveOutside);
    stage.on('resize', this, this.placeField);
  }

  override onDisable(): void {
    this.blur();
    super.onDisable();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    // Runs in the base constructor as well.
    if (!this.label) return;
    const top = this.growing ? (this.height - this.grown - this.lineHeight) / 2 : this.lines ? TOP : 0;
    this.ground.size(this.width, this.height);
    this.label.size(this.width - SIDE * 2, this.height - top * 2).pos(SIDE, top);
    this.grow();
    this.placeField();
  }

  private get lineHeight(): number {
    return Math.round(this.label.fontSize * LINE_HEIGHT);
  }

  private grow(): void {
    const needed = this.growing ? Math.max(0, this.label.textHeight - this.lineHeight) : 0;
    const more = needed - this.grown;
    if (more === 0) return;
    this.grown = needed;
    this.y -= more;
    this.height += more;
  }

  /** Lays the page input over the label, with the same look. */
  private placeField(): void {
    const { field, label } = this;
    if (!field || !stage.canvas) return;
    const canvas = stage.canvas.getBoundingClientRect();
    // The page stands higher while a keyboard takes its lower part.
    const { scrollX = 0, scrollY = 0 } = platform.page?.defaultView ?? {};
    const scale = canvas.width / stage.width;
    const from = label.localToGlobal({ x: 0, y: 0 });
    const to = label.localToGlobal({ x: label.width, y: label.height });
    const size = (label.fontSize * scale * (to.x - from.x)) / label.width;
    field.style.cssText = [
      'position:absolute;margin:0;border:0;outline:0;padding:0;background:transparent;resize:none;z-index:1',
      `left:${canvas.left + scrollX + from.x * scale}px;top:${canvas.top + scrollY + from.y * scale}px`,
      `width:${(to.x - from.x) * scale}px;height:${(to.y - from.y) * scale}px`,
      `font:${cssFont({ family: fonts.resolve(label.font), size, bold: label.bold })}`,
      `line-height:${LINE_HEIGHT};color:${this.ink};text-align:${label.align}`,
    ].join(';');
  }

  private take(value: string): void {
    this.text = value;
    this.event('input', this.typed);
  }

  private press(event: KeyboardEvent): void {
    if (event.key !== 'Enter' || this.lines || event.isComposing) return;
    event.preventDefault();
    this.event('enter', this.typed);
    this.blur();
  }

  private leaveOutside(event: PointerEvent): void {
    if (!this.contains(event.target)) this.blur();
  }

  private blur(): void {
    const { field } = this;
    if (!field) return;
    // What an input method has not finished counts as typed.
    this.text = field.value;
    this.field = null;
    field.remove();
    // Some phones leave the page where the keyboard has pushed it.
    platform.page?.defaultView?.scrollTo(0, 0);
    stage.offAllCaller(this);
    this.label.visible = true;
    this.event('blur', this.typed);
  }

  private accept(text: string): string {
    const characters = splitCharacters(text).filter((character) => this.accepts(character));
    return (this.maxChars > 0 ? characters.slice(0, this.maxChars) : characters).join('');
  }

  private accepts(character: string): boolean {
    if (character === '\n') return this.lines;
    return this.pattern === null || this.pattern.test(character);
  }

  private show(): void {
    const isEmpty = this.typed === '';
    this.label.color = isEmpty ? this.hintColor : this.ink;
    const typed = this.password ? '•'.repeat(splitCharacters(this.typed).length) : this.typed;
    this.label.text = isEmpty ? this.shownPrompt : typed;
    this.grow();
  }
}
