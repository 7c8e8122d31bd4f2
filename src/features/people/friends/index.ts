// Friends and the black list.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { PBfriend } from '../../../state/friends/PBfriend';
import { Friend } from './Friend';

const openers = {
  /** The friend window, on the tab of a system. */
  FriendShow: Friend.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends FriendOpeners {}
}
type FriendOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBfriend);
