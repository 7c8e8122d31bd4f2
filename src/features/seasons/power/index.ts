// What belongs to the player's power in the second season: its offices, goals, treasury and stores.
import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { PBsaiji2mubiao } from '../../../state/season/PBsaiji2mubiao';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';
import { BaoKuSys } from './BaoKuSys';
import { PBbaoku } from './PBbaoku';
import { PBsaiji2baoku } from './PBsaiji2baoku';
import { SaijiGuanzhiSys2 } from './SaijiGuanzhiSys2';
import { SaijiMuBiao2 } from './SaijiMuBiao2';
import { SaijiShangci2 } from './SaijiShangci2';
import { SaijiShangciGoodsFly2 } from './SaijiShangciGoodsFly2';

feature({ stores: [PBsaiji2guanzhi, PBsaiji2mubiao, PBsaiji2baoku, PBsaiji2shangci, PBbaoku] });

const openers = {
  /** The offices of the player's power. */
  SaijiGuanzhiShow: SaijiGuanzhiSys2.create,
  /** What the player's power works for. */
  Saiji2MuBiaoShow: SaijiMuBiao2.create,
  /** The leader rewards members. */
  SaijiShangciShow: SaijiShangci2.create,
  /** Shows what the player has got from his power, when something waits. */
  SaijiShangciAwardShow: SaijiShangciGoodsFly2.create,
  /** The treasury: 100 its page, 200 the taxes. */
  BaoKuSysShow: (tab: number) => BaoKuSys.create(tab),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends PowerOpeners {}
}
type PowerOpeners = typeof openers;
addOpeners(openers);
