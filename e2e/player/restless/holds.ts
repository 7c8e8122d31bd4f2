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

/** The game may hold back touches for a moment, but not for long. `noticed` hears of where it does. */
export function watchHolds(player: Player, noticed: (fault: string) => void): void {
  const { client, use } = player;
  const mask = () => use('NewbieMask')!.gInst();
  const isHeld = () =>
    player.first(({ name, children }) => LAYERS.includes(name) && children.length > 0) !== undefined &&
    !use('SceneMng')!.gInst().isInBattle() &&
    !mask().asks() &&
    !player.reaches(ANYWHERE) &&
    targetsOf(client).every(({ what }) => CATCHERS.test(what));
  const { clock } = client;
  let [looked, free] = [clock.now, clock.now];
  player.world.clients.push(() => {
    if (clock.now < looked + LOOKS_EVERY) return;
    looked = clock.now;
    // A finger that is touched at once comes and goes between two looks.
    const { root, guidePos } = mask() as unknown as { root: object | null; guidePos: { x: number; y: number } };
    const isOff = guidePos.x < 0 || guidePos.y < 0 || guidePos.x > 900 || guidePos.y > 1600;
    if (root && isOff && guidePos.x !== -300) noticed(`${player.view}: guide ${use('PBnewbie')!.curId} points off the screen, at ${guidePos.x} ${guidePos.y}`);
    free = isHeld() ? Math.max(free, mask().changedAt) : clock.now;
    if (clock.now > free + LONGEST_HOLD) noticed(`${player.view} is held, guide ${use('PBnewbie')!.curId}`);
  });
}
