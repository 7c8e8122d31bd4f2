/** The numbers of a survival game. Times are milliseconds, ways points, speeds points a second. */
export interface Numbers {
  readonly hp: number;
  readonly speed: number;
  readonly reach: number;
  readonly attackEvery: number;
  /** What a blow of the hero takes from a monster and from a boss. */
  readonly hitNpc: number;
  readonly hitBoss: number;
  readonly ballExp: number;
  /** Percent of the monsters that leave a ball. */
  readonly ballChance: number;
  readonly ballSpeed: number;
  readonly ballPull: number;
  /** How much more each level needs than the one before. */
  readonly expGrowth: number;
  /** Length and depth of the bands from which monsters come: at the corners, and in the middle of an edge. */
  readonly corners: readonly [length: number, depth: number];
  readonly edges: readonly [length: number, depth: number];
  readonly fireStep: number;
  readonly circleRadius: number;
  readonly swordReach: number;
  readonly bounceLength: number;
  readonly bounceWidth: number;
  readonly shotReach: number;
  readonly shotRange: number;
}

export interface Kind {
  readonly name: string;
  readonly model: number;
  readonly scale: number;
  readonly hp: number;
  readonly blow: number;
  readonly speed: number;
  readonly reach: number;
  readonly every: number;
  readonly shoots: boolean;
}

/** One batch after another of the same monsters. Times are seconds. */
export interface Wave {
  readonly kind: Kind;
  readonly count: number;
  readonly batches: number;
  readonly pause: number;
  readonly first: number;
  /** 1 to 8 for one edge, 0 for all in turn. */
  readonly side: number;
  readonly warns: boolean;
  readonly isBoss: boolean;
}

export interface SkillLevel {
  readonly level: number;
  readonly count: number;
  readonly damage: number;
  readonly range: number;
  readonly speed: number;
  readonly every: number;
  readonly lasts: number;
  readonly cooldown: number;
  readonly heals: number;
  /** Every so many milliseconds so many hit points. */
  readonly well: readonly [ms: number, hp: number];
  /** What must be taken within which time. */
  readonly hurt: readonly [ms: number, damage: number];
}

export interface Upgrade {
  readonly id: number;
  readonly isSkill: boolean;
  readonly amount: number;
  /** The level from which it is offered. */
  readonly from: number;
  readonly weight: number;
  /** What each level owned takes off the weight. */
  readonly lessens: number;
}

export interface SurvivalData {
  readonly numbers: Numbers;
  readonly waves: readonly Wave[];
  readonly upgrades: readonly Upgrade[];
  /** The levels of a skill, in order. */
  skill(id: number): readonly SkillLevel[];
}

export const Gain = { speed: 1, heal: 2, reach: 3, blow: 4, life: 12, pull: 13 } as const;
export const Skill = { aura: 5, fire: 6, guard: 7, well: 8, blades: 9, volley: 10, circle: 11, bounce: 14 } as const;
