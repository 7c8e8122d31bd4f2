import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { escapeHtml, type Point } from '../../../engine';
import { rankReward } from '../../../kits/people/rankReward';
import { type BossRankInfo, create, type GC_3923 } from '../../../proto';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { BossRow, FactionBossConst } from './FactionBossConst';

/** Shouts fly over the scene, in its colours. */
const DAMAGE = '#fa9a88';
const OUTLINE = { colour: '#1f323b', width: 3 };
const OWN_PLACE = { x: 280, y: 1600 };
/** Where somebody stands whom no draw has brought into the area. */
const FALLBACK = { x: 50, y: 1200, width: 300, height: 300 };
const DRAWS = 6;
const TOP = 3;

const between = (from: number, size: number) => GameUtil.random(from, from + size - 1);

function topThree(ranks: readonly BossRankInfo[]): BossRankInfo[] {
  return Array.from({ length: TOP }, (_, index) => ranks[index] ?? create('BossRankInfo'));
}

/** What the stage of the guild boss needs of the tables. */
export class FactionBossHelp {
  static getBossConstInt(row: number): number {
    return TableMng.v_n('bossconstant', row, 'args');
  }

  static getBossConstString(row: number): string {
    return TableMng.v_s('bossconstant', row, 'args');
  }

  /** Points written "x_y", joined by ",". */
  static getPoints(row: number): Point[] {
    return FactionBossHelp.getBossConstString(row)
      .split(',')
      .map((text) => {
        const [x = 0, y = 0] = text.split('_').map(Number);
        return { x, y };
      });
  }

  // ---- barrages ----

  /** One of the texts of a deed, and its colour behind "|". */
  static getBarrageStr({ confId, name, quality, damage }: GC_3923): string {
    const texts = FactionBossConst.BARRAGE_FILEDS.map((field) => TableMng.v_s('danmu', confId, field)).filter(Boolean);
    const text = GameUtil.oneOf(texts) ?? '';
    const marked = (words: string, colour: string) =>
      HtmlText.font(words, colour, undefined, false, '', OUTLINE.colour, OUTLINE.width);
    const who = name && quality ? marked(escapeHtml(name), GameColor.getColorScene(quality)) : escapeHtml(name);
    const harm = Number(damage) === 0 ? damage : marked(damage, DAMAGE);
    return `${GameUtil.format(text, who, harm)}|${GameColor.getColorScene(TableMng.v_n('danmu', confId, 'wbpz'))}`;
  }

  // ---- places on the stage ----

  /** The corners of the area in which players stand. */
  static getPlayerArea(): Point[] {
    return FactionBossHelp.getPoints(BossRow.area);
  }

  static getPlayerPoss(points: readonly Point[]): number[] {
    return points.flatMap(({ x, y }) => [x, y]);
  }

  static getLeftTopPos(points: readonly Point[]): Point {
    return { x: Math.min(0, ...points.map(({ x }) => x)), y: Math.min(0, ...points.map(({ y }) => y)) };
  }

  static getRightBottomPos(points: readonly Point[]): Point {
    return { x: Math.max(0, ...points.map(({ x }) => x)), y: Math.max(0, ...points.map(({ y }) => y)) };
  }

  /** The player himself has his own place; everybody else stands anywhere in the area. */
  static getPlayerPos(area: readonly number[], from: Point, to: Point, isOwn: boolean, failures = 0): Point {
    if (isOwn) return OWN_PLACE;
    if (failures >= DRAWS) return { x: between(FALLBACK.x, FALLBACK.width), y: between(FALLBACK.y, FALLBACK.height) };
    const point = { x: between(from.x, to.x - from.x), y: between(from.y, to.y - from.y) };
    if (isInside(area, point)) return point;
    return FactionBossHelp.getPlayerPos(area, from, to, false, failures + 1);
  }

  // ---- ranks ----

  static getGRRank3(): BossRankInfo[] {
    return topThree(PBfactionboss.getPlayerRanks());
  }

  static getBPRank3(): BossRankInfo[] {
    return topThree(PBfactionboss.getFactionRanks());
  }

  static getRewardGR(rank: number): string {
    return rankReward(TableMng.getTB('banghuibossjifen'), rank);
  }

  static getRewardBH(rank: number): string {
    return rankReward(TableMng.getTB('jtbossjifen2'), rank);
  }
}

/** Counts the edges to the right of the point. `area` is x0, y0, x1, y1 … */
export function isInside(area: readonly number[], { x, y }: Point): boolean {
  const corners = area.length / 2;
  let isIn = false;
  for (let i = 0; i < corners; i++) {
    const next = (i + 1) % corners;
    const [x1 = 0, y1 = 0] = area.slice(i * 2);
    const [x2 = 0, y2 = 0] = area.slice(next * 2);
    if (y1 === y2 || y < Math.min(y1, y2) || y >= Math.max(y1, y2)) continue;
    if (x1 + ((y - y1) * (x2 - x1)) / (y2 - y1) > x) isIn = !isIn;
  }
  return isIn;
}
