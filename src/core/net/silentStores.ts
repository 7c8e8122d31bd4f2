import { Store } from '../data/Store';
import { ProtoReg } from './ProtoReg';

// Stores of messages that are taken and need nothing done; without a handler they would count as failures.

export const PBbase = new (class PBbase extends Store {
  NDGC_0(): void {}
  NDGC_2(): void {}
})();

export const PBjade = new (class PBjade extends Store {
  NDGC_5301(): void {}
  NDGC_5302(): void {}
  NDGC_5305(): void {}
})();

export const PBlianxuchongzhi = new (class PBlianxuchongzhi extends Store {
  NDGC_1646(): void {}
  NDGC_1647(): void {}
})();

ProtoReg.reg(PBbase, PBjade, PBlianxuchongzhi);
