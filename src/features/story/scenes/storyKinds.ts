import type { StoryEvent } from './StoryEvent';
import type { StoryType } from './StoryType';

/** The class of each kind of story row; `kinds/index.ts` fills it. */
export const storyKinds = new Map<StoryType, new () => StoryEvent>();
