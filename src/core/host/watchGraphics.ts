import { clock, fonts, platform, stage } from '../../engine';

/** A phone takes the graphics memory away when another app needs it, and gives it back within moments. */
const COMES_BACK_WITHIN = 5000;
const LOOK =
  'position:fixed;inset:0;z-index:2;display:flex;align-items:center;justify-content:center;text-align:center;color:#f0ddac;' +
  'background:#1f323b;font-size:22px;';

/** Where the graphics memory doesn't come back the screen stays dark, and only a new start helps: the page says so. */
export function watchGraphics(): void {
  const { canvas } = stage;
  canvas?.addEventListener('webglcontextlost', () =>
    clock.once(COMES_BACK_WITHIN, canvas, offerStart, ['灯灭了，轻触屏幕重新点上']),
  );
  canvas?.addEventListener('webglcontextrestored', () => clock.clear(canvas, offerStart));
}

/** Some browsers can't draw, and some only when much else is open. */
export function tellOfNoGraphics(): void {
  offerStart('这里点不亮灯：换个浏览器，或轻触屏幕再试');
}

function offerStart(text: string): void {
  const { page } = platform;
  const note = page?.createElement('div');
  if (!note) return;
  note.style.cssText = LOOK;
  note.style.fontFamily = fonts.default;
  note.textContent = text;
  note.addEventListener('click', () => platform.reloadPage());
  page?.body.append(note);
}
