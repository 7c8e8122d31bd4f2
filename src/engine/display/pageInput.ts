/*
 * Turns browser events into calls on the pointer and events of the stage, with places and wheel
 * distances converted from page pixels to stage points. Pointer events pass through one filter
 * that follows a single pointer from its press to its release or loss. Keys are listened to on the
 * window, and held back while a text field of the page is in use.
 */
import { isTyping } from './fitWindow';
import type { Pointer } from './Pointer';
import type { Stage } from './Stage';

/** Hands the page's pointer, wheel, key and visibility events over to the stage. */
export function listenToPage(page: Document, canvas: HTMLCanvasElement, stage: Stage, pointer: Pointer): void {
  listenToPointer(canvas, stage, pointer);
  const window = page.defaultView ?? canvas.ownerDocument.defaultView!;
  for (const type of ['keydown', 'keyup'] as const) {
    window.addEventListener(type, ({ ctrlKey, shiftKey, keyCode }) => {
      if (!isTyping(page)) stage.event(type, { ctrl: ctrlKey, shift: shiftKey, keyCode });
    });
  }
  page.addEventListener('visibilitychange', () => stage.event('visibility', !page.hidden));
}

function listenToPointer(canvas: HTMLCanvasElement, stage: Stage, pointer: Pointer): void {
  /** The pointer that counts; further touches are ignored until it is gone. */
  let counted: number | null = null;

  const listen = (type: PointerEventName, act: (x: number, y: number, event: globalThis.PointerEvent) => void) => {
    canvas.addEventListener(type, (event) => {
      // With nothing pressed every pointer passes, so a mouse can move about without a press.
      if (counted !== null && event.pointerId !== counted) return;
      const box = canvas.getBoundingClientRect();
      // The box is measured at each event, so a moved or resized canvas still gives the right
      // place. On a canvas 450 wide with a stage of 900, 100 pixels from the left become 200
      // points.
      const x = ((event.clientX - box.left) * stage.width) / box.width;
      const y = ((event.clientY - box.top) * stage.height) / box.height;
      act(x, y, event);
    });
  };

  listen('pointerdown', (x, y, event) => {
    if (event.button !== 0) return;
    counted = event.pointerId;
    // A touch would otherwise never leave the canvas.
    if (canvas.hasPointerCapture(event.pointerId)) canvas.releasePointerCapture(event.pointerId);
    pointer.down(x, y);
  });
  listen('pointermove', (x, y) => pointer.move(x, y));
  listen('pointerup', (x, y, event) => {
    if (event.button !== 0) return;
    // Freed before the pointer is told, so that the next touch counts.
    counted = null;
    if (pointer.isDown) pointer.up(x, y);
    if (event.pointerType !== 'mouse') pointer.lift();
  });
  for (const type of ['pointerleave', 'pointercancel'] as const) {
    listen(type, (_x, _y, event) => {
      // After a touch has ended its pointer leaves as well; that is no loss of the canvas.
      if (event.pointerType !== 'mouse' && counted === null) return;
      // If this stayed set after a cancelled touch, a later touch with another id would be
      // ignored.
      counted = null;
      pointer.leave();
    });
  }
  // Passive, so the handler cannot stop the page's own scrolling.
  canvas.addEventListener('wheel', (event) => listenToWheel(event, canvas, stage), { passive: true });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
}

type PointerEventName = 'pointerdown' | 'pointermove' | 'pointerup' | 'pointerleave' | 'pointercancel';

const LINE = 40;

function listenToWheel(event: WheelEvent, canvas: HTMLCanvasElement, stage: Stage): void {
  // Deltas not given in pixels count 40 pixels for each unit.
  const lines = event.deltaMode === event.DOM_DELTA_PIXEL ? 1 : LINE;
  // Three lines on a canvas 800 high with a stage of 1600 give 3 * 40 * 2 = 240 points; both
  // directions use this factor.
  const points = (lines * stage.height) / canvas.clientHeight;
  stage.event('wheel', { deltaX: event.deltaX * points, deltaY: event.deltaY * points });
}
