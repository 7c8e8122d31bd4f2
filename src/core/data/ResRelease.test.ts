/*
 * Checks which cached pictures are freed and which stay, with the loader's cache and atlas lookup
 * replaced by fixed lists. A button and an image on the stage are what is shown; release and
 * reload are stubbed and only record their calls.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { Button, Image, loader, stage } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';
import { ResRelease } from './ResRelease';

const atlases: Record<string, string> = { 'res/bag/use.png': 'res/atlas/res/bag.atlas' };
const button = new Button();
button.skin = 'res/bag/use.png';
const image = new Image('res/shown.png');
const release = vi.spyOn(loader, 'release').mockImplementation(() => {});
const reload = vi.spyOn(loader, 'reload').mockImplementation(() => {});
const released = () => release.mock.calls.map(([path]) => path).sort();

vi.spyOn(console, 'log').mockImplementation(() => {});
vi.spyOn(loader, 'atlasOf').mockImplementation((path) => atlases[path]);
// The bag atlas is in use through the button's skin, the shop atlas by nothing, and the common one
// is kept by its path except on iOS.
vi.spyOn(loader, 'loadedAtlases').mockReturnValue([
  'res/atlas/res/bag.atlas',
  'res/atlas/res/shop.atlas',
  'res/atlas/res/common/button.atlas',
]);
vi.spyOn(loader, 'loadedFiles').mockReturnValue([
  'res/shown.png',
  'res/gone.png',
  'res/tips/gone.png',
  'res/loading/l_0.jpg',
  'res/ui.json',
]);

beforeEach(() => {
  release.mockClear();
  stage.addChildren(button, image);
});
afterAll(() => {
  VexGlobal.wxIos = false;
});

it.each([
  { ios: false, gone: ['res/atlas/res/shop.atlas', 'res/gone.png'] },
  {
    ios: true,
    gone: ['res/atlas/res/common/button.atlas', 'res/atlas/res/shop.atlas', 'res/gone.png', 'res/tips/gone.png'],
  },
])('frees what nothing shows (iOS: $ios)', ({ ios, gone }) => {
  VexGlobal.wxIos = ios;
  ResRelease.releaseBigTexture();
  expect(released()).toEqual(gone);
});

it('fetches what is on the screen anew for another language, buttons too', () => {
  ResRelease.deleteAllImgByFanTi();
  expect(released()).not.toContain('res/loading/l_0.jpg');
  // Reload gets the logical path of the button's skin, not the atlas that holds it.
  expect(reload.mock.lastCall).toEqual([['res/bag/use.png', 'res/shown.png']]);
});

// Just over the limit the shop atlas and res/gone.png go; the other entries are shown, kept by
// path or no picture.
it.each([
  [239, 0],
  [241, 2],
])('keeps pictures of closed windows up to 240 MB: %i MB', (megabytes, gone) => {
  VexGlobal.wxIos = false;
  vi.spyOn(loader, 'textureBytes', 'get').mockReturnValue(megabytes * 1024 * 1024);
  ResRelease.keepWithin();
  expect(released()).toHaveLength(gone);
});
