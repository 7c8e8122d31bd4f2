import { VexGlobal } from '../../core/host/VexGlobal';

/** Tells the console what a fight does: it is played from a record, and a mistake may be in either of them. */
export function logFight(what: string, ...values: readonly unknown[]): void {
  if (VexGlobal.IS_LOG_FIGHT) console.log(what, ...values);
}
