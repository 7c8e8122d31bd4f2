// The chat: what is said in the channels and between two players.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { ChatSys } from './ChatSys';
import { PBchat } from './PBchat';

ProtoReg.reg(PBchat);

const openers = {
  /** The chat window on one of its channels. */
  ChatShow: ChatSys.create,
  /** The same from a system that has a channel of its own. */
  ChatKuaFuShow: ChatSys.openByKuaFu,
};

declare module '../../core/registry/openers' {
  interface Openers extends ChatOpeners {}
}
type ChatOpeners = typeof openers;
addOpeners(openers);
