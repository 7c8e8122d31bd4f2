/*
 * Checks that a path given an edition is read back unchanged, and that a plain path, even one with
 * a short "_v2", isn't taken for a versioned one.
 */
import { expect, test } from 'vitest';
import { readName, versionedName } from './versions';

test.each(['res/a.png', 'fileconfig.json', 'res/no_extension', 'res/icon_v2.png', 'res/a.b/c.d.atlas'])(
  'the versioned name of %s leads back to it',
  (path) => {
    expect(readName(versionedName(path, '0123456789'))).toEqual({ path, versioned: true });
    expect(readName(path)).toEqual({ path, versioned: false });
  },
);

test('a picture may come as another kind of file', () => {
  expect(readName('res/a_v0123456789.png.webp')).toEqual({ path: 'res/a.png.webp', versioned: true });
});
