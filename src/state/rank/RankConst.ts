import { SysId } from '../../defs/SysId';

/** The leaderboards by their number on the wire. */
export enum RankType {
  level = 1,
  power = 2,
  faction = 3,
  campaign = 4,
  tower = 5,
  journal = 6,
}

interface RankPage {
  readonly sysId: SysId;
  readonly title: string;
  readonly ground: string;
  /** Picture of the unit beside the value; "" for none. */
  readonly unit: string;
}

const page = (sysId: SysId, title: string, ground: string, unit = ''): RankPage => ({
  sysId,
  title: `res/rank/title_${title}.png`,
  ground: `res/rank/phbbg_${ground}.png`,
  unit: unit && `res/rank/text_${unit}.png`,
});

/** In the order of `RankType`. */
const PAGES: readonly RankPage[] = [
  page(SysId.RANK_LV, 'djph', 'djph'),
  page(SysId.RANK_POWER, 'zlph', 'zlph'),
  page(SysId.RANK_FACTION, 'bhph', 'phph'),
  page(SysId.RANK_TRUNK, 'zxzj', 'zxzj', 'mu'),
  page(SysId.RANK_WANANSI, 'whs', 'whs', 'ceng'),
  page(SysId.RANK_JIANWEN, 'jhjwl', 'jhjwl'),
];

/** What the pages of the leaderboards look like and which systems they are. */
export const RankConst = {
  RES_RANK: ['vq_diyiming', 'vq_dierming', 'vq_disanming'].map((name) => `res/common/artword/${name}.png`),

  pageOf(type: number): RankPage {
    return PAGES[type - 1] ?? PAGES[0]!;
  },

  /** A page that isn't a leaderboard's shows the first one. */
  typeOf(sysId: number): RankType {
    return (
      Math.max(
        0,
        PAGES.findIndex((known) => known.sysId === sysId),
      ) + 1
    );
  },
};
