import { writeEffectFile } from '../../src/gfx/effect/writeEffectFile';
import { writeSkeletonFile } from '../../src/gfx/skeleton/writeSkeletonFile';
import { drawAction, drawEffect, drawPicture, naturalSize } from '../art/src';
import type { Way } from '../art/src/actions';
import { type Picture, paint } from '../art/src/canvas';
import { boat } from '../art/src/nature';
import type { ActionSheet, Frame } from '../art/src/sheets';

const FRAMES_PER_SECOND = 12;
/** On maps a figure turns to all sides; such a body has the model's number and two digits more. */
const MAP_BODY = /^(\d{7})02$/;
const MAP_WAYS: readonly Way[] = [0, 1, 2, 3, 4];
const MAP_HEIGHT = 120;

/** The effect of a divine weapon ends like the weapon's own number. */
const WEAPON_EFFECT = /^4910(\d{3})$/;
const WEAPON_SIZE = 260;
const FLOAT = { frames: 18, height: 8 };

interface Turn {
  way: number;
  frames: readonly Frame[];
}

/** A moving picture: the image with all frames, and the file that says where they lie. */
export interface Motion {
  picture: Picture;
  frames: Uint8Array;
}

/** Where frames lie in their picture, and which belong to which direction. */
function frameFile(turns: readonly Turn[]): Uint8Array {
  const all = turns.flatMap(({ frames }) => frames);
  return writeEffectFile({
    framesPerSecond: FRAMES_PER_SECOND,
    images: all.map(({ offsetX, offsetY, ...rect }) => ({
      ...rect,
      offX: Math.round(offsetX),
      offY: Math.round(offsetY),
    })),
    actions: turns.map(({ way, frames }) => ({ way, front: 0, images: frames.map((frame) => all.indexOf(frame)) })),
  });
}

const single = ({ picture, frames }: ActionSheet): Motion => ({ picture, frames: frameFile([{ way: 0, frames }]) });

/** The boat of the river campaign looks the same from all sides. */
const BOAT = { model: '2100000', width: 190, height: 110, waterline: 84 };

function rivercraft(): Motion {
  const { width, height, waterline } = BOAT;
  const picture = paint(width, height, 1, (pen) => boat(pen, width / 2, waterline, width * 0.9));
  const frame = { x: 0, y: 0, width, height, offsetX: -width / 2, offsetY: -waterline };
  return { picture, frames: frameFile(MAP_WAYS.map((way) => ({ way, frames: [frame] }))) };
}

/** A divine weapon floats up and down. */
function floatingWeapon(number: string): Motion {
  const picture = drawPicture(`res/icon/item/620${number}.png`, { width: WEAPON_SIZE });
  const frames = Array.from({ length: FLOAT.frames }, (_, i) => ({
    x: 0,
    y: 0,
    width: WEAPON_SIZE,
    height: WEAPON_SIZE,
    offsetX: -WEAPON_SIZE / 2,
    offsetY: -WEAPON_SIZE / 2 + Math.sin((i / FLOAT.frames) * 2 * Math.PI) * FLOAT.height,
  }));
  return { picture, frames: frameFile([{ way: 0, frames }]) };
}

/** The directions of a map figure, one sheet below the other. */
function stacked(sheets: readonly ActionSheet[]): Motion {
  const tops = sheets.map((_, i) => sheets.slice(0, i).reduce((sum, { picture }) => sum + picture.height, 0));
  const width = Math.max(...sheets.map(({ picture }) => picture.width));
  const height = sheets.reduce((sum, sheet) => sum + sheet.picture.height, 0);
  const picture = paint(width, height, 1, (pen) => {
    sheets.forEach((sheet, i) => {
      pen.drawImage(sheet.picture, 0, tops[i] ?? 0);
    });
  });
  const turns = sheets.map(({ frames }, way) => ({
    way,
    frames: frames.map((frame) => ({ ...frame, y: frame.y + (tops[way] ?? 0) })),
  }));
  return { picture, frames: frameFile(turns) };
}

/** The effect or the action behind a path without extension, or nothing when it names neither. */
export function drawMotion(path: string): Motion | undefined {
  const effect = /^res\w+\/model\/magic\/atlas\/(\w+)$/.exec(path)?.[1];
  const weapon = effect && WEAPON_EFFECT.exec(effect)?.[1];
  if (weapon) return floatingWeapon(weapon);
  if (effect) return single(drawEffect(effect));
  const [, action, body] = /^resself\/model\/role\/(\w+)\/(\w+)$/.exec(path) ?? [];
  if (!action || !body) return undefined;
  const model = MAP_BODY.exec(body)?.[1];
  if (model === BOAT.model) return rivercraft();
  if (model) return stacked(MAP_WAYS.map((way) => drawAction(model, action, way, MAP_HEIGHT)));
  return single(drawAction(body, action));
}

/** Breathing: the picture as one part that stands on its feet. */
export function skeletonFile(path: string): Uint8Array {
  const { width, height } = naturalSize(path.replace(/\.sk$/, '.png'));
  const key = (time: number, scaleX: number, scaleY: number) => ({
    time,
    scaleX,
    scaleY,
    x: 0,
    y: 0,
    degrees: 0,
    alpha: 1,
  });
  const breath = [key(0, 1, 1), key(1600, 1.01, 1.01), key(3200, 1, 1)];
  return writeSkeletonFile({
    parts: [{ parent: -1, x: 0, y: 0, width, height, pivotX: Math.round(width / 2), pivotY: height }],
    animations: [{ name: 'stand', length: 3200, keys: [breath] }],
  });
}
