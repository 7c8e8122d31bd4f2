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

type Look = Partial<Omit<SkillRecord, 'id' | 'attackers'>> & { readonly attacker: Partial<AttackerRecord> };

function skill(id: number, { attacker, ...rest }: Look): SkillRecord {
  return {
    id,
    attackers: [{ ...NOBODY, ...attacker }, NOBODY, NOBODY],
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

/** How the sample skills look: six ways to fight, which table `skillsys` gives to the skills. */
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
];

export const skillFile = (): Uint8Array => writeSkillFile(SKILLS);
