import { Store } from '../../../core/data/Store';

/** Cards that stand in for heroes. The server still tells of them; nothing here listens. */
export const PBaozhan = new (class PBaozhan extends Store {
  NDGC_4281(): void {}
  NDGC_4282(): void {}
  NDGC_4283(): void {}
  NDGC_4284(): void {}
  NDGC_4285(): void {}
  NDGC_4286(): void {}
  NDGC_4287(): void {}
})();
