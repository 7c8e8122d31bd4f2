import { type ColorFilter, offFilter } from '../display/ColorFilter';
import type { Node } from '../display/Node';
import { sides } from '../display/sides';
import { Label } from '../text/Label';
import { StatePicture } from './StatePicture';

/** Short labels look lost on a wide button: two characters stand apart by this part of their size. */
const pairSpacing = 0.3;
/** Labels keep this distance from the edges of all but very narrow buttons. */
const EDGE = 8;
const WIDE = 120;

/**
 * A picture with a label that takes clicks. The states lie one below the other in the picture: normal, under the
 * pointer, pressed or selected; with two states: normal, pressed or selected.
 */
export class Button extends StatePicture {
  private isSelected = false;
  private isOver = false;
  private isDown = false;
  private caption: Label | undefined = undefined;
  private colors: readonly string[] = ['#fff6e2'];
  private padding = '';
  private spacing: number | undefined = undefined;

  get selected(): boolean {
    return this.isSelected;
  }
  set selected(value: boolean) {
    if (value === this.isSelected) return;
    this.isSelected = value;
    this.showLook();
  }

  /** The label itself, for those that need its style or place. */
  get text(): Label {
    this.caption ??= this.createLabel();
    return this.caption;
  }

  get label(): string {
    return this.caption?.text ?? '';
  }
  set label(value: string) {
    if (value === this.label) return;
    this.text.text = value;
    this.spaceLabel();
  }

  get labelSize(): number {
    return this.text.fontSize;
  }
  set labelSize(value: number) {
    this.text.fontSize = value;
    this.spaceLabel();
  }

  get labelBold(): boolean {
    return this.text.bold;
  }
  set labelBold(value: boolean) {
    this.text.bold = value;
  }

  get labelFont(): string {
    return this.text.font;
  }
  set labelFont(value: string) {
    this.text.font = value;
  }

  /** "normal,over,selected"; a missing one is as the one before. */
  get labelColors(): string {
    return this.colors.join(',');
  }
  set labelColors(value: string) {
    this.colors = value.split(',');
    this.showLook();
  }

  get labelStroke(): number {
    return this.text.stroke;
  }
  set labelStroke(value: number) {
    this.text.stroke = value;
  }

  get labelStrokeColor(): string {
    return this.text.strokeColor;
  }
  set labelStrokeColor(value: string) {
    this.text.strokeColor = value;
  }

  /** "top,right,bottom,left" */
  get labelPadding(): string {
    return this.padding;
  }
  set labelPadding(value: string) {
    this.padding = value;
    this.placeLabel();
  }

  /** Points between the characters; unset: two Chinese characters stand apart, others do not. */
  get labelSpacing(): number | undefined {
    return this.spacing;
  }
  set labelSpacing(value: number | undefined) {
    this.spacing = value;
    this.spaceLabel();
  }

  /** A button takes input without any listener, too: it shows that it is pressed. */
  override hasListener(type: string): boolean {
    return type === 'mousedown' || super.hasListener(type);
  }

  override event(type: string, data?: unknown): boolean {
    this.followPointer(type);
    return super.event(type, data);
  }

  /** Signs keep their drawing in shades of grey; plates that stretch carry words, which must stay readable. */
  protected override get grayLook(): ColorFilter {
    return this.sliceGrid ? offFilter : super.grayLook;
  }

  protected override get state(): number {
    if (this.isHeld) return this.states - 1;
    return this.isOver && this.states === 3 ? 1 : 0;
  }

  protected override measureWidth(): number {
    const [, right, , left] = sides(this.padding);
    return super.measureWidth() || (this.caption ? this.caption.textWidth + left + right : 0);
  }

  protected override measureHeight(): number {
    const [top, , bottom] = sides(this.padding);
    return super.measureHeight() || (this.caption ? this.caption.textHeight + top + bottom : 0);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.placeLabel();
  }

  /** Only the label counts for the natural size. */
  protected override childChanged(child: Node): void {
    if (child === this.caption) super.childChanged(child);
  }

  /** Looks pressed. */
  private get isHeld(): boolean {
    return this.isSelected || this.isDown;
  }

  private followPointer(type: string): void {
    if (type === 'mouseover') this.isOver = true;
    else if (type === 'mousedown') this.isDown = true;
    else if (type === 'mouseup') this.isDown = false;
    else if (type === 'mouseout') {
      this.isOver = false;
      this.isDown = false;
    } else return;
    this.showLook();
  }

  private showLook(): void {
    this.stateChanged();
    if (!this.caption) return;
    const place = this.isHeld ? 2 : this.isOver ? 1 : 0;
    this.caption.color = this.colors[Math.min(place, this.colors.length - 1)]!;
  }

  private createLabel(): Label {
    const label = new Label();
    label.font = 'serif';
    label.bold = true;
    label.fontSize = 32;
    label.color = this.colors[0]!;
    label.align = 'center';
    label.valign = 'middle';
    label.overflow = 'shrink';
    this.caption = label;
    this.addChildAt(label, 0);
    this.placeLabel();
    this.showLook();
    return label;
  }

  private placeLabel(): void {
    if (!this.caption) return;
    const [top, right, bottom, left] = sides(this.padding);
    const edge = this.width > WIDE ? EDGE : 0;
    const x = Math.max(left, edge);
    this.caption.pos(x, top).size(this.width - x - Math.max(right, edge), this.height - top - bottom);
  }

  private spaceLabel(): void {
    if (!this.caption) return;
    const { text, fontSize } = this.caption;
    const pair = /^\p{Script=Han}{2}$/u.test(text);
    this.caption.letterSpacing = this.spacing ?? (pair ? Math.round(fontSize * pairSpacing) : 0);
  }
}
