// Six seats of honour that players of the ring arena take from each other.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { ArenaElite } from './ArenaElite';
import { PBarenaelite } from './PBarenaelite';

ProtoReg.reg(PBarenaelite);

const openers = { ArenaEliteShow: ArenaElite.create };

declare module '../../core/registry/openers' {
  interface Openers extends SeatOpeners {}
}
type SeatOpeners = typeof openers;
addOpeners(openers);
