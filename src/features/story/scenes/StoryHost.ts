import type { LayoutView, Node } from '../../../engine';
import type { StoryLayerType } from '../../../framework/UIType';

/** The view in which a story plays. It gives its layers to `saveStoryLayer` before it starts the story. */
export interface StoryHost {
  readonly scene: LayoutView | null;
  readonly storyCtrLv: ReadonlyMap<StoryLayerType, Node>;
  /** The campaign's stage view has a button that skips the story. */
  setJumpStatus?(shown: boolean): void;
  onClickJump?(): void;
}
