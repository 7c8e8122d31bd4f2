/*
 * Compares the engine's script time per frame with that of the bare drawing library, for two
 * scenes: many moving images and a few changing labels. Each scene is built twice, on the engine's
 * stage and in a container of the library, and compare times both with the same frame numbers. The
 * scenes run one after the other on the same two canvases, so both sides are emptied in between.
 * Only the ratio has a limit, as the milliseconds depend on the machine.
 */
import { Container, Sprite, Text, type Texture, WebGLRenderer } from 'pixi.js';
import { Box, clock, Image, Label, loader, stage, startEngine } from '../../src/engine';
import type { Measure } from '../bench';
import { median, scriptTime } from '../measure';

const IMAGES = 3000;
const LABELS = 20;
const ROUNDS = 21;
const FRAMES = 300;
/**
 * The engine may take a quarter more time than the library alone.
 */
const LIMIT = 1.25;

/** The same picture twice: a frame's script with the engine, and with the drawing library alone. */
interface Rivals {
  engine(frame: number): void;
  bare(frame: number): void;
}

/** Milliseconds of script in a frame. */
function measure(draw: (frame: number) => void, canvas: HTMLCanvasElement): number {
  let total = 0;
  for (let frame = 0; frame < FRAMES; frame++) total += scriptTime(() => draw(frame), canvas);
  return total / FRAMES;
}

async function compare(name: string, { engine, bare }: Rivals, canvas: HTMLCanvasElement): Promise<Measure[]> {
  const times: { engine: number; bare: number }[] = [];
  // Runs once more than ROUNDS, since the first is dropped below.
  for (let round = 0; round <= ROUNDS; round++) {
    // Both are timed within one round, so that a slow spell of the machine tends to hit both.
    times.push({ engine: measure(engine, stage.canvas!), bare: measure(bare, canvas) });
    // Gives the browser a turn between rounds.
    await new Promise((resolve) => setTimeout(resolve));
  }
  // The first round warms up.
  const counted = times.slice(1);
  // The median of each round's ratio, not the ratio of the medians. With 2, 6 and 3 ms against 1,
  // 3 and 2 the ratios are 2, 2 and 1.5, so the result is 2; the medians 3 and 2 would give 1.5.
  const ratio = median(counted.map((time) => time.engine / time.bare));
  return [
    { name, value: median(counted.map((time) => time.engine)), unit: 'ms' },
    { name: `${name}, against the drawing library alone`, value: ratio, unit: 'x', limit: LIMIT },
  ];
}

/** Small pictures, so that script and not the filling of pixels is measured. */
async function loadPictures(): Promise<string[]> {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 8;
  const context = canvas.getContext('2d')!;
  // One canvas serves for all four colours: each data URL is taken before the next colour covers
  // it.
  const paths = ['#c33', '#3c3', '#33c', '#cc3'].map((color) => {
    context.fillStyle = color;
    context.fillRect(0, 0, 8, 8);
    return canvas.toDataURL();
  });
  const files = paths.map((url) => ({ url, type: 'image' as const }));
  // The sprites take their textures from the loader at once, so loading must be over before they
  // are made.
  await new Promise<void>((resolve) => loader.load(files, () => resolve()));
  return paths;
}

/**
 * Wraps round, so x stays within 0 to 889: image 30 in frame 100 is at (1110 + 200) % 890 = 420.
 */
const placeX = (i: number, frame: number) => (i * 37 + frame * 2) % 890;
const placeY = (i: number, frame: number) => (i * 53 + frame) % 1590;

function movingImages(paths: readonly string[], root: Container, renderer: WebGLRenderer): Rivals {
  const box = stage.addChild(new Box());
  const images = Array.from({ length: IMAGES }, (_, i) => box.addChild(new Image(paths[i % paths.length])));
  const sprites = Array.from({ length: IMAGES }, (_, i) =>
    root.addChild(new Sprite(loader.get(paths[i % paths.length]!) as Texture)),
  );
  // Two loops, so that the engine's and the library's objects are compiled apart.
  return {
    engine(frame) {
      for (let i = 0; i < IMAGES; i++) {
        const image = images[i]!;
        image.x = placeX(i, frame);
        image.y = placeY(i, frame);
      }
      // The engine draws in its step, as the library does in render, so each side's time holds its
      // whole frame.
      clock.step(16);
    },
    bare(frame) {
      for (let i = 0; i < IMAGES; i++) {
        const sprite = sprites[i]!;
        sprite.x = placeX(i, frame);
        sprite.y = placeY(i, frame);
      }
      renderer.render(root);
    },
  };
}

function changingLabels(root: Container, renderer: WebGLRenderer): Rivals {
  const labels = Array.from({ length: LABELS }, (_, i) => stage.addChild(new Label().pos(20, i * 40)));
  const texts = Array.from({ length: LABELS }, (_, i) => {
    // Takes the font size from the label, so that both sides draw letters of the same size.
    const text = root.addChild(new Text({ style: { fontSize: labels[i]!.fontSize, fill: '#ffffff' } }));
    text.position.set(20, i * 40);
    return text;
  });
  return {
    engine(frame) {
      // Grows by 7 with each frame, so no label can keep its text: label 3 shows 3, then 10, then
      // 17.
      for (let i = 0; i < LABELS; i++) labels[i]!.text = `战力 ${frame * 7 + i}`;
      clock.step(16);
    },
    bare(frame) {
      for (let i = 0; i < LABELS; i++) texts[i]!.text = `战力 ${frame * 7 + i}`;
      renderer.render(root);
    },
  };
}

/** What the engine costs on top of the drawing library. */
export default async function barePixi(): Promise<Measure[]> {
  await startEngine();
  const paths = await loadPictures();
  // The frames are driven from here.
  stage.frameRate = 0.001;
  const canvas = document.createElement('canvas');
  const renderer = new WebGLRenderer();
  // Canvas pixels for each point of the stage, so that both canvases have the same size in pixels:
  // 900 for a width of 450 would give 2.
  const resolution = stage.canvas!.width / stage.width;
  const { width, height } = stage;
  await renderer.init({ canvas, width, height, resolution, antialias: false, skipExtensionImports: true });
  const root = new Container();

  const images = await compare(`${IMAGES} moving images`, movingImages(paths, root, renderer), canvas);
  // Otherwise the images would still be drawn, and timed, along with the labels.
  stage.destroyChildren();
  root.removeChildren();
  const labels = await compare(`${LABELS} changing labels`, changingLabels(root, renderer), canvas);
  return [...images, ...labels];
}
