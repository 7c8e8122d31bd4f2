import { MissingCode } from '../../core/boot/MissingCode';
import { PBrole } from '../../core/data/PBrole';

/**
 * Goes on with code that comes when it is first needed: `whenFetched(import('./Game'), ({ Game }) => Game.create())`.
 * Nobody waits for it any more once the role that asked has left.
 */
export function whenFetched<T>(code: Promise<T>, go: (code: T) => void): void {
  const role = PBrole.getRid();
  code.then(
    (fetched) => {
      if (PBrole.getRid() === role) go(fetched);
    },
    (error: unknown) => MissingCode.tell(error),
  );
}
