import { type Node, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';

const SLIDE = 300;

interface Handles {
  readonly hide: Node;
  readonly show: Node;
  /** Where the panel stands beyond the left edge of the screen. */
  readonly hiddenX: number;
  /** It stands there at first. */
  readonly begins?: 'hidden';
  /** The player has called it back. */
  readonly called?: () => void;
}

/** A panel that one button sends over the left edge, and another calls back. The result tells whether it is there. */
export function slidesAway(panel: Node, { hide, show, hiddenX, begins, called }: Handles): () => boolean {
  let isThere = false;
  const mark = (isShown: boolean) => {
    isThere = isShown;
    hide.visible = isShown;
    show.visible = !isShown;
  };
  const slide = (isShown: boolean) => {
    mark(isShown);
    tweens.to(panel, { x: isShown ? 0 : hiddenX }, SLIDE, null, null, 0, true);
    if (isShown) called?.();
  };
  mark(begins !== 'hidden');
  UIHelp.AddClick(hide, panel, slide, [false], true);
  UIHelp.AddClick(show, panel, slide, [true], true);
  return () => isThere;
}
