import { EventDispatcher } from '../display/EventDispatcher';
import type { Rect } from '../display/geometry';
import { platform } from './current';
import { placeElement } from './placeElement';

/** A picture of the page above the canvas, for what must lie over a `PageVideo`. Event: `click`. */
export class PageImage extends EventDispatcher {
  private readonly element = platform.page?.createElement('img') ?? null;

  /** The place counts in points of the page. */
  constructor(url: string, place: Rect) {
    super();
    if (!this.element) return;
    placeElement(this.element, place);
    this.element.src = url;
    this.element.addEventListener('click', () => this.event('click'));
    platform.page?.body.append(this.element);
  }

  remove(): void {
    this.element?.remove();
  }
}
