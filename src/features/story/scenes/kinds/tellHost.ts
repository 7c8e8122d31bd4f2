import { EventMng } from '../../../../core/data/registry/EventMng';
import { StoryConst } from '../../../../defs/StoryConst';
import { NewbieTask } from '../../../../state/newbie/NewbieTask';
import type { StoryEvent } from '../StoryEvent';

/** Tells the story's host what to do: a `StoryConst` command and its parameters. */
export function tellHost(...command: readonly unknown[]): void {
  EventMng.instance.event(EventMng.StoryEventCall, [command]);
}

/** The host's title would cover what the story shows. */
export function showTitle(shown: boolean): void {
  tellHost(StoryConst.biaotistatus, shown);
}

/** The guide may explain the view that this row has opened. */
export function pointOut({ tbid }: StoryEvent): void {
  NewbieTask.newbieStoryId = Number(tbid);
}
