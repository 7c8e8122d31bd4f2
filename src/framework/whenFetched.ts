import { MissingCode } from '../core/boot/MissingCode';
import { PBrole } from '../core/data/PBrole';
import { Errand } from '../core/net/Errand';

/**
 * Goes on with code that comes when it is first needed: `whenFetched(import('./Game'), ({ Game }) => Game.create())`.
 * Nobody waits for it any more once the role that asked has left.
 */
export function whenFetched<T>(code: Promise<T>, go: (code: T) => void): void {
  const role = PBrole.getRid();
  const errand = Errand.begin();
  code.then(
    (fetched) => {
      if (PBrole.getRid() === role) errand.run(() => go(fetched));
    },
    (error: unknown) => MissingCode.tell(error),
  );
}
