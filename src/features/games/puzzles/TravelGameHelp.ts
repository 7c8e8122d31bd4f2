import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Image, Node } from '../../../engine';
import type { RegionGame } from '../../../proto';
import { PBtravel } from '../travel/PBtravel';

/** A game with so many stars is passed. */
export const MAX_STAR = 3;
const STARS = 'res/common/element/';

/** The pictures of stars that are reached, and of those that aren't. */
interface StarPictures {
  readonly lit: string;
  readonly dark: string;
}
const STAR_RES: StarPictures = { lit: `${STARS}vq_pinzhistar_01.png`, dark: `${STARS}vq_pinzhistar_00.png` };
export const BIG_STAR_RES: StarPictures = { lit: `${STARS}bg_xing01.png`, dark: `${STARS}bg_xing02.png` };

export enum PuzzleKind {
  difference = 1,
  jigsaw = 2,
  crossword = 3,
  rescue = 4,
}

const STAR_FIELDS = ['star1', 'star2', 'star3'] as const;
const SCORES = {
  [PuzzleKind.difference]: 'lb_score_str_1',
  [PuzzleKind.jigsaw]: 'lb_score_str_2',
  [PuzzleKind.crossword]: 'lb_score_str_3',
  [PuzzleKind.rescue]: 'lb_score_str_4',
} as const;

/** One condition with the stars that it brings. Without `isFinish` nobody knows yet whether it is met. */
export interface StarRow {
  readonly star: number;
  readonly desc: string;
  readonly isFinish?: boolean;
}

const text = (key: 'lb_score_str_no' | 'lb_score_str_condition' | (typeof SCORES)[PuzzleKind]) =>
  Lang.v('travelgame', key);

/** What all puzzles of the journeys share: stars, times and their texts. A time is in seconds; -1 for none. */
export class TravelGameHelp {
  static gameOf(region: number): number {
    return TableMng.v_n('travel_region', region, 'game_id');
  }

  /** The running puzzle. A server that has several for a region writes "row:" before the layout. */
  static readDeal(region: number): { readonly game: number; readonly layout: string } {
    const data = PBtravel.gameStart?.data ?? '';
    const [, game, layout] = /^(\d+):(.*)$/.exec(data) ?? [];
    return { game: Number(game) || TravelGameHelp.gameOf(region), layout: layout ?? data };
  }

  static kindOf(region: number): PuzzleKind {
    return TableMng.v_n('travel_game', TravelGameHelp.gameOf(region), 'type');
  }

  static getGameData(region: number): RegionGame | undefined {
    return PBtravel.games?.find(({ id }) => id === region);
  }

  static isPassGame(region: number): boolean {
    return (TravelGameHelp.getGameData(region)?.myStar ?? 0) >= MAX_STAR;
  }

  /** The parts "a_b" of the three star conditions. */
  static starsOf(game: number): number[][] {
    return STAR_FIELDS.map((field) => TableMng.v_s('travel_game', game, field).split('_').map(Number));
  }

  static getGamePlayStarItemDatas(region: number): StarRow[] {
    return TravelGameHelp.starsOf(TravelGameHelp.gameOf(region)).map(([, seconds], index) => ({
      star: index + 1,
      desc: GameUtil.format(text('lb_score_str_condition'), TravelGameHelp.getGameResultScoreStr(region, seconds)),
    }));
  }

  static updateStars(box: Node, count = 0, pictures: StarPictures = STAR_RES, finished?: boolean): void {
    for (const [index, star] of box.children.entries()) {
      const isLit = index < count;
      (star as Image).skin = isLit ? pictures.lit : pictures.dark;
      if (finished !== undefined) star.gray = isLit && !finished;
    }
  }

  /** The time as a clock shows it. */
  static getGameScoreStr(region: number, seconds?: number): string {
    if (seconds === undefined || seconds < 0 || !SCORES[TravelGameHelp.kindOf(region)]) return text('lb_score_str_no');
    return ServerTime.toClockMS(seconds);
  }

  /** The time in the words of the game. */
  static getGameResultScoreStr(region: number, seconds?: number): string {
    const key = SCORES[TravelGameHelp.kindOf(region)];
    if (seconds === undefined || seconds < 0 || !key) return text('lb_score_str_no');
    return GameUtil.format(text(key), Math.floor(seconds / 60), seconds % 60);
  }

  static isGameSucceed(): boolean {
    return PBtravel.gameEnd?.succ ?? false;
  }
}
