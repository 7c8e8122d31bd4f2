/*
 * Plays a story in a bare view: the view lends its sprites to the story manager as layers, loads
 * the data for the given slots and starts the one that wants to play. What the story calls for
 * meanwhile gathers in `calls`, for a caller to read.
 */
import { EventMng } from '../../src/core/data/registry/EventMng';
import { SysId } from '../../src/defs/SysId';
import { StoryGroupHelp } from '../../src/features/story/scenes/StoryGroupHelp';
import { StoryMng } from '../../src/features/story/scenes/StoryMng';
import { UIHelp } from '../../src/framework/UIHelp';
import { UILayer } from '../../src/framework/UILayer';
import { StoryLayerType } from '../../src/framework/UIType';
import { StoryStageUI } from './StoryStage.ui';

/** A view as small as it can be in which stories play. */
export class StoryStage extends UILayer<StoryStageUI> {
  /** What the story has asked for. */
  readonly calls: (readonly unknown[])[] = [];

  constructor(private readonly slots: string) {
    super(StoryStageUI);
  }

  static create(slots: string): StoryStage {
    const view = new StoryStage(slots);
    view.open();
    return view;
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // Registered ahead of the start below, so that calls made while the story starts are caught as
    // well.
    EventMng.instance.on(EventMng.StoryEventCall, this, (call: readonly unknown[]) => this.calls.push(call));
    UIHelp.AddClick(ui.btn_jump, StoryMng.gInst(), StoryMng.gInst().clickJumpPlot);
    this.saveStoryLayer(
      new Map([
        [StoryLayerType.MapBg, ui.spr_map],
        [StoryLayerType.Camera, ui.spr_camera],
        [StoryLayerType.NpcCtr, ui.spr_people],
      ]),
    );
    const stories = StoryMng.gInst();
    stories.saveStoryData(StoryGroupHelp.getStoryData(this.slots, SysId.FUBEN));
    // Asked after the data is saved, as the choice rests on it. With no slot to play, the view
    // stays open without a story.
    const slot = stories.getWantPlaySlot();
    if (slot) stories.start(slot, this);
  }

  override dispose(): void {
    // The manager is reached through `gInst()` and not owned by the view, so its story has to be
    // ended here, before the view itself goes.
    StoryMng.gInst().clearAndDispose();
    super.dispose();
  }
}
