/*
 * Shows one player of the hall as an animated model with a coloured name and a chat face that pops
 * up. The constructor builds the model from the player's data and ends by standing it on its side;
 * afterwards callers switch between standing and running, and faces play on their own by chained
 * tweens.
 */
import { GameColor } from '../../../core/text/GameColor';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import type { People } from '../../../proto';
import { QuizSide } from '../../../state/quiz/PBdati';
import { DaTiAuUI } from './DaTi.ui';

const SIZE = 0.75;
const FACE = { from: { x: -36, y: -290 }, to: { x: -22, y: -304 }, drifts: 1000, fades: 500 };
/** Everybody looks to the middle of the hall. */
const WAYS = { [QuizSide.left]: 1, [QuizSide.right]: 7 };

/** A player in the hall. */
export class DaTiAu extends DaTiAuUI {
  private readonly model: ActionUnit;

  constructor(public data: People) {
    super();
    const { show, name, quality, pos } = data;
    this.model = UIHelp.getActionUnitNoShadow(null, this.sp_model, 0, 0, show, SIZE);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.stand(pos);
  }

  /**
   * Without an argument the side is read from data at the moment of the call, so a changed pos
   * counts the next time.
   */
  stand(side: QuizSide = this.data.pos): void {
    this.model.setAction(ActionName.stand);
    this.model.setWay(WAYS[side]);
  }

  run(way: number): void {
    this.model.setAction(ActionName.run);
    this.model.setWay(way);
  }

  showFace(face: string): void {
    const { img_face } = this;
    img_face.skin = `res/chatface/${face}.png`;
    img_face.visible = true;
    // The last fade left alpha at 0.1 and the picture at the end of its drift, so both are set
    // back before a new face starts.
    img_face.alpha = 1;
    img_face.pos(FACE.from.x, FACE.from.y);
    // Fading begins when the drift is over: the face is gone after 1000 + 500 = 1500 ms.
    const fade = () => tweens.to(img_face, { alpha: 0.1 }, FACE.fades, null, () => this.hideFace());
    tweens.to(img_face, FACE.to, FACE.drifts, null, fade);
  }

  private hideFace(): void {
    this.img_face.visible = false;
  }
}
