// Stores of what has no screens here: everything that the server tells of it finds its place.

import { feature } from '../../../framework/feature';
import { PBaozhan } from './PBaozhan';
import { PBcailiaofb } from './PBcailiaofb';
import { PBfubenpass } from './PBfubenpass';
import { PBgodarms } from './PBgodarms';
import { PBidentity } from './PBidentity';
import { PBjhqy } from './PBjhqy';
import { PBleitai } from './PBleitai';
import { PBmanual } from './PBmanual';
import { PBzcskill } from './PBzcskill';

feature({
  stores: [PBgodarms, PBaozhan, PBidentity, PBjhqy, PBleitai, PBmanual, PBcailiaofb, PBfubenpass, PBzcskill],
});
