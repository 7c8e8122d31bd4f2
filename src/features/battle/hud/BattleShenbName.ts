/*
 * Flies in a banner in three parts, background, weapon and name, then fades it out and reports the
 * end. The later steps are hung on the run, and the lengths of the glides go through BattleSpeed,
 * so they follow the speed of the fight. Each flight reads its goal from the layout before it
 * moves the picture.
 */
import type { Image, Node } from '../../../engine';
import { SideType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { Run } from '../fight/Run';
import { BattleShenbNameUI } from './BattleShenbName.ui';
import { dimBehind } from './dimBehind';

const WIDTH = 900;
const FAR = { x: 500, y: 785 };
const DRIFT = 800;
const FADE_AFTER = 700;
const FADE = 300;

/** The banner of a divine weapon and its skill. It goes after a moment, or with its run. */
export class BattleShenbName extends BattleShenbNameUI {
  static show(run: Run, parent: Node, picture: number, side: SideType, ended: () => void): void {
    const banner = parent.addChild(new BattleShenbName());
    dimBehind(banner);
    const { sprUI, imgBack, imgShenb, imgName } = banner;
    const isLeft = side === SideType.ATK;
    imgShenb.skin = `res/icon/shenbing/${picture}.png`;
    imgName.skin = `res/icon/skillname/${picture}_${isLeft ? 1 : 2}.png`;
    if (!isLeft) {
      // Defenders come from the right: the banner is mirrored, its words are not.
      sprUI.scaleX = -1;
      // Mirroring sends a point x to -x, and the shift by 900 brings it back into view: the weapon
      // at 250 appears at 650, the name at 600 appears at 300.
      sprUI.x = WIDTH;
      imgName.scaleX = -1;
    }
    // The background and the weapon come from opposite corners. The offsets are the same for both
    // sides, since the mirrored sprUI already turns them round for defenders.
    comeFrom(imgBack, -FAR.x, FAR.y, 80);
    const end = run.hold(() => {
      banner.destroy();
      ended();
    });
    run.once(70, () => comeFrom(imgShenb, FAR.x, -FAR.y, 70, () => drift(imgShenb, -5, 8)));
    run.once(100, () => stamp(imgName, () => drift(imgName, 5, -8)));
    run.once(FADE_AFTER, () => glide(banner, BattleSpeed.getTime(FADE), { alpha: [1, 0.3] }, end));
  }
}

function comeFrom(picture: Image, dx: number, dy: number, ms: number, arrived?: () => void): void {
  const { x, y } = picture;
  picture.visible = true;
  glide(picture, BattleSpeed.getTime(ms), { x: [x + dx, x], y: [y + dy, y] }, arrived);
}

function drift(picture: Image, dx: number, dy: number): void {
  const { x, y } = picture;
  glide(picture, BattleSpeed.getTime(DRIFT), { x: [x, x + dx], y: [y, y + dy] });
}

/** The words land like a seal. */
function stamp(picture: Image, landed: () => void): void {
  // Multiplies the scale that is already set, so a mirrored name keeps its sign: it shrinks from
  // -5 to -1 across.
  const { scaleX, scaleY } = picture;
  picture.visible = true;
  glide(picture, BattleSpeed.getTime(60), { scaleX: [scaleX * 5, scaleX], scaleY: [scaleY * 5, scaleY] }, landed);
}
