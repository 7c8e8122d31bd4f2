import type { Image, LayoutView, Node } from '../../engine';
import { ActivityChildBase } from '../activity/ActivityChildBase';

/** Kinds of ornaments on the rows of an event. */
const ORNAMENTS = 4;

/** A small game on a page. While it counts down or plays, leaving the page asks first. */
export interface PageGame {
  readonly state: 'idle' | 'count' | 'play' | 'over';
  pause(): void;
  resume(): void;
  end(): void;
  /** The player leaves it; by default it ends. */
  leave?(): void;
}

/** What a page may ask of its window. */
export interface PageHost {
  /** The path of one of the event's pictures: `art('row1.png')`. */
  art(name: string): string;
  /** A text of the event's section. */
  text(key: string, ...values: readonly (string | number)[]): string;
  /** How much taller the screen is than the layout. */
  readonly spare: number;
  /** Takes input from the window, and keeps it from drawing, until the answer is called. The player may still leave. */
  hold(canLeave?: boolean): () => void;
  /** Sends a request that costs something; impatient touches before its answer are left out. */
  once(send: () => void): void;
  showTabs(visible: boolean): void;
  go(page: number): void;
  close(): void;
}

/**
 * A page of an event. It draws from the store whenever it is shown or something of the event has changed, so it lists no
 * commands; `hear` is for those that begin a show.
 */
export abstract class PageView<UI extends LayoutView = LayoutView> extends ActivityChildBase<UI> {
  window!: PageHost;
  game?: PageGame;
  private readonly owed = new Set<() => void>();

  abstract draw(): void;

  /** A show that has to end before the player leaves the page, in words; "" for none. */
  staysFor(): string {
    return '';
  }

  /** The page is shown: lists put themselves in order. */
  order(): void {}

  /** What was won is shown when its show ends. Who is called away before sees it at once. */
  protected atEnd(showRewards: () => void): () => void {
    const show = () => {
      if (this.owed.delete(show)) showRewards();
    };
    this.owed.add(show);
    return show;
  }

  override dispose(): void {
    super.dispose();
    for (const show of [...this.owed]) show();
  }

  /** The paper of a row in a list; their ornaments take turns. */
  protected rowPaper(index: number): string {
    return this.window.art(`row${(index % ORNAMENTS) + 1}.png`);
  }

  /** Lets papers and lists reach the lower edge of taller screens. */
  protected grow(...nodes: readonly Node[]): void {
    for (const node of nodes) node.height += this.window.spare;
  }

  /** The event's place behind everything; on taller screens it reaches the lower edge, and the rest stays in its middle. */
  protected setStage(stage: Image, ...middle: readonly Node[]): void {
    this.grow(stage);
    stage.skin = this.window.art(`stage_${stage.width}x${Math.round(stage.height)}.png`);
    for (const node of middle) node.y += this.window.spare / 2;
  }

  /** A room in place of the event's own stage, drawn as large as it is shown. */
  protected setRoom(stage: Image, room: string): void {
    this.grow(stage);
    stage.skin = `res/room/${room}_${stage.width}x${Math.round(stage.height)}.jpg`;
  }

  override updateInfo(): void {
    this.order();
    this.draw();
  }

  override checkValid(): boolean {
    return true;
  }
}
