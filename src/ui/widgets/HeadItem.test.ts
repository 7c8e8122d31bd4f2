/*
 * Checks how a head finds its picture, changes its frame and takes over a marker's place in the
 * layout. The tables are filled anew before each test with one head and two frames, and the
 * results are read from the nodes of the head's body.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { Image, Sprite } from '../../engine';
import { HeadItemHelp } from './HeadItemHelp';

vi.spyOn(console, 'error').mockImplementation(() => {});

beforeEach(() => {
  fillTables({ toux: ['id touxid', '1000001 55'], headframe: ['id picture effect', '7 107 0', '8 108 4000058'] });
});

it('finds the pictures of heads', () => {
  const parent = new Sprite();
  const [round, square] = [HeadItemHelp.Create1(parent), HeadItemHelp.Create2(parent)];
  const skins = [0, 1, 1000001].map((headId) => {
    round.updateIcon(headId);
    return round.body.img_icon.skin;
  });
  expect(skins).toEqual([
    'res/common/actelement/kfcb_wen.png',
    'res/icon/head/round/1.png',
    'res/icon/head/round/55.png',
  ]);
  // With raw the id itself names the file; above, the same id led to 55 through the table.
  square.updateIcon(1000001, true);
  expect(square.body.img_icon.skin).toBe('res/icon/head/square/1000001.png');
});

it('changes from a frame with an effect to one without, and to none', () => {
  const item = HeadItemHelp.Create1(new Sprite());
  // The order counts: the effect of 8 has to be gone under 7, though the frame's picture stays
  // visible.
  const seen = [8, 7, 0].map((frameId) => {
    item.updateFrame(frameId);
    return [item.body.img_frame.visible, item.body.spr_eff.numChildren];
  });
  expect(seen).toEqual([
    [true, 1],
    [true, 0],
    [false, 0],
  ]);
});

it('takes the place of the picture that marks it', () => {
  const parent = new Sprite();
  const [below, mark, above] = [new Sprite(), new Image(), new Sprite()];
  parent.addChildren(below, mark, above);
  mark.pos(30, 40).scale(0.5, 0.5);
  // Size 0 leaves the scale alone, so the head keeps the 0.5 of the mark.
  const { body } = HeadItemHelp.Create1(mark, 0, true);
  expect(parent.children).toEqual([below, body, above]);
  expect([body.x, body.y, body.scaleX]).toEqual([30, 40, 0.5]);
});
