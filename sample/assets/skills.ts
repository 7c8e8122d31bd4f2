import type { AttackerRecord, SkillRecord } from '../../src/features/battle/skill/skillFile';
import { writeSkillFile } from '../../src/features/battle/skill/writeSkillFile';

const NOBODY: AttackerRecord = {
  action: '',
  effect: '',
  begin: 0,
  totalTime: 0,
  standPos: 0,
  distance: 0,
  behavior: '',
};
const IN_FRONT_OF_TARGET = 1;
const IN_FRONT_OF_ALL = 5;
/** He doesn't run: he is there, and is back. */
const PLACED = 2;

type Look = Partial<Omit<SkillRecord, 'id' | 'attackers'>> & {
  readonly attacker: Partial<AttackerRecord>;
  readonly partner?: Partial<AttackerRecord>;
};

function skill(id: number, { attacker, partner, ...rest }: Look): SkillRecord {
  return {
    id,
    attackers: [{ ...NOBODY, ...attacker }, { ...NOBODY, ...partner }, NOBODY],
    moveDelayTime: 0,
    entrance: 0,
    hurtInfo: '',
    sequence: '',
    delay: '',
    delayAdjust: '',
    effInDoing: '',
    bg: '',
    aniBg: '',
    shake: '',
    ...rest,
  };
}

/** A hit: the target staggers, sparks fly. `knock` says how far it is thrown. */
const hit = (begin: number, knock = 0, effect = 4002001) =>
  `hit1_${begin}_380_2_${effect}_3_0_420_0_1_1_0_0_1_${knock}`;
const helped = 'stand_250_500_2_4002005_3_0_700_0_1_1_0_0_1_0';

/** How an effect gets from the attacker to the targets. */
enum Way {
  onlyHits = 0,
  onEach = 1,
  thrown = 4,
  alongLine = 5,
  acrossField = 6,
  intoAir = 7,
  downOnEach = 8,
  downOnAll = 9,
  curve = 10,
  keyFrames = 11,
}

interface Flight {
  readonly begin: number;
  readonly time?: number;
  readonly size?: number;
  readonly x?: number;
  readonly y?: number;
  readonly speed?: number;
  readonly extend?: readonly number[];
  /** Time, place, angle, opacity and size of each. */
  readonly keys?: readonly (readonly number[])[];
}
/** It follows its way, and is mirrored with the attacker's side. */
const TURNED = 3;

function flight(way: Way, effect: number, { begin, time = 800, size = 1, x = 0, y = 0, ...more }: Flight): string {
  const { speed = 0, extend = [], keys = [] } = more;
  const frames = keys.map((key) => key.join(',')).join(';');
  return [way, 1, effect, 3, begin, time, TURNED, size, size, x, y, speed, extend.join(','), 0, frames].join('_');
}

/** A move of the attacker or his targets. */
enum Move {
  pullFirst = 7,
  targetsAppear = 8,
  pullAll = 10,
  fadeOut = 11,
  fadeIn = 12,
}
const move = (kind: Move, begin: number, time: number, ...numbers: readonly number[]) =>
  `${kind}_${begin}_${time}_${numbers.join(',')}`;

/** The camera goes nearer to the middle of the field, and back. */
const NEARER = '250_-60_-90_1.12|900_-60_-90_1.12|1200_0_0_1';
/** An effect behind everybody, with falling stars. */
const STARRY = '4000751_0_1300_1200_0.7_0.7_0_-80_1_0_0_0_1';
const GREAT = { begin: 700, totalTime: 1300 };

