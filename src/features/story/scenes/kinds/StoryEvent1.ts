import { SysId } from '../../../../defs/SysId';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { getTalkInfo } from '../getTalkInfo';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';
import { Talk } from '../talk/Talk';
import { pointOut } from './tellHost';

/** Lines of dialogue; those that follow each other share one box. */
export class StoryEvent1 extends StoryEvent {
  override stop = true;
  private readonly moreTalk: StoryEvent[] = [];

  override get lastId(): string {
    return this.moreTalk.at(-1)?.tbid ?? this.tbid;
  }

  /** Lines that follow each other share one dialogue box. */
  override takeIn(next: StoryEvent): boolean {
    if (next.eventType !== this.eventType) return false;
    this.moreTalk.push(next);
    return true;
  }

  override preloadRes(): void {
    const { skeId } = getTalkInfo(this.content);
    if (skeId > 0) SkeletonMng.preloadSke(skeId);
  }

  override awake(): void {
    Talk.fbPlotId = Number(this.tbid);
    this.box = Talk.create([this, ...this.moreTalk].map(toLine), () => this.endByView(), this.box);
    pointOut(this);
  }
}

/** On the hexagonal maps a line may lead to a view. */
function toLine({ content, maopaodit, tbid }: StoryEvent): TalkInfo {
  const line = getTalkInfo(content);
  if (StoryMng.gInst().funcIDForTb === SysId.ZHANYI_FUBEN) line.funcForZy = maopaodit;
  else line.tbid = tbid;
  return line;
}
