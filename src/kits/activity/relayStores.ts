import { use } from '../../core/data/registry/helpers';
import { ProtoReg } from '../../core/net/ProtoReg';
import type { GC_1321, GC_1322, GC_1323, GC_1336, GC_4901, GC_4902 } from '../../proto';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';

// Stores that keep nothing themselves: they hand their messages to those who do.

/** The running activities. */
export const PBactivity = new (class PBactivity {
  clear(): void {
    ActivityHelp.clearData();
  }

  NDGC_1321({ actList }: GC_1321): void {
    ActivityHelp.updateXianShiAct(actList);
  }

  NDGC_1322({ act }: GC_1322): void {
    ActivityHelp.updateXianShiAct([act]);
  }

  NDGC_1323({ id }: GC_1323): void {
    ActivityHelp.deleteXianShiAct(id);
  }

  NDGC_1336({ actList }: GC_1336): void {
    ActivityHelp.saveDayAct(actList);
  }
})();

/** The buildings of the later seasons, whose messages are those of the first under other numbers. */
export const PBsaijibuildplus = new (class PBsaijibuildplus {
  clear(): void {}

  NDGC_4901(message: GC_4901): void {
    use('PBsaijibuild')?.NDGC_4531(message);
  }

  NDGC_4902(message: GC_4902): void {
    use('PBsaijibuild')?.NDGC_4532(message);
  }
})();

ProtoReg.reg(PBactivity, PBsaijibuildplus);
