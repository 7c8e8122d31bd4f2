import { EventDispatcher } from '../display/EventDispatcher';
import type { Rect } from '../display/geometry';
import { platform } from './current';
import { placeElement } from './placeElement';
import { endElement, playElement, videoElement } from './videoElement';

/**
 * A film that the page itself shows above the canvas. It begins as soon as it can and takes no input. Events:
 * `loadedmetadata`, `ended`, `error`.
 */
export class PageVideo extends EventDispatcher {
  private element: HTMLVideoElement | null;

  /** The place counts in points of the page. */
  constructor(url: string, place: Rect) {
    super();
    this.element = videoElement(this);
    if (!this.element) return;
    placeElement(this.element, place);
    this.element.style.pointerEvents = 'none';
    this.element.autoplay = true;
    this.element.src = url;
    platform.page?.body.append(this.element);
  }

  get paused(): boolean {
    return this.element?.paused ?? true;
  }

  get readyState(): number {
    return this.element?.readyState ?? 0;
  }

  play(): void {
    playElement(this.element);
  }

  remove(): void {
    endElement(this.element, this);
    this.element = null;
  }
}
