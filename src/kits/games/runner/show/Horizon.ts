import { Image, Sprite } from '../../../../engine';

const WIDTH = 900;
/** Where the sky ends and where the trees begin. */
const SKY = { foot: 315, height: 763 };
const TREES = { top: 257, height: 303 };
/** To the sides it goes on as in a mirror. */
const PARTS = [-1, 0, 1] as const;

/** Sky and trees where the road ends. */
export class Horizon extends Sprite {
  constructor(art: string) {
    super();
    this.strip(`${art}/map/2.jpg`, SKY.foot - SKY.height, SKY.height);
    this.strip(`${art}/map/3.png`, TREES.top, TREES.height);
  }

  private strip(skin: string, y: number, height: number): void {
    for (const part of PARTS) {
      const picture = this.addChild(new Image(skin));
      picture.anchorX = 0.5;
      picture.pos(part * WIDTH, y).size(WIDTH, height);
      if (part !== 0) picture.scaleX = -1;
    }
  }
}
