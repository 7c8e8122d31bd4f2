// Friends and the black list.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { Friend } from './Friend';
import { PBfriend } from './PBfriend';

const openers = {
  /** The friend window, on the tab of a system. */
  FriendShow: Friend.create,
};

declare module '../../core/registry/openers' {
  interface Openers extends FriendOpeners {}
}
type FriendOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBfriend);
