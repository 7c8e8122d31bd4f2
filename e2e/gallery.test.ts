/*
 * Has the gallery's views photographed into a temporary folder, then checks that no error was
 * reported, that each view gave a name, and that the first picture measures 900 by 1600. Gallery
 * and folder are cleared away even when a check fails.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { loadImage } from '@napi-rs/canvas';
import { expect, it } from 'vitest';
import { openGallery, VIEWS } from './gallery/openGallery';

it('draws every control and every piece of the common look without an error', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'gallery-'));
  const gallery = await openGallery();
  try {
    const names = await gallery.shoot(folder, VIEWS);
    expect(gallery.errors).toEqual([]);
    expect(names).toHaveLength(VIEWS.length);
    const picture = await loadImage(readFileSync(join(folder, `${names[0]}.png`)));
    expect([picture.width, picture.height]).toEqual([900, 1600]);
  } finally {
    await gallery.close();
    rmSync(folder, { recursive: true });
  }
});
