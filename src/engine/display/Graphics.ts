/*
 * Collects shapes in one PixiJS graphics object: a method lays down a path, then fills or strokes
 * it at once. Closed shapes go through paint, lines are stroked directly. What is drawn stays and
 * adds up until clear, so a redraw begins with that.
 */
import { PixiGraphics } from './pixi';

const DEGREES = Math.PI / 180;

/** Simple shapes drawn on a node, below its children. Colours are texts such as "#ff0000". */
export class Graphics {
  readonly view = new PixiGraphics();

  clear(): this {
    this.view.clear();
    return this;
  }

  drawRect(
    x: number,
    y: number,
    w: number,
    h: number,
    fill: string | null,
    line?: string | null,
    lineWidth?: number,
  ): this {
    this.view.rect(x, y, w, h);
    return this.paint(fill, line, lineWidth);
  }

  drawLine(x1: number, y1: number, x2: number, y2: number, color: string, width = 1): this {
    this.view.moveTo(x1, y1).lineTo(x2, y2).stroke({ color, width });
    return this;
  }

  /** An open line through x1, y1, x2, y2 … */
  drawLines(points: readonly number[], color: string, width = 1): this {
    // The false keeps the last point from being joined to the first; drawPoly leaves it out and
    // closes.
    this.view.poly([...points], false).stroke({ color, width });
    return this;
  }

  drawPoly(points: readonly number[], fill: string | null, line?: string | null, lineWidth?: number): this {
    this.view.poly([...points]);
    return this.paint(fill, line, lineWidth);
  }

  drawCircle(x: number, y: number, r: number, fill: string | null, line?: string | null, lineWidth?: number): this {
    this.view.circle(x, y, r);
    return this.paint(fill, line, lineWidth);
  }

  /** Degrees run clockwise, 0 points right. */
  drawPie(x: number, y: number, r: number, from: number, to: number, fill: string): this {
    if (to - from >= 360) return this.drawCircle(x, y, r, fill);
    // An empty or backward span, such as 90 to 45, draws nothing.
    if (to <= from) return this;
    this.view
      .moveTo(x, y)
      .arc(x, y, r, from * DEGREES, to * DEGREES)
      .closePath();
    return this.paint(fill);
  }

  private paint(fill: string | null, line?: string | null, width = 1): this {
    // The fill comes first, or it would cover the inner half of the line.
    if (fill) this.view.fill(fill);
    if (line) this.view.stroke({ color: line, width });
    return this;
  }
}
