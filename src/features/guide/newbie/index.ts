// The guide for new players: what the server asks for, and the finger that points the way.

import { create } from '../../../proto';
import { feature } from '../../../ui/framework/feature';
import './jumpStoryGm';
import './NewbieFinger';
import './NewbieMng';
import { PBnewbie } from '../../../state/newbie/PBnewbie';

feature({ stores: [PBnewbie], snapshot: ({ guideData }) => PBnewbie.NDGC_4241(guideData ?? create('GC_4241')) });
