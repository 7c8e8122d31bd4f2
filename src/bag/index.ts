// The role's bag: what it holds, and what items do.
import { ProtoReg } from '../core/ProtoReg';
import './ItemHelp';
import { PBbag } from './PBbag';

ProtoReg.reg(PBbag);
