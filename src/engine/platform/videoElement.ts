import type { EventDispatcher } from '../display/EventDispatcher';
import { clock } from '../time/Clock';
import { platform } from './current';

const EVENTS = ['loadedmetadata', 'ended', 'error'] as const;
/** Without these, phones open their own player. */
const INLINE = ['playsinline', 'webkit-playsinline', 'x5-playsinline'] as const;

/** A film of the page that reports to `listener`; none where no film can be shown, which counts as an error. */
export function videoElement(listener: EventDispatcher): HTMLVideoElement | null {
  const element = platform.page?.createElement('video') ?? null;
  if (!element) {
    clock.atFrameEnd(listener, listener.event, ['error']);
    return null;
  }
  for (const attribute of INLINE) element.setAttribute(attribute, 'true');
  for (const type of EVENTS) element[`on${type}`] = () => listener.event(type);
  return element;
}

/** A browser that refuses to begin leaves the film paused; whoever waits for it asks again. */
export function playElement(element: HTMLVideoElement | null): void {
  element?.play().catch(() => undefined);
}

/** Stops the film and its download; no event follows. */
export function endElement(element: HTMLVideoElement | null, listener: EventDispatcher): void {
  clock.clear(listener, listener.event);
  if (!element) return;
  for (const type of EVENTS) element[`on${type}`] = null;
  element.pause();
  element.removeAttribute('src');
  element.load();
  element.remove();
}
