/*
 * Turns skill records into the bytes of a skill file, for tests. The count goes first, then each
 * record field by field; the layout carries no field names, so every order here must mirror
 * `readSkillFile`.
 */
import { ByteWriter } from '../../../gfx/file/ByteWriter';
import type { AttackerRecord, SkillRecord } from './skillFile';

/** Writes what `readSkillFile` reads. The client itself writes no files. */
export function writeSkillFile(records: readonly SkillRecord[]): Uint8Array {
  const writer = new ByteWriter().writeInt(records.length);
  for (const record of records) writeRecord(writer, record);
  return writer.bytes();
}

function writeRecord(writer: ByteWriter, record: SkillRecord): void {
  // The reader expects three attackers, so a record needs all three, unused ones with empty
  // fields.
  const [first, ...others] = record.attackers;
  writer.writeInt(record.id);
  if (first) {
    writeStart(writer, first);
    // The delay belongs between the two halves of the first attacker, where the reader takes it.
    writer.writeInt(record.moveDelayTime);
    writePlace(writer, first);
  }
  writer.writeInt(record.entrance);
  for (const attacker of others) {
    writeStart(writer, attacker);
    writePlace(writer, attacker);
  }
  const { hurtInfo, sequence, delay, delayAdjust, effInDoing, bg, aniBg, shake } = record;
  for (const text of [hurtInfo, sequence, delay, delayAdjust, effInDoing, bg, aniBg, shake]) writer.writeString(text);
}

function writeStart(writer: ByteWriter, { action, effect, begin, totalTime }: AttackerRecord): void {
  writer.writeString(action).writeString(effect).writeInt(begin).writeInt(totalTime);
}

function writePlace(writer: ByteWriter, { standPos, distance, behavior }: AttackerRecord): void {
  writer.writeInt(standPos).writeInt(distance).writeString(behavior);
}
