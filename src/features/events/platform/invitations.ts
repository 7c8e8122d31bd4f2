import { TableMng } from '../../../core/data/TableMng';
import type { InvitePlayerVo } from '../../../proto';
import { PByunying } from '../welfare/questionnaire/PByunying';

/** Places for friends: as many as the last chest asks for. */
export const inviteSeats = (): number => Number(TableMng.getTB('yaoqingyouli').aIds.at(-1) ?? 0);

export const invitedTo = (place: number): InvitePlayerVo | undefined => PByunying.askInfo?.inviteList[place - 1];
