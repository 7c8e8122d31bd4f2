import type { Rect } from '../display/geometry';
import { ViewContainer } from '../display/pixi';
import type { TextLayout } from './layoutText';
import './TextPipe';

/** The control behind a text on the screen. */
export interface TextOwner {
  /** The lines as they are now. */
  readonly textLayout: TextLayout;
  /** Where the text stands in the control, and what of it is shown. */
  readonly textPlace: { x: number; y: number; clip: Rect | null };
  /** Glyphs arrived: the text must be measured and drawn again if it has any of them. */
  fontsChanged(affected: (text: string) => boolean): void;
}

/**
 * A text in the PixiJS scene. It is painted only when it is about to be shown: texts that change while they are
 * hidden, or several times between two frames, cost nothing.
 */
export class TextView extends ViewContainer {
  override readonly renderPipeId = 'engineText';
  override batched = true;
  /** Grows when the text must be painted again. */
  version = 0;

  constructor(readonly owner: TextOwner) {
    super({ label: 'text' });
    this.allowChildren = true;
    this.roundPixels = true;
  }

  /** The characters or their colours changed. */
  repaint(): void {
    this.version++;
    this.onViewUpdate();
  }

  /** The painted text stands elsewhere in its control. */
  move(): void {
    this.onViewUpdate();
  }

  protected override updateBounds(): void {
    const { width, height } = this.owner.textLayout;
    const { x, y } = this.owner.textPlace;
    this._bounds.set(x, y, x + width, y + height);
  }
}
