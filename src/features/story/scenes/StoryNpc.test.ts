/*
 * Checks that a character who already lies dead ignores a second dead action, yet falls again once
 * he has stood up in between.
 */
import { expect, it } from 'vitest';
import { Sprite } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { StoryNpc } from './StoryNpc';

it('falls only once', () => {
  const actions: string[] = [];
  // Reads back the last recorded action, which is how the character knows he is down.
  const unit = { getAction: () => actions.at(-1), setAction: (action: string) => actions.push(action) };
  const npc = new StoryNpc('9002');
  npc.lend(unit as unknown as ActionUnit, new Sprite());
  const { stand, dead } = ActionName;
  for (const action of [stand, dead, dead, stand, dead]) npc.setAction(action);
  expect(actions).toEqual([stand, dead, stand, dead]);
});
