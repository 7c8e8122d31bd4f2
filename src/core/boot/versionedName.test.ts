/*
 * Checks how a path and its entry in the version map turn into a file name under different picture
 * switches and devices. The switches sit on the shared VexGlobal, so each case starts from the
 * plain set, lays its own over it and leaves the plain set behind.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { device } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';
import { versionedName } from './versionedName';

type Switches = Partial<
  Pick<typeof VexGlobal, 'KTX_SUPPORT' | 'PVR_SUPPORT' | 'WEBP_SUPPORT' | 'PART_USE_PNG' | 'isHighQuality'>
>;

const plain = { KTX_SUPPORT: false, PVR_SUPPORT: false, WEBP_SUPPORT: false, PART_USE_PNG: false, isHighQuality: true };

describe('versionedName', () => {
  beforeEach(() => void Object.assign(VexGlobal, plain));
  afterEach(() => void Object.assign(VexGlobal, plain));

  // Two entries are less plain: '7_old' is cut at the underscore to hash 7, and
  // 'res/other/b_v7.png' is split into path res/other/b.png and hash 7, which is named afresh and
  // so gains .webp.
  it.each<[path: string, version: string | number, switches: Switches, file: string]>([
    ['fileconfig.json', 105, {}, 'fileconfig_v105.json'],
    ['res/a.png', '0', {}, 'res/a.png'],
    ['res/a.png', '', {}, 'res/a.png'],
    ['res/a.png', '7_old', {}, 'res/a_v7.png'],
    ['res/LICENSE', 3, {}, 'res/LICENSE_v3'],
    ['res/a.png', 'res/other/b_v7.png', { WEBP_SUPPORT: true }, 'res/other/b_v7.png.webp'],
    ['res/A.PNG', 2, { KTX_SUPPORT: true }, 'res/A_v2.ktx'],
    ['res/A.PNG', 2, { WEBP_SUPPORT: true }, 'res/A_v2.PNG.webp'],
    ['resself/model/skeleton/a.png', 1, { KTX_SUPPORT: true, PART_USE_PNG: true }, 'resself/model/skeleton/a_v1.png'],
    ['resself/model/magic/atlas/1.png', 1, { PVR_SUPPORT: true }, 'resself/model/magic/atlas/1_v1.pvr'],
    ['res/a.png', 1, { PVR_SUPPORT: true, WEBP_SUPPORT: true }, 'res/a_v1.png.webp'],
  ])('%s of version %s with %o is %s', (path, version, switches, file) => {
    Object.assign(VexGlobal, switches);
    expect(versionedName(path, version)).toBe(file);
  });

  it('takes the small effect pictures on a weak iOS device', () => {
    const wasIos = device.ios;
    Object.assign(device, { ios: true });
    VexGlobal.isHighQuality = false;
    expect(versionedName('resself/model/magic/atlas/1.cfg', 4)).toBe('resselflow/model/magic/atlas/1_v4.cfg');
    // The hooks restore VexGlobal only, so the device flag is put back here.
    Object.assign(device, { ios: wasIos });
  });
});
