// The guide for new players: what the server asks for, and the finger that points the way.
import { ProtoReg } from '../../../core/net/ProtoReg';
import './jumpStoryGm';
import './NewbieFinger';
import './NewbieMng';
import { PBnewbie } from '../../../state/newbie/PBnewbie';

ProtoReg.reg(PBnewbie);
