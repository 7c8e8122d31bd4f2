import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { StoryConst } from '../../../../defs/StoryConst';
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
  const guide = use('NewbieTask');
  if (guide) guide.newbieStoryId = Number(tbid);
}
