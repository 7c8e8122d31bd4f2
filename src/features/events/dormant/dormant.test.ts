/*
 * Feeds answers straight into the two stores, without a server, and looks at what they hold
 * afterwards. Both tests are about repeats: what is told twice must be there once.
 */
import { expect, it } from 'vitest';
import { create } from '../../../proto';
import { PBjhqy } from './PBjhqy';
import { PBzcskill } from './PBzcskill';

it('keeps the map, and what was done on it', () => {
  const at = (posX: number) => create('JHQYPos', { posX, posY: 1 });
  const event = (posX: number, isFinished: boolean) => create('JHQYEvent', { pos: at(posX), eventId: 7, isFinished });
  PBjhqy.NDGC_5321(
    create('GC_5321', { mapId: 9, events: [event(1, false), event(2, false)], visiblePositions: [at(1)] }),
  );
  // Cell 1 is known from the first answer, so only cell 2 is new.
  PBjhqy.NDGC_5322(create('GC_5322', { visiblePositions: [at(1), at(2)] }));
  PBjhqy.NDGC_5323(create('GC_5323', { delEvent: event(1, true) }));
  expect(PBjhqy.info?.visiblePositions).toHaveLength(2);
  // The finished event replaced the one on cell 1 and went to the end, hence false before true.
  expect(PBjhqy.info?.events.map(({ isFinished }) => isFinished)).toEqual([false, true]);
});

it('knows each skill once', () => {
  PBzcskill.NDGC_3863(create('GC_3863', { targetId: 5 }));
  PBzcskill.NDGC_3864(create('GC_3864', { skill: [{ basicSkillId: 5, currentSkillId: 8 }] }));
  PBzcskill.NDGC_3863(create('GC_3863', { targetId: 5 }));
  expect(PBzcskill.activeDatas).toEqual([expect.objectContaining({ basicSkillId: 5, currentSkillId: 8 })]);
});
