/*
 * Declares two seven-day events of one part each, without a state, since each part keeps its own.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { cards, wheel } from './pages';

export const goldWheel = sampleEvent({ name: 'GoldZhuanPan', system: SysId.GOLD_ZP, days: 7, parts: [wheel] });

export const goldCards = sampleEvent({ name: 'GoldFanPai', system: SysId.GOLD_FP, days: 7, parts: [cards] });
