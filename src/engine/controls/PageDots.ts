/*
 * Draws a row of diamonds, one per page, and redraws the whole row when the count or the chosen
 * index is set.
 */
import { Box } from '../display/Box';

const pitch = 28;
const radius = 7;
const chosenRadius = 10;

/** Tells which of several pages is shown, with a small diamond for each. */
export class PageDots extends Box {
  private pages = 0;
  private selected = 0;

  get count(): number {
    return this.pages;
  }
  set count(value: number) {
    this.pages = Math.max(0, value);
    this.draw();
    this.contentChanged();
  }

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(value: number) {
    // Not limited to the count: an index outside it leaves no diamond chosen. The measured size
    // depends on the count alone, so no content change is reported here.
    this.selected = value;
    this.draw();
  }

  protected override measureWidth(): number {
    return this.pages * pitch;
  }

  protected override measureHeight(): number {
    return pitch;
  }

  private draw(): void {
    const { graphics } = this;
    graphics.clear();
    const y = pitch / 2;
    for (let page = 0; page < this.pages; page++) {
      const chosen = page === this.selected;
      // Centres lie half a pitch inside their share of the width: 14, 42, 70.
      const x = (page + 0.5) * pitch;
      const r = chosen ? chosenRadius : radius;
      graphics.drawPoly([x, y - r, x + r, y, x, y + r, x - r, y], chosen ? '#c7a05a' : '#4b6d76');
    }
  }
}
