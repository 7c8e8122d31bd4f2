/*
 * Draws one bracket's tree of matches, with seats at both edges and winners moving towards the
 * middle. initView creates the seats, heads and signs once, at places worked out from the match
 * number. Each updateInfo then reads the charts anew, notes who is beaten, and redraws the lines
 * before the matches that lie over them. The final has no head among the winners and is shown by
 * showFinal. Touches look up the chart at that moment, so they follow the bracket on show.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { Image, type Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { PBroleSys } from '../../../login/PBroleSys';
import type { Chart } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { before, MATCHES, ROUNDS, roundOf, winner } from './bracket';
import { TheOneHelp } from './TheOneHelp';
import { TheOneReport } from './TheOneReport';
import { SEAT, TheOneBattUI, TheOneSeatUI } from './tournament.ui';

const WIDTH = 900;
const SEATS = 16;
/**
 * The rows of a column run from 70 to 70 + 15 × 66 = 1060, measured at the middle of each seat.
 */
const ROW = { first: 70, height: 66 } as const;
const SEAT_X = 30;
/** Where the winners of each round stand on the left side, and how large their heads are. */
const WINNERS = [
  { x: 222, size: 60 },
  { x: 272, size: 64 },
  { x: 322, size: 70 },
  { x: 376, size: 92 },
] as const;
/** The two of the final stand beside each other, below the steps of the champion. */
const FINAL = { y: 729, over: 346, steps: 670 } as const;
const FIGURE = 0.4;
const OUT = 0.45;
const DOT = 8;
const SIGN = 40;
const COLOR = {
  paper: '#f4ecda',
  dot: '#e7dabf',
  line: '#cbb98f',
  won: '#a8743c',
  own: '#d98a1f',
  name: '#2b3538',
  lost: '#8a8470',
} as const;

type Side = 1 | 2;
const SIDES = [1, 2] as const;

interface Place {
  readonly x: number;
  readonly y: number;
}

const rowY = (row: number) => ROW.first + row * ROW.height;
/**
 * Right-hand places are the left-hand ones reflected: 222 becomes 900 - 222 = 678.
 */
const mirrored = (x: number, isRight: boolean) => (isRight ? WIDTH - x : x);

/** The inner edge of a seat: the best 32 sit in two columns. */
function seatOf(match: number, side: Side): Place {
  // Matches count from 1 and sides too. Match 1 takes seats 0 and 1; match 9 starts with seat 16,
  // which is the first row of the right column.
  const index = (match - 1) * 2 + side - 1;
  return { x: mirrored(SEAT_X + SEAT.width, index >= SEATS), y: rowY(index % SEATS) };
}

/** Where the head of a match's winner stands: between the two who fought. */
function winnerPlace(match: number): Place {
  const round = roundOf(match);
  // How many matches of this round lie on one side: 8 in the first, then 4, 2 and 1. With 1 left,
  // the winner is a finalist and stands at the fixed height of the final.
  const half = SEATS / 2 ** (round + 1);
  const index = match - ROUNDS[round]!;
  const x = mirrored(WINNERS[round]!.x, index >= half);
  if (half < 2) return { x, y: FINAL.y };
  const rows = 2 ** (round + 1);
  // Each winner stands in the middle of the rows his part of the tree covers. The first match
  // covers rows 0 and 1, so its winner is at row 0.5, or 103. One round later four rows are
  // covered, and the first winner is at row 1.5, or 169.
  return { x, y: rowY((index % half) * rows + (rows - 1) / 2) };
}

/**
 * Where a fighter's line into a match starts: at his seat in the first round, later at the head he
 * earned in the match before.
 */
const placeOf = (match: number, side: Side): Place =>
  roundOf(match) === 0 ? seatOf(match, side) : winnerPlace(before(match, side));

/**
 * Brings either half of a chart into one shape, so callers need not tell One from Two.
 */
const sideOf = (chart: Chart, side: Side) =>
  side === 1
    ? { rid: chart.oneId, name: chart.nameOne, quality: chart.qualityOne, head: chart.headOne, sid: chart.sidOne }
    : { rid: chart.twoId, name: chart.nameTwo, quality: chart.qualityTwo, head: chart.headTwo, sid: chart.sidTwo };

