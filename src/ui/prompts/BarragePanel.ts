import { GameUtil } from '../../core/text/GameUtil';
import { Box, clock, type Node } from '../../engine';
import { BarrageItem, type BarrageText } from './BarrageItem';

/** When more is written than can fly, the oldest texts are left out: nobody reads an answer minutes later. */
const MOST_WAITING = 60;

export interface BarrageOptions {
  /** Texts that fly at once. */
  maxNum?: number;
  rowNum?: number;
  /** Height of a row. */
  h?: number;
  /** Points between two texts of a row. */
  space?: number;
  /** Milliseconds for a point. */
  speed?: number;
  panelW?: number;
}

/** Comments of players that fly over a screen in several rows. There is one panel; it moves to the screen that plays. */
export class BarragePanel extends Box {
  private static inst: BarragePanel | null = null;
  static BARRAGE_MAX_NUM = 20;
  static BARRGE_ROW_NUM = 8;
  static BARRAGE_H = 48;
  static BARRAGE_SPACE = 100;
  static BARRAGE_SPEED = 5;
  static BARRAGE_PANEL_W = 900;
  private static readonly BARRAGES: BarrageItem[] = [];

  private rows: readonly Box[] = [];
  private waitDatas: BarrageText[] = [];
  private curPlayNum = 0;

  static gInst(): BarragePanel {
    BarragePanel.inst ??= new BarragePanel();
    return BarragePanel.inst;
  }

  private constructor() {
    super();
    this.mouseEnabled = false;
  }

  addToParent(parent: Node, options: BarrageOptions = {}): void {
    parent.addChild(this);
    this.updateData(options);
  }

  /** Changes the settings, which also later screens keep, and starts with empty rows. */
  updateData(options: BarrageOptions): void {
    const panel = BarragePanel;
    panel.BARRAGE_MAX_NUM = options.maxNum ?? panel.BARRAGE_MAX_NUM;
    panel.BARRGE_ROW_NUM = options.rowNum ?? panel.BARRGE_ROW_NUM;
    panel.BARRAGE_H = options.h ?? panel.BARRAGE_H;
    panel.BARRAGE_SPACE = options.space ?? panel.BARRAGE_SPACE;
    panel.BARRAGE_SPEED = options.speed ?? panel.BARRAGE_SPEED;
    panel.BARRAGE_PANEL_W = options.panelW ?? panel.BARRAGE_PANEL_W;
    this.buildRows();
  }

  private buildRows(): void {
    const { BARRGE_ROW_NUM: count, BARRAGE_H: height, BARRAGE_PANEL_W: width } = BarragePanel;
    this.destroyChildren();
    this.waitDatas = [];
    this.curPlayNum = 0;
    this.rows = Array.from({ length: count }, (_, row) => this.addChild(new Box().pos(0, row * height)));
    this.size(width, count * height);
  }

  /** Texts for which there is no room wait for their turn, unless `queue` is off. */
  playBarrage(texts: readonly BarrageText[], queue = true): void {
    if (this.rows.length === 0) return;
    if (!queue) {
      for (const text of texts) this.start(text);
      return;
    }
    this.waitDatas.push(...texts);
    const room = Math.max(0, BarragePanel.BARRAGE_MAX_NUM - this.curPlayNum);
    for (const text of this.waitDatas.splice(0, room)) this.start(text);
    this.waitDatas = this.waitDatas.slice(-MOST_WAITING);
  }

  recycleBarrage(item: BarrageItem): void {
    item.removeSelf();
    BarragePanel.BARRAGES.push(item);
    this.curPlayNum--;
    const next = this.waitDatas.shift();
    if (next) this.start(next);
  }

  override destroy(): void {
    if (BarragePanel.inst === this) BarragePanel.inst = null;
    super.destroy();
  }

  private start(text: BarrageText): void {
    this.curPlayNum++;
    const row = GameUtil.oneOf(this.rows)!;
    const before = row.getChildAt(row.numChildren - 1) as BarrageItem | undefined;
    const item = BarragePanel.BARRAGES.pop() ?? new BarrageItem();
    item.updateData(text);
    row.addChild(item);
    clock.afterFrames(1, item, () => this.fly(item, before));
  }

  /** A text follows the end of the one before it in its row. */
  private fly(item: BarrageItem, before: BarrageItem | undefined): void {
    const { BARRAGE_PANEL_W: panelWidth, BARRAGE_SPEED: speed, BARRAGE_SPACE: space } = BarragePanel;
    const isAhead = before !== undefined && before.parent === item.parent;
    const extra = isAhead ? Math.max(0, before.getTextSpace(panelWidth) + space) : 0;
    item.playAni({ panelWidth, speed }, (done) => this.recycleBarrage(done), extra);
  }
}
