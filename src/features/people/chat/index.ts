// The chat: what is said in the channels and between two players.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatSys } from './ChatSys';

ProtoReg.reg(PBchat);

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
