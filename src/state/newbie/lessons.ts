import { NewbieTaskId, newbieLumohan, newbieSuweilan, newbieTarvo } from './NewbieTaskId';

// What each guide teaches, as a state that holds or doesn't. Client and server both ask here, so that they agree on who
// needs a guide: whoever has come to it by himself doesn't.

/** A hero, as far as guides look at him. */
export interface Pupil {
  readonly level: number;
  /** His next level is allowed and can be paid. */
  readonly mayRise: boolean;
  readonly meridian: number;
  readonly awakening: number;
}

/** Somebody who may need a guide. */
export interface Learner {
  /** His hero of that first form, if he has come. */
  hero(kind: number): Pupil | undefined;
  /** Somebody could still join the formation. */
  readonly hasFreePlace: boolean;
  readonly wearsManual: boolean;
  readonly wearsWeapon: boolean;
  readonly isInGuild: boolean;
  /** Whether one of these requests was ever granted. Only the server remembers; it takes such guides away. */
  did(...commands: readonly number[]): boolean;
}

/** Up to these levels the guides hold the button; further than the role a hero can't rise. */
const TAUGHT_LEVEL = { protagonist: 8, companion: 10 };

type Lesson = (learner: Learner) => boolean;

const isRaised = (pupil: Pupil | undefined, level: number): boolean =>
  pupil !== undefined && (pupil.level >= level || !pupil.mayRise);
const hasCome =
  (kind: number): Lesson =>
  (learner) =>
    learner.hero(kind) !== undefined;
const did =
  (...commands: readonly number[]): Lesson =>
  (learner) =>
    learner.did(...commands);
const isCompanionRaised: Lesson = (learner) => isRaised(learner.hero(newbieLumohan), TAUGHT_LEVEL.companion);

const lessons: Readonly<Record<number, Lesson>> = {
  [NewbieTaskId.juexTaskId]: did(1154),
  [NewbieTaskId.levelUp]: (learner) => isRaised(learner.hero(newbieTarvo), TAUGHT_LEVEL.protagonist),
  [NewbieTaskId.recruit]: hasCome(newbieLumohan),
  2010: hasCome(newbieLumohan),
  2011: (learner) => !learner.hasFreePlace && isCompanionRaised(learner),
  2012: isCompanionRaised,
  3001: did(3762),
  3002: did(3762),
  [NewbieTaskId.juqTaskId_datong]: (learner) => (learner.hero(newbieTarvo)?.meridian ?? -1) >= 0,
  [NewbieTaskId.juqTaskId_tupo]: (learner) => (learner.hero(newbieTarvo)?.meridian ?? 0) > 0,
  3005: did(3772),
  3006: hasCome(newbieSuweilan),
  3007: hasCome(newbieSuweilan),
  [NewbieTaskId.juqTaskId_youli]: did(3812),
  3010: (learner) => learner.wearsManual,
  [NewbieTaskId.juqTaskId_cangjg]: did(1166),
  3012: did(3704),
  // Whoever walks there has entered, also when the campaign was the present one already.
  3013: did(5009, 5010),
  3014: (learner) => learner.isInGuild,
  3016: (learner) => !learner.hasFreePlace,
  3017: did(3972),
  3018: did(4142),
  3021: did(3792),
  3024: (learner) => learner.wearsWeapon,
  [NewbieTaskId.juqTaskId_pet]: did(4106),
  3027: did(5603),
  [NewbieTaskId.claimTask]: did(3962),
  [NewbieTaskId.nebieJuexTaskId]: (learner) => (learner.hero(newbieTarvo)?.awakening ?? 0) > 0,
};

/** Whether the state holds that a guide teaches. Stories and first looks teach none. */
export const isLearnt = (guide: number, learner: Learner): boolean => lessons[guide]?.(learner) ?? false;
