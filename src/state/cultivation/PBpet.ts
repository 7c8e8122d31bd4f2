/*
 * Keeps the pets of the last full list and patches them as the server reports single changes.
 * Message 4100 replaces the list; most other handlers look up one pet in it by id and write into
 * that same object. Before 4100 has come, or for an unknown id, they leave the pets as they are.
 */
import { use } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { request, requestLast } from '../../core/net/request';
import type {
  GC_4051,
  GC_4052,
  GC_4100,
  GC_4101,
  GC_4103,
  GC_4104,
  GC_4106,
  GC_4107,
  GC_4108,
  GC_4109,
  GC_4110,
  PetVo,
} from '../../proto';

/** A pet as the server describes it, with what it says about its name later. */
export type PetInfo = PetVo & Partial<Pick<GC_4101, 'free' | 'name'>>;

/** The player's pets; the first one is the one that is shown. */
export const PBpet = new (class PBpet extends Store {
  messages: GC_4100 | null = null;
  pet_unlock = false;
  /** The player doesn't want to see the reels turn. */
  SKIP = false;

  // ---- requests ----

  readonly reqPyKong = request(4051, 'id', 'pos');
  readonly reqJiHuoLZ = request(4052, 'id');
  readonly reqPetLock = request(4103);
  readonly reqStage = request(4104, 'id');
  readonly reqDevelop = request(4106, 'id');
  readonly reqXiLian = request(4107, 'id');
  readonly reqReplaceSkill = request(4108, 'id', 'type', 'order');
  readonly unlockSkin = request(4109, 'id', 'skinId');
  readonly wearSkin = requestLast(4110, 'id', 'skin');

  // ---- messages ----

  UPDATE_4100(message: GC_4100): void {
    this.messages = message;
    this.pet_unlock = message.unlock;
  }

  NDGC_4100(message: GC_4100): void {
    this.UPDATE_4100(message);
  }

  NDGC_4101({ id, free, name }: GC_4101): void {
    this.change(id, { free, name });
  }

  NDGC_4103({ unlock }: GC_4103): void {
    this.pet_unlock = unlock;
  }

  NDGC_4104({ id, step, exp, addPassive }: GC_4104): void {
    this.change(id, { step, exp });
    if (addPassive) this.getPetInfo(id)?.orderPassives.push(addPassive);
  }

  NDGC_4106({ id, exp }: GC_4106): void {
    this.change(id, { exp });
  }

  NDGC_4107({ id, toChoice }: GC_4107): void {
    this.change(id, { toChoice });
  }

  NDGC_4108({ id, toChoice, update }: GC_4108): void {
    this.change(id, { toChoice });
    // `order` identifies the slot, not the array index: with slots of order 1 and 3, an update for
    // order 3 rewrites the second element. No slot with that order means no change.
    const slot = this.getPetInfo(id)?.orderPassives.find(({ order }) => order === update?.order);
    if (slot && update) slot.passiveId = update.passiveId;
  }

  NDGC_4109({ id, skinId }: GC_4109): void {
    this.getPetInfo(id)?.skinList.push(skinId);
    use('PetHelp')?.checkActSkin(true);
  }

  NDGC_4110({ id, skin }: GC_4110): void {
    this.change(id, { skin });
  }

  NDGC_4051({ id, gnosisInfo }: GC_4051): void {
    const slots = this.getPetInfo(id)?.gnosisInfo;
    if (!slots || !gnosisInfo) return;
    // One entry per `pos`: a second message for position 2 overwrites its node instead of adding a
    // twin. Unlike this merge, 4052 replaces the whole list.
    const known = slots.find(({ pos }) => pos === gnosisInfo.pos);
    if (known) known.node = gnosisInfo.node;
    else slots.push(gnosisInfo);
  }

  NDGC_4052({ id, gnosis, gnosisInfo }: GC_4052): void {
    this.change(id, { gnosis, gnosisInfo });
  }

  getPetInfo(id: number): PetInfo | undefined {
    return this.messages?.petMap.find((pet) => pet.id === id);
  }

  /**
   * Object.assign also copies keys whose value is undefined, so a handler should pass only fields
   * that its message really carries. The pet is changed in place, and whoever holds it sees the
   * new values.
   */
  private change(id: number, fields: Partial<PetInfo>): void {
    const pet = this.getPetInfo(id);
    if (pet) Object.assign(pet, fields);
  }
})();
