import { callHost } from '../core/host/Host';
import { VexGlobal } from '../core/host/VexGlobal';
import { LocalData } from './LocalData';

const PRIVACY = 'privacy';
const GIVEN = '1';

/** The two texts that a player agrees to. */
export const AGREEMENT = 1;
export const PRIVACY_POLICY = 2;
export type AgreementKind = typeof AGREEMENT | typeof PRIVACY_POLICY;

/** Whether the player agrees to the user agreement and the privacy policy. */
export class Consent {
  private static readonly agreed = new Set<AgreementKind>();
  /** The setting that lets players start says so because this player agreed. */
  private static byPlayer = false;

  /** Takes over what the player chose on an earlier day. */
  static restore(): void {
    if (!VexGlobal.CAN_DAF_PRIVACY_CHOICE || LocalData.getItem(PRIVACY) !== GIVEN) return;
    Consent.agreed.add(AGREEMENT).add(PRIVACY_POLICY);
    Consent.apply();
  }

  static hasAgreed(kind: AgreementKind): boolean {
    return Consent.agreed.has(kind);
  }

  /** One tick stands for both texts, unless each has its own. */
  static choose(kind: AgreementKind, agrees: boolean): void {
    for (const text of VexGlobal.PRIVACY_CHOICE_TWO ? [kind] : ([AGREEMENT, PRIVACY_POLICY] as const)) {
      if (agrees) Consent.agreed.add(text);
      else Consent.agreed.delete(text);
    }
    Consent.apply();
    if (VexGlobal.USERAGREE_LOCAL_SAVE) LocalData.setItem(PRIVACY, Consent.isComplete() ? GIVEN : '0');
    if (VexGlobal.kuaigame_tip_agr) callHost('setQuickgPriStatus', Consent.isComplete());
  }

  /** Nobody can agree to what isn't shown, so a hidden choice isn't asked for. */
  static isMissing(): boolean {
    return !VexGlobal.USERAGREE_NONEED && !VexGlobal.UNSHOW_PRIVACY;
  }

  static isComplete(): boolean {
    return Consent.agreed.has(AGREEMENT) && Consent.agreed.has(PRIVACY_POLICY);
  }

  private static apply(): void {
    if (Consent.isComplete() && !VexGlobal.USERAGREE_NONEED) {
      VexGlobal.USERAGREE_NONEED = true;
      Consent.byPlayer = true;
    } else if (!Consent.isComplete() && Consent.byPlayer) {
      VexGlobal.USERAGREE_NONEED = false;
      Consent.byPlayer = false;
    }
  }
}