/** The tree of the best 32: they sit at both sides, and who wins comes closer to the steps in the middle. */
export class TheOneBatt extends SubPanel<TheOneBattUI> {
  private bracket = 0;
  /**
   * Keyed by match and side, such as 3_2, and filled for the first round alone.
   */
  private readonly seats = new Map<string, TheOneSeatUI>();
  private readonly heads = new Map<number, ReturnType<typeof HeadItemHelp.Create2>>();
  /** Matches that have begun: a touch shows their games. */
  private readonly signs = new Map<number, Image>();
  private charts = new Map<number, Chart>();
  /** Who is out stays pale on his whole way. */
  private beaten = new Set<string>();
  /**
   * The head id of the figure now standing on the steps, 0 for none. It spares rebuilding the
   * figure on each update.
   */
  private shownChampion = 0;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, TheOneBattUI);
  }

  override initView({ sp_tree, btn_final, box_champion }: TheOneBattUI): void {
    for (let match = 1; match < ROUNDS[1]; match++) for (const side of SIDES) this.addSeat(sp_tree, match, side);
    // The final is left out, because its winner has the steps and box_champion instead of a head.
    for (let match = 1; match < MATCHES; match++) this.addWinner(sp_tree, match);
    UIHelp.AddClick(btn_final, this, this.report, [MATCHES], true);
    UIHelp.AddClick(box_champion, this, () => {
      const final = this.charts.get(MATCHES);
      const side = final && winner(final);
      if (final && side) openCard(final, side);
    });
  }

  updataView(bracket: number): void {
    // Set before show, since updateInfo picks the charts by it.
    this.bracket = bracket;
    this.show();
    this.setVisible(true);
  }

  override updateInfo(): void {
    const ui = this.scene;
    if (!ui) return;
    this.charts = new Map(TheOneHelp.getCharts(this.bracket).map((chart) => [chart.roundId, chart]));
    // Collects the loser of each decided match; an undecided one adds nobody. It has to be
    // complete before drawing, because a head in an early round turns pale through a defeat in a
    // later one.
    this.beaten = new Set(
      [...this.charts.values()].flatMap((chart) => {
        const won = winner(chart);
        return won ? [won === 1 ? chart.twoId : chart.oneId] : [];
      }),
    );
    ui.sp_lines.graphics.clear();
    // The player's own way lies over the others'.
    const matches = Array.from({ length: MATCHES }, (_, index) => index + 1);
    for (const isOwn of [false, true]) for (const match of matches) this.drawLines(ui.sp_lines, match, isOwn);
    // Comes after all lines, so that the dots and the paper behind pale heads cover them.
    for (const match of matches) this.drawMatch(ui.sp_lines, match);
    this.showFinal(ui);
  }

  private addSeat(tree: Node, match: number, side: Side): void {
    const { x, y } = seatOf(match, side);
    const seat = tree.addChild(new TheOneSeatUI());
    // seatOf gives the edge that faces the middle. That is the right edge of a left seat, which is
    // moved back by its width, and the left edge of a right seat.
    seat.pos(x < WIDTH / 2 ? x - SEAT.width : x, y - SEAT.height / 2);
    this.seats.set(`${match}_${side}`, seat);
    UIHelp.AddClick(seat, this, () => {
      const chart = this.charts.get(match);
      if (chart) openCard(chart, side);
    });
  }

  private addWinner(tree: Node, match: number): void {
    const { x, y } = winnerPlace(match);
    const { size } = WINNERS[roundOf(match)]!;
    // Sign and head share one centre, and drawMatch shows the sign just while the match has games
    // but no winner.
    const sign = tree.addChild(new Image('res/common/funcicon/renwu.png'));
    sign.size(SIGN, SIGN).pos(x - SIGN / 2, y - SIGN / 2);
    const head = HeadItemHelp.Create2(tree, size);
    head.SetPos(x - size / 2, y - size / 2);
    this.signs.set(match, sign);
    this.heads.set(match, head);
    UIHelp.AddClick(sign, this, this.report, [match], true);
    head.addClick(this, () => this.report(match));
  }

  private report(match: number): void {
    const chart = this.charts.get(match);
    if (chart) TheOneReport.create(chart);
  }

  private drawLines(lines: Node, match: number, isOwn: boolean): void {
    const chart = this.charts.get(match);
    const won = chart ? winner(chart) : null;
    const isFinal = match === MATCHES;
    for (const side of SIDES) {
      // Only a match the player has won counts as his way, so the line into his defeat looks like
      // any other loser's.
      const isMine = chart !== undefined && won === side && PBrole.isSelf(sideOf(chart, side).rid);
      if (isMine !== isOwn) continue;
      const { x, y } = placeOf(match, side);
      // The final's lines end at the steps, at 450 and 670. Those of the matches before it reach a
      // finalist's place: they bend at 346, run to the height of 729 and go on to the head at 376.
      const target = isFinal ? { x: WIDTH / 2, y: FINAL.steps } : winnerPlace(match);
      // To the final a line comes from above and from below.
      const bend = target.y === FINAL.y ? mirrored(FINAL.over, x > WIDTH / 2) : target.x;
      const color = isMine ? COLOR.own : won === side ? COLOR.won : COLOR.line;
      // Three strokes: across to the bend, up or down, then across to the target. In the early
      // rounds the bend is the target's own x, so the last stroke has no length.
      lines.graphics.drawLines(
        [x, y, bend, y, bend, target.y, target.x, target.y],
        color,
        isMine ? 7 : won === side ? 5 : 3,
      );
    }
  }

  private drawMatch(lines: Node, match: number): void {
    const chart = this.charts.get(match);
    if (roundOf(match) === 0) for (const side of SIDES) this.showSeat(match, side, chart);
    // The final has no entry in heads or signs, so the lookups below would fail for it.
    if (match === MATCHES) return;
    const side = chart ? winner(chart) : null;
    const head = this.heads.get(match)!;
    const { x, y } = winnerPlace(match);
    // Three states follow from this and the winner: a head once it is decided, a sign while games
    // are running, and a dot before the first game.
    const hasGames = chart !== undefined && chart.numOne + chart.numTwo > 0;
    head.setBody(side !== null);
    this.signs.get(match)!.visible = side === null && hasGames;
    if (chart && side) {
      const one = sideOf(chart, side);
      head.updateIcon(one.head);
      // A quality of 0 takes the first background.
      head.body.img_bg.skin = `res/common/element/vq_rolebg_0${Math.max(1, one.quality)}.png`;
      const isOut = this.beaten.has(one.rid);
      head.body.alpha = isOut ? OUT : 1;
      // No line shows through a pale head.
      const { size } = WINNERS[roundOf(match)]!;
      // The paper is 2 smaller than the head on each side, 56 for a head of 60, so its edge
      // doesn't show.
      if (isOut) lines.graphics.drawRect(x - size / 2 + 2, y - size / 2 + 2, size - 4, size - 4, COLOR.paper);
    } else if (!hasGames) {
      lines.graphics.drawCircle(x, y, DOT, COLOR.dot, COLOR.line, 3);
    }
  }

  private showSeat(match: number, side: Side, chart: Chart | undefined): void {
    // Without a chart the name is emptied, so nothing remains from the bracket shown before.
    const { rid = '', name = '' } = chart ? sideOf(chart, side) : {};
    const { img_own, lb_name } = this.seats.get(`${match}_${side}`)!;
    const isOwn = PBrole.isSelf(rid);
    img_own.visible = isOwn;
    lb_name.text = name;
    // The player's own colour comes first, even when he is beaten.
    lb_name.color = isOwn ? COLOR.own : this.beaten.has(rid) ? COLOR.lost : COLOR.name;
  }

  private showFinal({ img_stand, sp_figure, box_champion, lb_champion, lb_final, btn_final }: TheOneBattUI): void {
    const final = this.charts.get(MATCHES);
    const side = final ? winner(final) : null;
    const hasGames = final !== undefined && final.numOne + final.numTwo > 0;
    const champion = final && side ? sideOf(final, side) : null;
    img_stand.skin = `res/contest/stand${champion ? '' : '_waits'}.png`;
    btn_final.visible = hasGames;
    lb_final.text = hasGames ? `${final.numOne}:${final.numTwo}` : '';
    box_champion.visible = champion !== null;
    lb_champion.text = champion?.name ?? '';
    const head = champion?.head ?? 0;
    // Everything that must follow each update stands above this return; below it is just the
    // costly change of figure. With head 0 the old figure is removed and none is added.
    if (head === this.shownChampion) return;
    this.shownChampion = head;
    sp_figure.destroyChildren();
    if (head) SkeletonMng.addXiaKeZS(TableMng.v_n('toux', head, 'touxid'), sp_figure, 0, 0, FIGURE);
  }
}

function openCard(chart: Chart, side: Side): void {
  const { rid, sid } = sideOf(chart, side);
  PBroleSys.openPlayerInfo(rid, 0, sid);
}
