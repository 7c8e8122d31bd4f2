import { clock, type Image, type LayoutView, loader, type Node } from '../../engine';
import { placeHeight } from '../../framework/places/placeHeight';
import { ActivityChildBase } from '../activity/ActivityChildBase';
import type { GameState } from '../games/play/GameRun';
import { latePictures } from './latePictures';

/** Kinds of ornaments on the rows of an event. */
const ORNAMENTS = 4;
const LEAST_PAINTING = 360;
/** Between a painting and the paper's edge. */
const EDGE = 10;
/** Milliseconds that a page waits for its pictures. */
const PATIENCE = 2500;

/** A small game on a page. While it counts down or plays, leaving the page asks first. */
export interface PageGame {
  readonly state: GameState;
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
  /**
   * Takes input from the window, and keeps it from drawing, until what it gives back is called. With `canLeave` the
   * player may still leave; `answer` tells him why nothing else happens.
   */
  hold(canLeave?: boolean, answer?: string): () => void;
  /** Sends a request that costs something; impatient touches before its answer are left out. */
  once(send: () => void): void;
  showTabs(visible: boolean): void;
  /** The event has ended while the window was open. */
  readonly isOver: boolean;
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
  private drawStage = (): void => {};
  private fillRoom = (): void => {};
  private readonly owed = new Set<() => void>();

  abstract draw(): void;

  /** A show that has to end before the player leaves the page, in words; "" for none. */
  staysFor(): string {
    return '';
  }

  /** What it asks of the server at each showing, and again after a broken line and on a new day. */
  askServer(): void {}

  /** The page is shown: lists put themselves in order. */
  order(): void {}

  /**
   * What was won is shown when its show ends, and a score told when the player has read it. Who is called away before
   * gets it at once.
   */
  protected atEnd(settle: () => void): () => void {
    const end = () => {
      if (this.owed.delete(end)) settle();
    };
    this.owed.add(end);
    return end;
  }

  override dispose(): void {
    super.dispose();
    for (const end of [...this.owed]) end();
  }

  /** The paper of a row in a list; their ornaments take turns. */
  protected rowPaper(index: number): string {
    return this.window.art(`row${(index % ORNAMENTS) + 1}.png`);
  }

  /** The event's place behind everything; `stage_bare` has no trees, which would show in pieces between cards. */
  protected setStage(stage: Image, place = 'stage'): void {
    this.drawStage = () => {
      stage.skin = this.window.art(`${place}_${stage.width}x${placeHeight(stage.height)}.png`);
    };
    this.drawStage();
  }

  /**
   * The event's place in a frame below rows that take so much of an area's height, where they leave enough room. The
   * area is the list itself, or a box round rows and painting. Another place hangs there by its own name.
   */
  protected hangPainting(painting: Image, area: Node, taken: number, place = this.window.art('view')): void {
    this.fillRoom = () => {
      const room = area.height - taken - EDGE;
      painting.visible = room >= LEAST_PAINTING;
      if (!painting.visible) return;
      painting.y = painting.parent === area ? taken : area.y + taken;
      painting.height = Math.round(room);
      painting.skin = `${place}_${painting.width}x${placeHeight(painting.height)}.jpg`;
    };
    this.fillRoom();
  }

  /** A room in place of the event's own stage. */
  protected setRoom(stage: Image, room: string): void {
    this.drawStage = () => {
      stage.skin = `res/room/${room}_${stage.width}x${placeHeight(stage.height)}.jpg`;
    };
    this.drawStage();
  }

  override createNode(): void {
    super.createNode();
    clock.atFrameEnd(this, this.awaitPictures);
  }

  /** There is only paper until the pictures of a new page have come. A slow line doesn't keep it away for long. */
  private awaitPictures(): void {
    const { scene } = this;
    const late = scene ? latePictures(scene) : [];
    if (!scene || late.length === 0) return;
    const appear = () => {
      scene.visible = true;
    };
    scene.visible = false;
    loader.load(
      late.map((url) => ({ url, type: 'image' as const })),
      appear,
    );
    this.after(PATIENCE, appear);
  }

  override resize(): void {
    super.resize();
    this.drawStage();
    this.fillRoom();
  }

  override updateInfo(): void {
    this.askServer();
    this.order();
    this.draw();
  }
}
