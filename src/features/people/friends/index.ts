// Friends and the black list.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBfriend } from '../../../state/friends/PBfriend';
import { Friend } from './Friend';

feature({ stores: [PBfriend] });

const openers = {
  /** The friend window, on the tab of a system. */
  FriendShow: Friend.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends FriendOpeners {}
}
type FriendOpeners = typeof openers;
addOpeners(openers);
