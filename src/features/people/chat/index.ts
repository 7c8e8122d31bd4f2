// The chat: what is said in the channels and between two players.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatSys } from './ChatSys';

feature({
  stores: [PBchat],
  snapshot: ({ emotion }) => {
    if (emotion) PBchat.NDGC_1408(emotion);
  },
});

const openers = {
  /** The chat window on one of its channels. */
  ChatShow: ChatSys.create,
  /** The same from a system that has a channel of its own. */
  ChatKuaFuShow: ChatSys.openByKuaFu,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ChatOpeners {}
}
type ChatOpeners = typeof openers;
addOpeners(openers);
