// Stories: the player that runs them, and the dialogue box.
import { addOpeners } from '../core/registry/openers';
import './kinds';
import './StoryMng';
import { Talk } from './talk/Talk';

const openers = {
  /** A dialogue; the callback runs when its last line has been read. */
  TalkShow: Talk.create,
  /** The talk with somebody in an encounter. */
  QiYuTalkShow: Talk.createQiYu,
};

declare module '../core/registry/openers' {
  interface Openers extends StoryOpeners {}
}
type StoryOpeners = typeof openers;
addOpeners(openers);
