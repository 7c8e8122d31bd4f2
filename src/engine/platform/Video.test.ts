/*
 * Checks that without a page a film reports an error at the end of the frame, and that destroying
 * or removing it first withdraws that report.
 */
import { expect, it, vi } from 'vitest';
import { clock } from '../time/Clock';
import { PageVideo } from './PageVideo';
import { Video } from './Video';

it('answers with an error where no film can be shown, unless nobody waits any more', () => {
  const failed = vi.fn();
  const place = { x: 0, y: 0, width: 1, height: 1 };
  const films = [new Video(), new Video(), new PageVideo('a.mp4', place), new PageVideo('a.mp4', place)] as const;
  for (const film of films) film.on('error', failed, failed, [films.indexOf(film)]);
  films[0].load('a.mp4');
  films[1].load('a.mp4');
  // `load` has already put the error off; `destroy` clears it through `endElement`.
  films[1].destroy();
  films[3].remove();
  clock.step(16);
  expect(failed.mock.calls.map(([index]) => index).sort()).toEqual([0, 2]);
  expect(clock.timerCount).toBe(0);
});
