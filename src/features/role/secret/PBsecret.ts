/*
 * Keeps the player's secret pieces in step with the server and holds the requests that change
 * them. 3832 brings the whole list; the later messages replace, remove or add single pieces. For
 * 3833 it also records a hero's attributes before and after, which the window turns into floating
 * lines.
 */
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import type { GC_3832, GC_3833, GC_3834, GC_3835, Secret } from '../../../proto';
import { SecretOperation } from './SecretConst';
import { type Attributes, SecretHelp } from './SecretHelp';

/** All attributes that a hero has from his pieces, before and after a change. */
export interface SecretWearChangeVo {
  readonly beforeAttr: Attributes;
  readonly afterAttr: Attributes;
}

const NO_CHANGE: SecretWearChangeVo = { beforeAttr: new Map(), afterAttr: new Map() };

/** The secret pieces that the player owns. */
export const PBsecret = new (class PBsecret extends Store {
  secrets: Secret[] = [];
  operation = 0;
  wearChangeData = NO_CHANGE;

  readonly lookSecrets = request(3832);

  readonly changeById = requestLast(3833, 'gid', 'operation', 'sid');

  readonly intensifyById = request(3834, 'sid', 'materailSids');

  getSecrets(): readonly Secret[] {
    return this.secrets;
  }

  getOperation(): number {
    return this.operation;
  }

  getWearChangeData(): SecretWearChangeVo {
    return this.wearChangeData;
  }

  NDGC_3832({ secrets }: GC_3832): void {
    // Copied because the handlers below write into this array and add to it.
    this.secrets = [...secrets];
  }

  NDGC_3833({ secrets, operation }: GC_3833): void {
    this.operation = operation;
    const first = secrets[0];
    // The old piece must be found before the loop overwrites it. When a piece isn't being put on,
    // it is the old one that tells whose attributes change.
    const former = this.secrets.find(({ sid }) => sid === first?.sid);
    const hero = (operation === SecretOperation.wear ? first?.gid : former?.gid) ?? '';
    // Has to be worked out before the new pieces are in place, or both sides of the comparison
    // would be equal.
    const beforeAttr = SecretHelp.getXiakeSecretAttrs(hero);
    for (const secret of secrets) this.replace(secret);
    this.wearChangeData = { beforeAttr, afterAttr: SecretHelp.getXiakeSecretAttrs(hero) };
  }

  NDGC_3834({ secret, deletedItems }: GC_3834): void {
    this.secrets = this.secrets.filter(({ sid }) => !deletedItems.includes(sid));
    this.replace(secret);
  }

  NDGC_3835({ secret }: GC_3835): void {
    // Pieces already owned are replaced where they stand, and unknown ones go to the end.
    for (const piece of secret) if (!this.replace(piece)) this.secrets.push(piece);
  }

  private replace(secret: Secret): boolean {
    const index = this.secrets.findIndex(({ sid }) => sid === secret.sid);
    if (index >= 0) this.secrets[index] = secret;
    return index >= 0;
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBsecret: typeof PBsecret;
  }
}
provide('PBsecret', PBsecret);
