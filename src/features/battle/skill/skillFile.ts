import type { ByteReader } from '../../../gfx/file/ByteReader';

/** The raw texts of one attacker. */
export interface AttackerRecord {
  action: string;
  effect: string;
  begin: number;
  totalTime: number;
  standPos: number;
  distance: number;
  behavior: string;
}

/** One presentation as the file has it. */
export interface SkillRecord {
  id: number;
  attackers: AttackerRecord[];
  moveDelayTime: number;
  entrance: number;
  hurtInfo: string;
  sequence: string;
  delay: string;
  delayAdjust: string;
  effInDoing: string;
  bg: string;
  aniBg: string;
  shake: string;
}

const FURTHER_ATTACKERS = 2;

/** Presentations by id; of two with one id the later one counts. */
export function readSkillFile(reader: ByteReader): Map<number, SkillRecord> {
  const records = reader.readList(reader.readIntCount(), () => readRecord(reader));
  return new Map(records.map((record) => [record.id, record]));
}

/** The first attacker has two fields more than the others, in the midst of the common ones. */
function readRecord(reader: ByteReader): SkillRecord {
  const id = reader.readInt();
  const start = readStart(reader);
  const moveDelayTime = reader.readInt();
  const first = { ...start, ...readPlace(reader) };
  const entrance = reader.readInt();
  const others = reader.readList(FURTHER_ATTACKERS, () => ({ ...readStart(reader), ...readPlace(reader) }));
  const text = () => reader.readString();
  return {
    id,
    attackers: [first, ...others],
    moveDelayTime,
    entrance,
    hurtInfo: text(),
    sequence: text(),
    delay: text(),
    delayAdjust: text(),
    effInDoing: text(),
    bg: text(),
    aniBg: text(),
    shake: text(),
  };
}

function readStart(reader: ByteReader) {
  return {
    action: reader.readString(),
    effect: reader.readString(),
    begin: reader.readInt(),
    totalTime: reader.readInt(),
  };
}

function readPlace(reader: ByteReader) {
  return { standPos: reader.readInt(), distance: reader.readInt(), behavior: reader.readString() };
}
