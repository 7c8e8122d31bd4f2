import { maskOf } from '../newcomer';
import type { Player } from '../Player';
import { targetsOf } from './targets';

/** Answers may come 3 s late, and then somebody walks to where he was sent. */
const LONGEST_HOLD = 8000;
const LOOKS_EVERY = 500;
/** What lies over the views to hold back touches, and takes them for that alone. */
const LAYERS = ['uiLayerUnClick', 'unClickLayer'];
const CATCHERS = /spUnClick|unClickLayer|plotLayer/;
/** Closes what has been received, wherever one touches. */
const ANYWHERE = 'btn_black';

/**
 * The game may hold back touches for a moment, but not for long, and points at nothing that can't be seen. `noticed` hears
 * of where it does.
 */
export function watchHolds(player: Player, noticed: (fault: string) => void): void {
  const { client, use } = player;
  const mask = () => use('NewbieMask')!.gInst();
  const isHeld = () =>
    player.first(({ name, children }) => LAYERS.includes(name) && children.length > 0) !== undefined &&
    !use('SceneMng')!.gInst().isInBattle() &&
    !mask().asks() &&
    !player.reaches(ANYWHERE) &&
    targetsOf(client).every(({ what }) => CATCHERS.test(what));
  const pointsAway = () => {
    const { root, guidePos } = maskOf(player);
    const { width, height } = client.stage;
    // Without a target the finger waits beside the left edge.
    return root !== null && guidePos.x >= 0 && (guidePos.x > width || guidePos.y < 0 || guidePos.y > height);
  };
  const { clock } = client;
  let [looked, free] = [clock.now, clock.now];
  player.world.clients.push(() => {
    if (clock.now < looked + LOOKS_EVERY) return;
    looked = clock.now;
    if (pointsAway()) noticed(`guide ${use('PBnewbie')!.curId} points off the screen in ${player.view}`);
    // A finger that is touched at once comes and goes between two looks.
    free = isHeld() ? Math.max(free, mask().changedAt) : clock.now;
    if (clock.now > free + LONGEST_HOLD) noticed(`${player.view} is held, guide ${use('PBnewbie')!.curId}`);
  });
}