/** How the sample skills look: the ways to fight, which table `skillsys` gives to the skills. */
const SKILLS: readonly SkillRecord[] = [
  skill(1, {
    attacker: { action: 'att1_0_620_2', begin: 60, totalTime: 640, standPos: IN_FRONT_OF_TARGET, distance: 130 },
    hurtInfo: hit(260),
  }),
  skill(2, {
    attacker: {
      action: 'att2_0_1100_2',
      effect: '4002002_3_220_520_0_1_1_70_-90_0_1',
      begin: 700,
      totalTime: 1150,
      standPos: IN_FRONT_OF_TARGET,
      distance: 140,
    },
    // Who joins in comes over the enemy's head and strikes from behind.
    partner: { action: 'att1_0_620_2', begin: 900, totalTime: 900, standPos: IN_FRONT_OF_TARGET, distance: -130 },
    hurtInfo: [hit(260), hit(520), hit(860, 1, 4002004)].join('|'),
    shake: '900_240_60_20,70_4,9',
  }),
  skill(3, {
    attacker: { action: 'att3_0_640_2', begin: 60, totalTime: 700 },
    effInDoing: '3_1_4002003_3_300_600_3_1_1_60_-90_1500_0_1',
    hurtInfo: hit(0),
  }),
  skill(4, {
    attacker: {
      action: 'att2_0_1200_2',
      effect: '4002002_3_240_560_0_1.2_1.2_70_-90_0_1',
      begin: 700,
      totalTime: 1250,
      standPos: IN_FRONT_OF_ALL,
      distance: 220,
    },
    effInDoing: '2_1_4002007_3_260_760_2_1.4_1.4_0_-60_0__1',
    hurtInfo: [hit(360), hit(760, 1, 4002004)].join('|'),
    delay: '60_120_180_240_300',
    shake: '1000_300_60_20,70_5,10',
  }),
  skill(5, {
    attacker: { action: 'att3_0_900_2', effect: '4002006_3_0_800_0_1_1_0_-60_0_1', begin: 700, totalTime: 950 },
    hurtInfo: helped,
    delay: '80_160_240_320_400',
  }),
  skill(6, {
    attacker: { action: 'att3_0_900_2', effect: '4002006_3_0_800_0_1_1_0_-60_0_1', begin: 700, totalTime: 950 },
    hurtInfo: helped.replace('4002005', '4002009'),
  }),
  // A wave of the blade runs through a line.
  skill(7, {
    attacker: { ...GREAT, action: 'att2_0_1000_2' },
    effInDoing: flight(Way.alongLine, 12001, { begin: 320, size: 1.5, x: 90, y: -80, speed: 1700 }),
    hurtInfo: [hit(160), hit(420, 1, 4002004)].join('|'),
    delay: '90_180_270',
    aniBg: NEARER,
  }),
  // What is shot goes up, and comes down on each.
  skill(8, {
    attacker: { ...GREAT, totalTime: 1500, action: 'att3_0_1000_2' },
    effInDoing: [
      flight(Way.onlyHits, 0, { begin: 620 }),
      ...[200, 300, 400].map((begin) =>
        flight(Way.intoAir, 4001107, { begin, size: 0.6, x: 60, y: -90, speed: 2600, extend: [200, 60] }),
      ),
      ...[620, 800, 980].map((begin) =>
        flight(Way.downOnEach, 4001107, { begin, size: 0.6, y: -60, speed: 3000, extend: [-500, -900] }),
      ),
    ].join('|'),
    hurtInfo: [hit(300), hit(480), hit(660, 1)].join('|'),
  }),
  // Something small is thrown in a high curve.
  skill(9, {
    attacker: { action: 'att3_0_640_2', begin: 60, totalTime: 700 },
    effInDoing: flight(Way.thrown, 4001105, { begin: 260, x: 40, y: -90, speed: 1100 }),
    hurtInfo: hit(0),
  }),
  // From one end of the field to the other, under falling stars.
  skill(10, {
    attacker: { ...GREAT, totalTime: 1500, action: 'att2_0_1100_2' },
    effInDoing: flight(Way.acrossField, 4001108, { begin: 360, size: 2, x: 60, y: -90, speed: 1800 }),
    hurtInfo: [hit(160), hit(460, 1, 4002004)].join('|'),
    delay: '70_140_210_280_350',
    bg: STARRY,
    aniBg: NEARER,
    shake: '1000_300_60_20,70_5,10',
  }),
  // Petals and paper drift over the enemies and settle on them.
  skill(11, {
    attacker: { ...GREAT, totalTime: 1600, action: 'att3_0_1000_2' },
    effInDoing: [
      flight(Way.downOnAll, 4000751, { begin: 300, time: 900, size: 0.7, y: -80, speed: 1200, extend: [0, -600] }),
      flight(Way.keyFrames, 4000751, {
        begin: 200,
        time: 900,
        size: 0.5,
        x: 80,
        y: -120,
        keys: [
          [300, 200, -120, 20, 1, 0.6],
          [700, 420, -20, -15, 1, 0.8],
          [1000, 560, 40, 0, 0, 0.9],
        ],
      }),
    ].join('|'),
    hurtInfo: [hit(500), hit(820)].join('|'),
    delay: '60_120_180_240_300',
  }),
  // Gone, and there again before the enemy.
  skill(12, {
    attacker: {
      ...GREAT,
      action: 'att1_450_620_2',
      standPos: IN_FRONT_OF_TARGET,
      distance: 120,
      behavior: [move(Move.fadeOut, 0, 180), move(Move.fadeIn, 260, 180)].join('|'),
    },
    moveDelayTime: 200,
    entrance: PLACED,
    effInDoing: flight(Way.onEach, 4002004, { begin: 600, time: 420, y: -80 }),
    hurtInfo: [hit(60), hit(260, 1)].join('|'),
  }),
  // A hook fetches one out of the back row.
  skill(13, {
    attacker: {
      ...GREAT,
      totalTime: 1400,
      action: 'att2_0_1100_2',
      behavior: [move(Move.pullFirst, 420, 0, 60, 40), move(Move.targetsAppear, 420, 200)].join('|'),
    },
    effInDoing: flight(Way.onEach, 4002007, { begin: 420, time: 600, y: -60 }),
    hurtInfo: hit(360, 1),
  }),
  // The wind turns again and again, and draws all of them into the middle.
  skill(14, {
    attacker: {
      ...GREAT,
      totalTime: 1600,
      action: 'att3_0_1100_2',
      behavior: move(Move.pullAll, 500, 0, 120, 0),
    },
    effInDoing: flight(Way.curve, 4002007, {
      begin: 240,
      size: 1.4,
      y: -80,
      speed: 1000,
      extend: [260, -180, 480, 60, 700, -120, 900, 0],
    }),
    hurtInfo: [hit(360), hit(600), hit(840, 1, 4002004)].join('|'),
    delay: '60_120_180_240_300',
  }),
];

export const skillFile = (): Uint8Array => writeSkillFile(SKILLS);
