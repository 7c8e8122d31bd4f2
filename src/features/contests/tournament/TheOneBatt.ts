import { PBrole } from '../../../core/data/PBrole';
import { Box, Image, Label, type Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { Chart } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { MATCHES, next, ROUNDS, roundOf, winner } from './bracket';
import { TheOneHelp } from './TheOneHelp';
import { TheOneReport } from './TheOneReport';
import { TheOneBattUI } from './tournament.ui';

const SEAT = { width: 144, gap: 36, height: 36 } as const;
const REPORT = { width: 60, height: 72, sign: 30 } as const;
const HEAD = 116;
const COLOR = {
  seat: '#1b2c36',
  own: '#6d4a1c',
  name: '#e9e7dd',
  lost: '#7d8a93',
  line: '#4b5f6a',
  won: '#d8a94f',
  mine: '#ff9a3c',
} as const;

type Side = 1 | 2;
const SIDES = [1, 2] as const;

/** The left edge and the middle of a seat: five columns, and each round has half as many. */
function placeOf(match: number, side: Side): { x: number; y: number } {
  const round = roundOf(match);
  const seat = (match - ROUNDS[round]!) * 2 + side - 1;
  return { x: round * (SEAT.width + SEAT.gap), y: (seat + 0.5) * SEAT.height * 2 ** round };
}

const sideOf = (chart: Chart, side: Side) =>
  side === 1
    ? { rid: chart.oneId, name: chart.nameOne, quality: chart.qualityOne, head: chart.headOne, sid: chart.sidOne }
    : { rid: chart.twoId, name: chart.nameTwo, quality: chart.qualityTwo, head: chart.headTwo, sid: chart.sidTwo };

/** The tree of the best 32, from left to right. */
export class TheOneBatt extends SubPanel<TheOneBattUI> {
  private bracket = 0;
  private readonly names = new Map<string, Label>();
  private readonly reports = new Map<number, Box>();
  private charts = new Map<number, Chart>();
  /** Who is out stays grey on his whole way. */
  private beaten = new Set<string>();
  private head!: ReturnType<typeof HeadItemHelp.Create2>;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, TheOneBattUI);
  }

  override initView({ sp_tree, sp_champion, sp_head }: TheOneBattUI): void {
    for (let match = 1; match <= MATCHES; match++) {
      for (const side of SIDES) this.addName(sp_tree, match, side);
      this.addReport(sp_tree, match);
    }
    this.head = HeadItemHelp.Create2(sp_head, HEAD);
    this.head.setLvShow(false);
    UIHelp.AddClick(sp_champion, this, () => {
      const final = this.charts.get(MATCHES);
      const side = final && winner(final);
      if (final && side) openCard(final, side);
    });
  }

  updataView(bracket: number): void {
    this.bracket = bracket;
    this.show();
    this.setVisible(true);
  }

  override updateInfo(): void {
    const ui = this.scene;
    if (!ui) return;
    this.charts = new Map(TheOneHelp.getCharts(this.bracket).map((chart) => [chart.roundId, chart]));
    this.beaten = new Set(
      [...this.charts.values()].flatMap((chart) => {
        const won = winner(chart);
        return won ? [won === 1 ? chart.twoId : chart.oneId] : [];
      }),
    );
    ui.sp_tree.graphics.clear();
    // The player's own way lies over the others'.
    const matches = Array.from({ length: MATCHES }, (_, index) => index + 1);
    for (const isOwn of [false, true]) for (const match of matches) this.drawLines(ui.sp_tree, match, isOwn);
    for (const match of matches) this.drawMatch(ui.sp_tree, match);
    this.showChampion(ui);
  }

  private addName(tree: Node, match: number, side: Side): void {
    const { x, y } = placeOf(match, side);
    const label = tree.addChild(new Label());
    label.pos(x + 4, y - SEAT.height / 2 + 1);
    label.size(SEAT.width - 8, SEAT.height - 2);
    Object.assign(label, { fontSize: 24, font: 'serif', align: 'center', valign: 'middle', overflow: 'shrink' });
    this.names.set(`${match}_${side}`, label);
    UIHelp.AddClick(label, this, () => {
      const chart = this.charts.get(match);
      if (chart) openCard(chart, side);
    });
  }

  /** Small to see, large to touch: between the two who fight, and for the final over the champion. */
  private addReport(tree: Node, match: number): void {
    const { x, y } = placeOf(match, 1);
    const middle = (y + placeOf(match, 2).y) / 2;
    const isFinal = match === MATCHES;
    const button = tree.addChild(new Box());
    button.size(REPORT.width, REPORT.height);
    const right = isFinal ? x + SEAT.width / 2 : x + SEAT.width + SEAT.gap / 2;
    const top = isFinal ? middle + 180 : middle;
    button.pos(right - REPORT.width / 2, top - REPORT.height / 2);
    const sign = button.addChild(new Image());
    sign.skin = 'res/common/funcicon/renwu.png';
    const size = isFinal ? REPORT.width : REPORT.sign;
    sign.size(size, size);
    sign.pos((REPORT.width - size) / 2, (REPORT.height - size) / 2);
    this.reports.set(match, button);
    UIHelp.AddClick(button, this, () => {
      const chart = this.charts.get(match);
      if (chart) TheOneReport.create(chart);
    });
  }

  private drawLines(tree: Node, match: number, isOwn: boolean): void {
    if (match === MATCHES) return;
    const chart = this.charts.get(match);
    const won = chart ? winner(chart) : null;
    const target = placeOf(next(match), match % 2 === 1 ? 1 : 2);
    for (const side of SIDES) {
      const isMine = chart !== undefined && won === side && PBrole.isSelf(sideOf(chart, side).rid);
      if (isMine !== isOwn) continue;
      const { x, y } = placeOf(match, side);
      const bend = x + SEAT.width + SEAT.gap / 2;
      const color = isMine ? COLOR.mine : won === side ? COLOR.won : COLOR.line;
      tree.graphics.drawLines([x + SEAT.width, y, bend, y, bend, target.y, target.x, target.y], color, isMine ? 5 : 3);
    }
  }

  private drawMatch(tree: Node, match: number): void {
    const chart = this.charts.get(match);
    const won = chart ? winner(chart) : null;
    for (const side of SIDES) {
      const { x, y } = placeOf(match, side);
      const { rid = '', name = '', quality = 0 } = chart ? sideOf(chart, side) : {};
      const isOwn = PBrole.isSelf(rid);
      const [top, height] = [y - SEAT.height / 2 + 2, SEAT.height - 4];
      const edge = isOwn ? COLOR.mine : won === side ? COLOR.won : COLOR.line;
      tree.graphics.drawRect(x, top, SEAT.width, height, isOwn ? COLOR.own : COLOR.seat, edge, isOwn ? 3 : 1);
      const label = this.names.get(`${match}_${side}`)!;
      label.text = name;
      const color = (quality > 0 && XiakeHelp.getShowPinzColor(quality, true)) || COLOR.name;
      label.color = this.beaten.has(rid) ? COLOR.lost : color;
    }
    this.reports.get(match)!.visible = chart !== undefined && chart.numOne + chart.numTwo > 0;
  }

  private showChampion({ img_wait, img_stand, sp_head, lb_champion }: TheOneBattUI): void {
    const final = this.charts.get(MATCHES);
    const side = final ? winner(final) : null;
    img_wait.visible = side === null;
    img_stand.visible = sp_head.visible = side !== null;
    lb_champion.text = '';
    if (!final || !side) return;
    const { head, name, quality } = sideOf(final, side);
    this.head.updateIcon(head);
    lb_champion.text = name;
    lb_champion.color = XiakeHelp.getShowPinzColor(quality, true);
  }
}

function openCard(chart: Chart, side: Side): void {
  const { rid, sid } = sideOf(chart, side);
  PBroleSys.openPlayerInfo(rid, 0, sid);
}
