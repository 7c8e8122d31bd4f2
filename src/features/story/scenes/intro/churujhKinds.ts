/*
 * Turns the kind number of a table row into the event that plays it: dialogue, camera move,
 * question or pointer, and a plain pause for other numbers. Dialogue and question hold the story
 * until their box is done and then call finish(). A question hands its answer to a dialogue that
 * follows through `before`, so that both are spoken in one box. The scene kept in CrjhPlotTagHelp
 * decides how the camera moves and where the pointer goes.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { StoryConst } from '../../../../defs/StoryConst';
import { SysId } from '../../../../defs/SysId';
import { type Point, tweens } from '../../../../engine';
import { MainSceneHelp } from '../../../../framework/MainSceneHelp';
import { StoryLayerType } from '../../../../framework/UIType';
import { pointAt } from '../../../../state/newbie/pointAt';
import type { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { parsePoint } from '../parsePoint';
import { Talk } from '../talk/Talk';
import type { TimedEvent } from '../timeline/TimedEvent';
import { ChurujhEvent, getTalkInfo } from './ChurujhEvent';
import { ChurujhPiChai } from './ChurujhPiChai';
import { ChurujhStoryMng } from './ChurujhStoryMng';
import { ChurujhWenDa } from './ChurujhWenDa';
import { CrjhPlotTagHelp, CrjhSceneTag } from './CrjhPlotTagHelp';

enum CrjhEventType {
  duihua = 1,
  juqing_yd = 10,
  wenda = 14,
  zhiyin = 16,
}

const ON_ENTRANCE = { x: 29, y: 102 };

/**
 * Worked out on each call, so the present screen height counts.
 */
const middle = (): Point => ({ x: 455, y: ScreenInfo.height / 2 });

/** Lines of dialogue; those that follow each other share one box. */
class ChurujhEvent1 extends ChurujhEvent {
  override stop = true;
  /** An answer that was given before the dialogue. */
  before: TalkInfo | null = null;
  private readonly more: ChurujhEvent1[] = [];

  /**
   * Another dialogue event is kept here, and its content is read later in awake(); an event of any
   * other kind is refused with false.
   */
  override takeIn(next: TimedEvent): boolean {
    if (!(next instanceof ChurujhEvent1)) return false;
    this.more.push(next);
    return true;
  }

  override awake(): void {
    // This event's own line comes first, then the others in the order they were taken in; an
    // earlier answer goes ahead of them all.
    const lines = [this, ...this.more].map(({ content }) => getTalkInfo(content));
    this.box = Talk.create(this.before ? [this.before, ...lines] : lines, () => this.finish(), this.box);
  }
}

/** The camera moves to the side. */
class ChurujhEvent10 extends ChurujhEvent {
  override awake(): void {
    const [from, to] = this.arr_content.map(parsePoint);
    // With fewer than two entries there is no end point, so nothing moves.
    if (!from || !to) return;
    if (CrjhPlotTagHelp.crjhScnTag === CrjhSceneTag.wdsj_1) {
      // In the city the move is sent out as an event, and the story's own camera layer stays
      // untouched.
      EventMng.instance.event(EventMng.CrjhEventCall, [[StoryConst.movecamera, from, to, this.timelen]]);
      return;
    }
    const camera = ChurujhStoryMng.gInst().GetStoryLayer(StoryLayerType.Camera);
    if (!camera) return;
    // The layer moves against the view, hence the minus: a view at x 300 needs the layer at -300.
    // Without a time it stands at the end at once.
    camera.x = this.timelen > 0 ? -from.x : -to.x;
    if (this.timelen > 0) tweens.to(camera, { x: -to.x }, this.timelen);
  }
}

/** A question with two answers; the answer is spoken, alone or at the start of the dialogue that follows. */
class ChurujhEvent14 extends ChurujhEvent {
  override stop = true;

  override awake(): void {
    this.box = ChurujhWenDa.create(this.tbid, (answer) => {
      const line = getTalkInfo(answer);
      const next = ChurujhStoryMng.gInst().next;
      if (next instanceof ChurujhEvent1) {
        // The line must be stored before finish(), so that the dialogue already has it when it
        // wakes.
        next.before = line;
        this.finish();
      } else this.box = Talk.create([line], () => this.finish());
    });
  }
}

/** Points at what the player has to touch. */
class ChurujhEvent16 extends ChurujhEvent {
  override stop = true;

  override awake(): void {
    const scene = CrjhPlotTagHelp.crjhScnTag;
    if (this.arr_content[0] !== '1') return;
    if (scene === CrjhSceneTag.wdsj_1) {
      // Saved when the pointer is about to show, not on the touch, so the group is reported even
      // if the player never touches it.
      CrjhPlotTagHelp.savePlotTag(scene, this.group);
      this.pointAt(entranceOfCampaign(), () => UIOpen.FuBenMaShow?.());
    } else if (scene === CrjhSceneTag.wdsyj_3 || scene === CrjhSceneTag.picai_4) {
      this.pointAt(middle(), () => ChurujhPiChai.startPc());
    } else this.finish();
  }

  /** Without a guide nothing points there, and the story goes on. */
  private pointAt(place: Point, touched: () => void): void {
    if (!pointAt(place, touched, { talk: '0', isForced: true })) touched();
  }
}

function entranceOfCampaign(): Point {
  // Without a known position the middle of the screen serves: x 455 becomes 455 + 29 = 484.
  const { x, y } = MainSceneHelp.getPosXOpenID(SysId.FUBEN) ?? middle();
  return { x: x + ON_ENTRANCE.x, y: y + ON_ENTRANCE.y };
}

/** A pause: only its own time counts. */
class ChurujhPause extends ChurujhEvent {
  override awake(): void {}
}

const KINDS: Readonly<Record<number, new (tbid: string) => ChurujhEvent>> = {
  [CrjhEventType.duihua]: ChurujhEvent1,
  [CrjhEventType.juqing_yd]: ChurujhEvent10,
  [CrjhEventType.wenda]: ChurujhEvent14,
  [CrjhEventType.zhiyin]: ChurujhEvent16,
};

export function createEvent(tbid: string, kind: number): ChurujhEvent {
  // Kind 2, for example, has no entry in KINDS and becomes a pause.
  return new (KINDS[kind] ?? ChurujhPause)(tbid);
}
