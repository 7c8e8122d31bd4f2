import 'pixi.js/unsafe-eval';
import { loader } from '../load/loader';
import { pictureUploader } from '../load/PictureSource';
import { uploadWith } from '../load/textures';
import { platform } from '../platform/current';
import { clock } from '../time/Clock';
import { ColorPipe } from './ColorPipe';
import { fitWindow } from './fitWindow';
import { pointer } from './Pointer';
import { listenToPage } from './pageInput';
import { type BatcherPipe, extensions, FilterPipe, FilterSystem, Ticker, WebGLRenderer } from './pixi';
import { stage } from './Stage';

export interface EngineOptions {
  width?: number;
  height?: number;
  background?: string;
}

const MAX_PIXEL_RATIO = 2;
/** Milliseconds between the steps of a hidden page. */
const HIDDEN_STEP = 50;

/** Gives the stage its canvas and starts the clock. Without a browser only the clock starts. */
export async function startEngine(options: EngineOptions = {}): Promise<void> {
  stage.designWidth = options.width ?? stage.designWidth;
  stage.designHeight = options.height ?? stage.designHeight;
  loader.onReloaded = (paths) => stage.reloadSkins(new Set(paths));
  const { page } = platform;
  if (page) await openCanvas(page, options.background ?? '#000000');
  runClock();
}

async function openCanvas(page: Document, background: string): Promise<void> {
  extensions.add(FilterSystem, FilterPipe, ColorPipe, pictureUploader);
  // The library's own loop would run beside the clock.
  Ticker.system.autoStart = false;
  Ticker.system.stop();

  const canvas = page.createElement('canvas');
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, background, antialias: false, skipExtensionImports: true });
  const { batch, colorFilter } = renderer.renderPipes as unknown as { batch: BatcherPipe; colorFilter: ColorPipe };
  colorFilter.direct(batch, renderer);
  canvas.style.cssText = 'position:absolute;display:block;touch-action:none;user-select:none;-webkit-user-select:none';
  page.body.style.margin = '0';
  page.body.style.overflow = 'hidden';
  page.body.style.background = background;
  page.body.append(canvas);
  stage.canvas = canvas;

  const { documentElement } = page;
  stage.drawWith(
    (view) => {
      Ticker.system.update(clock.now);
      renderer.render(view);
    },
    () => fitCanvas(canvas, renderer, documentElement),
  );
  uploadWith((source) => renderer.texture.initSource(source));
  fitWindow(page, stage);
  listenToPage(page, canvas, stage, pointer);
}

/** The renderer works in points of the stage; its resolution gives each pixel of the screen one of the canvas. */
function fitCanvas(canvas: HTMLCanvasElement, renderer: WebGLRenderer, window: HTMLElement): void {
  const scale = Math.min(window.clientWidth / stage.width, window.clientHeight / stage.height);
  const width = stage.width * scale;
  const height = stage.height * scale;
  const ratio = Math.min(window.ownerDocument.defaultView?.devicePixelRatio ?? 1, MAX_PIXEL_RATIO);
  renderer.resize(stage.width, stage.height, scale * ratio);
  canvas.style.width = `${width}px`;
  canvas.style.height = `${height}px`;
  canvas.style.left = `${(window.clientWidth - width) / 2}px`;
  canvas.style.top = `${(window.clientHeight - height) / 2}px`;
}

function runClock(): void {
  let last = platform.now();
  const step = () => {
    const now = platform.now();
    const passed = now - last;
    last = now;
    clock.step(passed);
  };
  const frame = () => {
    platform.requestFrame(frame);
    // Screens do not keep their beat exactly; a frame that comes a little early counts.
    if (platform.now() - last >= 1000 / stage.frameRate - 3) step();
  };
  platform.requestFrame(frame);
  platform.startInterval(HIDDEN_STEP, () => {
    if (stage.hidden) step();
  });
}
