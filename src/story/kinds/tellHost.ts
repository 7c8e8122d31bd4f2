import { EventMng } from '../../core/EventMng';

/** Tells the story's host what to do: a `StoryConst` command and its parameters. */
export function tellHost(...command: readonly unknown[]): void {
  EventMng.instance.event(EventMng.StoryEventCall, [command]);
}
