/** Where fights take place; a number's last two digits choose the picture. */
export const FIELDS = {
  inn: 2000000,
  arena: 2000001,
  hall: 2000002,
  harbour: 2000003,
  tomb: 2000004,
  market: 2000005,
  snow: 2000006,
  bamboo: 2000007,
  desert: 2000008,
  temple: 2000009,
  meadow: 2000010,
  ferry: 2000011,
  siege: 2000012,
  moonlitSlope: 2000013,
  swordMound: 2000014,
  snowyFork: 2000015,
  nightGate: 2000016,
} as const;

const { inn, ferry, bamboo, market, moonlitSlope, swordMound, snowyFork, nightGate } = FIELDS;
/** The chapters of the main story, in their order. */
const CHAPTERS = [inn, ferry, bamboo, market, moonlitSlope, swordMound, snowyFork, nightGate];

/** The field of a stage, whose number begins with its chapter. */
export const fieldOfStage = (stage: number): number => CHAPTERS[Math.floor(stage / 1000) - 1] ?? ferry;
