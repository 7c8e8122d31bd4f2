/** How bodies are built, in figure units: a tall person's chin is about 310 above the ground. */

export interface Build {
  thigh: number;
  shin: number;
  ankle: number;
  hipWidth: number;
  trunk: number;
  neck: number;
  shoulderWidth: number;
  upperArm: number;
  foreArm: number;
  /** Width of trunk, limbs and cloth against the tall build. */
  girth: number;
  /** Scales of single parts. */
  head: number;
  hands: number;
  weapon: { long: number; thick: number };
  /** Half the opening of a wide sleeve. */
  sleeve: number;
  /** Share of the full length that robes have. */
  skirt: number;
  /** Strength of the drawn lines. */
  line: number;
  /** From the ground to the top of the hair. */
  height: number;
}

/** For portraits. */
export const TALL: Build = {
  thigh: 98,
  shin: 97,
  ankle: 11,
  hipWidth: 15,
  trunk: 98,
  neck: 5,
  shoulderWidth: 28,
  upperArm: 56,
  foreArm: 54,
  girth: 1,
  head: 1.1,
  hands: 1,
  weapon: { long: 1, thick: 1 },
  sleeve: 21,
  skirt: 1,
  line: 1,
  height: 376,
};

/** For map and battle: short limbs and a large head, narrow sleeves that show the arms, robes that show the feet. */
export const SMALL: Build = {
  thigh: 66,
  shin: 64,
  ankle: 9,
  hipWidth: 15,
  trunk: 68,
  neck: 2,
  shoulderWidth: 28,
  upperArm: 46,
  foreArm: 45,
  girth: 1.12,
  head: 1.62,
  hands: 1.25,
  weapon: { long: 0.8, thick: 1 },
  sleeve: 15,
  skirt: 0.9,
  line: 1.25,
  height: 306,
};

export const legLength = (build: Build) => build.thigh + build.shin;

/** Men are broader in the shoulders than women. */
export const buildOf = (person: { woman: boolean }, build: Build): Build => ({
  ...build,
  shoulderWidth: build.shoulderWidth * (person.woman ? 0.9 : 1.1),
});
