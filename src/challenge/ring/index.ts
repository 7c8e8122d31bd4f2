// The ring arena: a ladder on which everybody challenges the places above.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { ArenaFight } from './ArenaFight';
import { PBarenafight } from './PBarenafight';

ProtoReg.reg(PBarenafight);

const openers = {
  /** Asks for the ladder; the answer opens the arena. */
  ArenaFightAsk: () => PBarenafight.reqData(),
  Ringfight_SUI: ArenaFight.create,
};

declare module '../../core/registry/openers' {
  interface Openers extends RingOpeners {}
}
type RingOpeners = typeof openers;
addOpeners(openers);
