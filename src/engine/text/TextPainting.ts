import type { WebGLRenderer } from '../display/pixi';
import type { Line, TextLayout } from './layoutText';
import { TextPage } from './TextPage';
import type { TextView } from './TextView';

/** Long texts are cut into textures of about this height, since graphics cards have a limit. */
const PAGE_PIXELS = 2000;
const MAX_PIXELS = 4000;
const NUMBERS = /[\d.,:%/+\-\s万亿]/g;

/** What the graphics card holds of one text: no texture for an empty one, several for a very long one. */
export class TextPainting {
  readonly pages: TextPage[] = [];
  private version = -1;
  private resolution = 0;
  private text = '';

  constructor(private readonly renderer: WebGLRenderer) {}

  /** False while it shows nothing, or what the text was before. */
  isCurrent(view: TextView): boolean {
    return this.version === view.version && this.resolution === this.renderer.resolution;
  }

  /** Only colours or the place have changed: the browser knows the characters, and draws them fast. */
  knows(view: TextView): boolean {
    return this.pages.length > 0 && this.text === textOf(view);
  }

  /** Paints what changed; true when there are more or fewer pages than before. */
  refresh(view: TextView): boolean {
    const before = this.pages.length;
    const layout = view.owner.textLayout;
    if (!this.isCurrent(view)) {
      this.version = view.version;
      this.resolution = this.renderer.resolution;
      this.paint(view, layout);
    }
    const { x, y, clip } = view.owner.textPlace;
    for (const page of this.pages) page.place(x, y, clip);
    return this.pages.length !== before;
  }

  /**
   * For a text that can't be painted yet. A count that comes late, or a line that is still being written, may stand as it was;
   * another one's words may not. True when something has gone.
   */
  drop(view: TextView): boolean {
    const [before, now] = [this.text, textOf(view)].map((text) => text.replace(NUMBERS, ''));
    if (this.pages.length === 0 || now!.startsWith(before!)) return false;
    this.destroy();
    return true;
  }

  destroy(): void {
    for (const page of this.pages) page.destroy();
    this.pages.length = 0;
  }

  private paint(view: TextView, layout: TextLayout): void {
    const { scale, turned = false } = layout;
    const width = turned ? layout.height : layout.width;
    const resolution = Math.min(this.resolution, MAX_PIXELS / width);
    this.text = textOf(view);
    const parts = this.cut(layout.lines, PAGE_PIXELS / resolution);
    while (this.pages.length > parts.length) this.pages.pop()!.destroy();
    parts.forEach((lines, index) => {
      this.pages[index] ??= this.addPage(view);
      this.pages[index].paint(lines, { width, scale, resolution, turned });
    });
  }

  private addPage(view: TextView): TextPage {
    const page = new TextPage(this.renderer);
    page.quad.renderable = view;
    page.quad.transform = view.groupTransform;
    page.quad.roundPixels = view._roundPixels;
    return page;
  }

  private cut(lines: readonly Line[], height: number): Line[][] {
    const parts: Line[][] = [];
    let end = Number.NEGATIVE_INFINITY;
    for (const line of lines) {
      if (line.y + line.height > end) {
        parts.push([]);
        end = line.y + height;
      }
      parts.at(-1)!.push(line);
    }
    return parts;
  }
}

function textOf({ owner }: TextView): string {
  return owner.textLayout.lines.flatMap(({ spans }) => spans.map(({ text }) => text)).join('');
}
