/*
 * Works out how each skin in table `cwskin` stands for a pet, and keeps a red dot flag built on
 * the same answer. The list is computed afresh on every call, whereas the flag is stored and
 * changes only when `checkActSkin` runs. A goods message leads there if it touches an item that
 * some skin costs.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { SysId } from '../../../../defs/SysId';
import { SceneMng } from '../../../../framework/SceneMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import type { GC_1204 } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBpet, type PetInfo } from '../../../../state/cultivation/PBpet';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';

export enum SkinStatus {
  canActivate = 1,
  owned = 2,
  worn = 3,
  missing = 10,
}

export interface PetSkinVo {
  readonly skinId: number;
  readonly status: SkinStatus;
  /** The look that every pet is born with; wearing it is wearing no skin. */
  readonly baseCW: boolean;
}

const priceOf = (skin: number | string): string => TableMng.v_s('cwskin', skin, 'Unlock');

function statusOf(pet: PetInfo, skinId: number): SkinStatus {
  const price = priceOf(skinId);
  // The order of the tests matters. A skin without a price counts as worn while `pet.skin` is 0
  // and as owned otherwise, so it never gets as far as the price check below.
  if (skinId === pet.skin || (!price && pet.skin === 0)) return SkinStatus.worn;
  if (!price || pet.skinList.includes(skinId)) return SkinStatus.owned;
  return CommonHelp.checkPropEnough(ItemCreateHelp.createItemByString(price))
    ? SkinStatus.canActivate
    : SkinStatus.missing;
}

export function getPetSkinList(petId: number): PetSkinVo[] {
  const pet = PBpet.getPetInfo(petId);
  if (!pet) return [];
  const skins = TableMng.getTB('cwskin').aIds.map(Number);
  return skins.map((skinId) => ({ skinId, status: statusOf(pet, skinId), baseCW: !priceOf(skinId) }));
}

/** The red dot of the skins: one of them can be had now. */
export const skinRed = {
  actSkinStatus: false,

  checkActSkin(refresh = false): void {
    const before = skinRed.actSkinStatus;
    const pets = SysOpenMng.gInst().checkOpenSys(SysId.PET, false) ? (PBpet.messages?.petMap ?? []) : [];
    skinRed.actSkinStatus = pets.some(({ id }) =>
      getPetSkinList(id).some(({ status }) => status === SkinStatus.canActivate),
    );
    // The dots are redrawn only if the caller asked for it and the flag has flipped since `before`
    // was read.
    if (refresh && before !== skinRed.actSkinStatus) SceneMng.gInst().updateRedTips();
  },

  checkRedBuy1204({ addList, delList, updateList }: GC_1204): void {
    // Skins without a price are dropped before parsing. Only item ids are compared, not amounts: a
    // match just means that the full check is worth running.
    const prices = TableMng.getTB('cwskin').aIds.map(priceOf).filter(Boolean);
    const wanted = new Set(prices.map((price) => ItemCreateHelp.createItemByString(price).id));
    if ([...addList, ...delList, ...updateList].some(({ id }) => wanted.has(id))) skinRed.checkActSkin(true);
  },
};
