/*
 * Shows a talk card with the row's answers and holds the story until one is picked. The pick adds
 * the plot slot that belongs to the answer and then ends the row through its view.
 */
import { use } from '../../../../core/data/registry/helpers';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { StoryTalkChoice } from '../cards/StoryTalkChoice';
import { getTalkInfo } from '../getTalkInfo';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

/** A choice between two ways on, written "answer_slot|answer_slot"; it is never made for the player. */
export class StoryEvent34 extends StoryEvent {
  override stop = true;

  override init(id: string, table: string): void {
    super.init(id, table);
    this.playPro = 0;
  }

  override preloadRes(): void {
    const { skeId } = getTalkInfo(this.content);
    if (skeId > 0) SkeletonMng.preloadSke(skeId);
  }

  override checkCanJump(): boolean {
    return false;
  }

  override awake(): void {
    // For example "Stay_12|Go_15" shows "Stay" and "Go", and picking index 1 calls `choose(1,
    // '15')`.
    const options = this.maopaodit.split('|').map((option) => option.split('_'));
    const answers = options.map(([text = '']) => text);
    const choose = (index: number) => this.choose(index, options[index]?.[1]);
    this.box = StoryTalkChoice.create(getTalkInfo(this.content), choose, answers);
  }

  private choose(index: number, slot = ''): void {
    // Only the second answer saves the result, and it does so before its plot is added.
    if (index === 1) use('PBfuben')?.saveSelResult();
    StoryMng.gInst().addNewPlot(slot);
    this.endByView();
  }
}
