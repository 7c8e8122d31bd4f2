import type { Node, Rect } from '../../../../engine';

/** What a speaker covers of the stage, from his feet up. */
const SIZE = { width: 380, height: 670 };

/** The nodes in which somebody speaks before the scene. */
let sides: readonly Node[] = [];

const isFilled = (side: Node): boolean => !side.destroyed && side.numChildren > 0;

export function portraitShown(side: Node): void {
  sides = [...sides.filter((other) => other !== side && isFilled(other)), side];
}

/** What those who speak now cover of the screen. */
export function portraitAreas(): Rect[] {
  return sides.filter(isFilled).map((side) => {
    const { x, y } = side.localToGlobal({ x: 0, y: 0 });
    return { ...SIZE, x: x - SIZE.width / 2, y: y - SIZE.height };
  });
}
