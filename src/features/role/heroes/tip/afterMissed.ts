import { use } from '../../../../core/data/registry/helpers';
import { ReachTarget } from '../../../../framework/ReachTarget';

/** What the player can have back comes first: on a slow line other news waits until the server has told it. */
export const afterMissed = (tell: () => void) => (): void => {
  if (use('PBfind')?.isAwaited) ReachTarget.putBack(ReachTarget.shown);
  else tell();
};
