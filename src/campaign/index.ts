// The story campaign: its progress, the stages and the map of its chapters.
import { ProtoReg } from '../core/ProtoReg';
import './FuBenHelp';
import './FuBenPlotHelp';
import { PBfuben } from './PBfuben';

ProtoReg.reg(PBfuben);
