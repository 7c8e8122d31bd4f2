import { GameUtil } from './GameUtil';
import { textsOf } from './textsOf';

const text = textsOf('common');

/** How strong somebody is, for a label of its own. */
export const powerText = (power: number | string): string => text('power', GameUtil.numberShow(Number(power)));
