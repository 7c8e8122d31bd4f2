/*
 * Shows a skill banner that slides in from its caster's side and then creeps on until it is
 * removed. In a fight the caller's run drives it; preview makes a run of its own and feeds it from
 * the clock.
 */
import { provide } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { clock, type Node } from '../../../engine';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import { Run } from '../fight/Run';
import { BattleSkillNameUI } from './BattleSkillName.ui';
import { dimBehind } from './dimBehind';

const WIDTH = 900;
const SLIDE = 80;
const DRIFT = 800;
const STAY = 1000;

/** The banner of a skill: who casts it, and its name. It goes after a moment, or with its run. */
export class BattleSkillName extends BattleSkillNameUI {
  static show(
    run: Run,
    parent: Node,
    model: number,
    namePicture: number,
    side: number,
    ended: () => void,
  ): BattleSkillName {
    const banner = parent.addChild(new BattleSkillName());
    dimBehind(banner);
    const { sprUI, imghead, imgName } = banner;
    imghead.y += TableMng.getLine('modelheight', model)?.v_n('halfxie') ?? 0;
    imghead.skin = `res/icon/head/halfxie/${model}.png`;
    imgName.skin = `res/icon/skillname/${namePicture}.png`;
    // Defenders come from the right: the banner is mirrored, its words are not.
    const rest = side === 1 ? 0 : WIDTH;
    sprUI.scaleX = side;
    if (side !== 1) {
      imgName.scaleX = -1;
      // A negative scale draws leftwards from x, so x moves to the right edge: from 460 to 840 at
      // a width of 380. The name then fills the same box as before.
      imgName.x += imgName.width;
    }
    // For side 1 the banner goes from -300 to -10 and then to 0; for side -1 from 1200 to 910 and
    // then to 900.
    sprUI.x = rest - 300 * side;
    glide(sprUI, BattleSpeed.getTime(SLIDE), { x: [sprUI.x, rest - 10 * side] }, () =>
      glide(sprUI, BattleSpeed.getTime(DRIFT), { x: [sprUI.x, rest] }),
    );
    const end = run.hold(() => {
      banner.destroy();
      ended();
    });
    run.once(STAY, end);
    return banner;
  }

  /** The banner without a fight. */
  static preview(parent: Node, model: number, namePicture: number, side: number, headY: number): void {
    const run = new Run();
    const banner = BattleSkillName.show(run, parent, model, namePicture, side, () => clock.clearAll(run));
    banner.imghead.y += headY;
    // Nothing else advances this run. Without the call on each frame the banner would stay, as its
    // end hangs on the run's time. The end then stops these calls.
    clock.everyFrames(1, run, () => run.update(clock.now));
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    BattleSkillName: typeof BattleSkillName;
  }
}
provide('BattleSkillName', BattleSkillName);
