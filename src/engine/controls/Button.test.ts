/*
 * Checks buttons and a check box through the shared `stage`, `pointer` and `clock`. Before each
 * test the platform is set to answer requests with a made-up picture of 200 x 180 and a new button
 * goes on the stage; afterwards both are undone. Tests that need the picture set `skin` and wait
 * for `loadSkin`; the others make do with a size or a label.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Box } from '../display/Box';
import { pointer } from '../display/Pointer';
import type { PointerEvent } from '../display/PointerEvent';
import type { Texture } from '../display/pixi';
import { stage } from '../display/Stage';
import { loader } from '../load/loader';
import { usePlatform } from '../platform/current';
import { headlessPlatform } from '../platform/headless';
import { clock } from '../time/Clock';
import { Button } from './Button';
import { CheckBox } from './CheckBox';

/** The head of a picture file, which tells its size. */
function pictureFile(width: number, height: number): ArrayBuffer {
  // Six big-endian words fill bytes 0 to 23, with the width at byte 16 and the height at byte 20;
  // the other nine bytes stay 0.
  const file = new DataView(new ArrayBuffer(33));
  const words = [0x89504e47, 0x0d0a1a0a, 13, 0x49484452, width, height];
  for (const [i, word] of words.entries()) file.setUint32(4 * i, word);
  return file.buffer as ArrayBuffer;
}

const skin = 'res/common/button/three.png';
let button: Button;

async function loadSkin(): Promise<void> {
  // The answer arrives in a microtask: each round lets waiting tasks run, then moves the clock on
  // by 16 ms.
  for (let i = 0; i < 10; i++) {
    await new Promise((resolve) => setTimeout(resolve));
    clock.step(16);
  }
}

/** The part of the picture that is shown, counted from above. */
function shownState(of: Button): number {
  // With three states a frame is 60 high, so the last one, at y 120, gives 120 / 60 = 2.
  const { frame } = (of as unknown as { view: { texture: Texture } }).view.texture;
  return frame.y / frame.height;
}

beforeEach(() => {
  usePlatform({ http: (_request, done) => queueMicrotask(() => done(true, pictureFile(200, 180))) });
  button = stage.addChild(new Button());
});
afterEach(() => {
  button.destroy();
  loader.release(skin);
  usePlatform(headlessPlatform());
});

describe('a button', () => {
  it('has the size of one state of its picture, unless it has its own', async () => {
    button.skin = skin;
    button.states = 3;
    expect([button.width, button.height]).toEqual([0, 0]);
    await loadSkin();
    expect([button.width, button.height]).toEqual([200, 60]);
    button.width = 300;
    expect([button.width, button.height]).toEqual([300, 60]);
  });

  // Held or selected shows state `states - 1`, so a single state stays at 0. Only three states
  // have a picture for the pointer being over, which is why releasing gives 1 there and 0 with
  // two.
  it.each<[1 | 2 | 3, number[]]>([
    [1, [0, 0, 0, 0, 0]],
    [2, [0, 1, 0, 0, 1]],
    [3, [1, 2, 1, 0, 2]],
  ])('with %i states shows them under the pointer, pressed, released, left and selected', async (states, expected) => {
    button.skin = skin;
    button.states = states;
    await loadSkin();
    const shown: number[] = [];
    const look = () => shown.push(shownState(button));
    pointer.move(5, 5);
    look();
    pointer.down(5, 5);
    look();
    pointer.up(5, 5);
    look();
    pointer.move(500, 500);
    look();
    button.selected = true;
    look();
    expect(shown).toEqual(expected);
  });

  it('colours its label by state', () => {
    button.size(100, 40);
    button.label = '确定';
    button.labelColors = '#111111,#222222,#333333';
    const colors = [button.text.color];
    pointer.move(5, 5);
    colors.push(button.text.color);
    button.selected = true;
    colors.push(button.text.color);
    pointer.move(500, 500);
    // Still selected, the button asks for the third colour; with one in the list the index is
    // capped at 0.
    button.labelColors = '#444444';
    colors.push(button.text.color);
    expect(colors).toEqual(['#111111', '#222222', '#333333', '#444444']);
  });

  // Two Chinese characters at size 40 stand 40 * 0.3 = 12 apart, unless a spacing is set, which
  // wins.
  it.each([
    ['确定', undefined, 12],
    ['一键领取', undefined, 0],
    ['OK', undefined, 0],
    ['确定', 3, 3],
  ])('spaces the label "%s"', (label, spacing, expected) => {
    button.labelSize = 40;
    button.labelSpacing = spacing;
    button.label = label;
    expect(button.text.letterSpacing).toBe(expected);
  });

  it('keeps its label in the middle of what the padding leaves', () => {
    button.label = '确定';
    button.labelPadding = '4,10,14,20';
    // Without a size or picture the button is as wide as its text plus 20 left and 10 right.
    expect(button.text.x + button.text.textWidth).toBe(button.width - 10);
    // At 230 x 80 the label keeps 230 - 20 - 10 = 200 by 80 - 4 - 14 = 62.
    button.size(230, 80);
    const { x, y, width, height, align, valign } = button.text;
    expect([x, y, width, height, align, valign]).toEqual([20, 4, 200, 62, 'center', 'middle']);
  });

  it('lies above others without a listener, and below its children', () => {
    button.size(100, 40);
    const hits: string[] = [];
    stage.on('mousedown', button, ({ target }: PointerEvent) => hits.push(target.name));
    button.name = 'button';
    pointer.down(5, 5);
    const dot = button.addChild(new Box().size(20, 20));
    dot.name = 'dot';
    dot.mouseEnabled = true;
    pointer.down(5, 5);
    button.mouseEnabled = false;
    pointer.down(5, 5);
    // Comes before the check, so that a failure leaves no listener on the shared stage.
    stage.offAllCaller(button);
    expect(hits).toEqual(['button', 'dot', '']);
  });
});

it('a check box changes with each click, before others hear of it', () => {
  const box = stage.addChild(new CheckBox());
  box.size(40, 40);
  const heard: unknown[] = [];
  box.on('click', box, () => heard.push(box.selected));
  box.on('change', box, () => heard.push('change'));
  const click = () => {
    pointer.down(5, 5);
    pointer.up(5, 5);
  };
  click();
  click();
  box.mouseEnabled = false;
  click();
  // Setting `selected` from code fires no `change`, so the list ends with the second click.
  box.selected = true;
  expect(heard).toEqual([true, 'change', false, 'change']);
  box.destroy();
});
