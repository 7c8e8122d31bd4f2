/*
 * Lets the players of the palace exam walk about as figures and show a face that fits their
 * answer. The crowd keeps the figures; renew hands a known figure its newest data, from which
 * react later reads the result.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import type { Node } from '../../../engine';
import { Crowd } from '../../../kits/walk/Crowd';
import type { People } from '../../../proto';
import { DaTiAu } from './DaTiAu';
import { DaTiHelp } from './DaTiHelp';
import { facesByMood } from './faces';

const PACE = 800;
/** Field `result` of a player. */
const [RIGHT, WRONG] = [1, 2];

/** The players of the palace exam stroll about while they think. */
export class Courtyard extends Crowd<People, DaTiAu> {
  constructor(parent: Node) {
    const renew = (figure: DaTiAu, someone: People) => {
      figure.data = someone;
    };
    super(parent, (someone) => new DaTiAu(someone), renew, PACE);
  }

  react(): void {
    const faces = facesByMood();
    for (const [result, mood] of [
      [RIGHT, faces.cheers],
      [WRONG, faces.jeers],
    ] as const) {
      // Players whose result is neither 1 nor 2 fall into no group and show no face.
      const group = [...this.figures.values()].filter(({ data }) => data.result === result);
      for (const figure of DaTiHelp.getRandomArr(group)) {
        figure.showFace(GameUtil.oneOf(mood) ?? '');
      }
    }
  }
}
