/*
 * Adds two buttons to a given node while SHOW_GM_BTN is set; either one stops the running guide
 * through leaveGuide, and the second also sends a request.
 */
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { requestEach } from '../../../core/net/request';
import { Lang } from '../../../core/text/Lang';
import { Button, type Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';

const PLACE = { x: 10, y: 150, step: 80 };
const LOOK = {
  skin: 'res/common/button/vq_smallbtn_02.png',
  sliceGrid: '24,24,24,24',
  labelSize: 30,
  labelColors: '#f6eedb',
};

/** For testers: the way out of a guide, until the next login or for good. */
export function addSkipButtons(parent: Node): void {
  if (!VexGlobal.SHOW_GM_BTN) return;
  for (const [index, key] of (['dcyc', 'yjyc'] as const).entries()) {
    const button = parent.addChild(Object.assign(new Button(), LOOK, { label: Lang.v('gm', key) }));
    // The first button sits at y 150, the second at 150 + 80 = 230; with a height of 71 that
    // leaves a gap of 9.
    button.pos(PLACE.x, PLACE.y + index * PLACE.step).size(204, 71);
    UIHelp.AddClick(button, button, () => leaveGuide(key === 'yjyc'), [], true);
  }
}

function leaveGuide(forGood: boolean): void {
  // Without a guide manager the two calls on it are skipped, but the message and the request still
  // go out.
  const guide = use('NewbieMng')?.gInst();
  guide?.resetData();
  guide?.close();
  StageLayers.comfireLayer.destroyChildren();
  say(Lang.v('common', 'jumptask'));
  if (forGood) requestEach(1, { gmStr: 'finishNew' });
}
