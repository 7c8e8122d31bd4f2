/*
 * Checks the codec against the definition files themselves. A small parser built on regular
 * expressions reads the .proto files without the generated catalogue, and sample messages made
 * from its result go through `pack` and `unpack`. The other cases fix exact bytes as hex, the
 * difference between unset and default fields, and the errors, which must name the message that
 * failed.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { create, decode, encode, isSet, type Messages, pack, unpack } from '.';

interface Field {
  label: string;
  type: string;
  name: string;
  number: number;
}

const folder = new URL('.', import.meta.url);
const files = readdirSync(folder)
  .filter((name) => name.endsWith('.proto'))
  .map((name) => readFileSync(new URL(name, folder), 'utf8'));

/** Every message of the definition files, read apart from the generator. */
function readDefinitions(): Map<string, Field[]> {
  const definitions = new Map<string, Field[]>();
  for (const text of files) {
    // The body ends at the first closing brace, so this reading relies on definitions that nest no
    // braces inside a message.
    for (const [, name = '', body = ''] of text.matchAll(/^message (\w+) \{(.*?)\}/gms)) {
      // A field is found only when written as label, type, name and number with single spaces
      // between them, such as `required int32 id = 1`.
      const fields = [...body.matchAll(/(\w+) (\w+) (\w+) = (\d+)/g)];
      definitions.set(
        name,
        fields.map(([, label = '', type = '', field = '', no]) => ({ label, type, name: field, number: Number(no) })),
      );
    }
  }
  return definitions;
}

/**
 * Most samples depend on the field number, so two fields of one type that change places give a
 * different message.
 */
const samples: Record<string, (number: number) => unknown> = {
  int32: (number) => -number,
  // These lie beyond 2^53 and stay strings: field 2 gives 9007199254740995, which a detour through
  // a number would round.
  int64: (number) => `${9007199254740993n + BigInt(number)}`,
  bool: () => true,
  string: (number) => `九驿${number}`,
  // The byte 255 never occurs in UTF-8, so bytes treated as text would not come back the same.
  bytes: (number) => new Uint8Array([number, 0, 255]),
  // A half survives the 32 bits of a float exactly; the 0.1 used for doubles would not.
  float: (number) => number + 0.5,
  double: (number) => number + 0.1,
};

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');
const bytes = (text: string) => new Uint8Array(Buffer.from(text, 'hex'));

describe('the message catalogue', () => {
  it('says what each request is for, in the line above it', () => {
    // The lookbehind keeps only those request lines that do not directly follow a `//` line, so a
    // failure lists the requests without a description.
    const silent = files.flatMap((text) => text.match(/(?<!^\/\/ .*\n)^message CG_\d+/gm) ?? []);
    expect(silent).toEqual([]);
  });

  it('encodes and decodes every message with every field set', () => {
    const definitions = readDefinitions();
    const sample = (name: string): object => {
      const values = definitions.get(name)!.map((field) => {
        // A type without a sample is taken for another message and built the same way. A message
        // that contained itself would recurse without end.
        const value = samples[field.type]?.(field.number) ?? sample(field.type);
        return [field.name, field.label === 'repeated' ? [value, value] : value];
      });
      return { $typeName: `pb.${name}`, ...Object.fromEntries(values) };
    };
    // Without this, a parser that found nothing would let the loop below pass with no message
    // checked.
    expect(definitions.size).toBeGreaterThan(2700);
    for (const name of definitions.keys() as Iterable<keyof Messages>) {
      const message = sample(name);
      expect(unpack(name, pack(name, message)), name).toEqual(message);
    }
  });

  // The expected hex is the wire format itself. In the envelope, 08 is field 1 as a varint, f707
  // is 119 + 7 * 128 = 1015, and 1200 is field 2 with length 0. The `written` values are computed
  // while the table is built, before any case runs.
  it.each([
    ['a request without fields', encode(1015, {}), ''],
    ['its envelope, with empty data', pack('CMsg', { cmd: 1015, data: encode(1015, {}) }), '08f7071200'],
    [
      'unset required fields as their defaults',
      encode(1203, { item: { id: 5, unitId: '7', num: 1 } }),
      '0a080805100718012000',
    ],
    ['an optional field set to its default', encode(1206, { tab: 0 }), '0800'],
    ['an optional field left out', encode(1206, { tab: undefined }), ''],
    ['lists with a tag for each element', encode(2, { params1: [], params2: ['1', '2'] }), '10011002'],
    ['a negative number in ten bytes', encode(1206, { tab: -1 }), '08ffffffffffffffffff01'],
    [
      'an object of another kind by the names it shares',
      encode(1205, create('Item', { id: 9, unitId: '7', num: 3 })),
      '08071003',
    ],
    ['unset fields of another record as unset', encode(1206 as number, create('GC_1227')), ''],
  ])('writes %s', (_, written, expected) => {
    expect(hex(written)).toBe(expected);
  });

  it('tells an absent field from its default', () => {
    const absent = unpack('BuffData', pack('BuffData', { tarUnitId: 'a' }));
    const same = unpack('BuffData', pack('BuffData', { tarUnitId: 'a', hp: '-1' }));
    // Both read the same because -1 is the default of these fields; `hp` is a string since 64-bit
    // numbers are kept as strings. Only `isSet` can tell them apart.
    expect([absent.hp, same.hp, absent.anger]).toEqual(['-1', '-1', -1]);
    expect([isSet(absent, 'hp'), isSet(same, 'hp')]).toEqual([false, true]);
  });

  it('leaves nothing out of a copy of what the server has sent', () => {
    const message = decode(1421, pack('GC_1421', { gongfa: { unitId: '7' } }));
    // Spreading copies own properties only. `decode` makes the inherited defaults own ones, which
    // is why `pos` and `xiakeUid` appear in the copy.
    expect({ ...message.gongfa }).toMatchObject({ unitId: '7', pos: 0, xiakeUid: '' });
  });

  it('skips fields that the definition does not name', () => {
    // The bytes hold field 1 as 5, then field 2 as a one-byte text and field 3 as 7; only the
    // first may show up in the result.
    expect(decode(1228, bytes('08051201611807'))).toEqual({ $typeName: 'pb.GC_1228', id: 5 });
  });

  it('keeps the pets of the login snapshot apart, so that a wrong guess there loses nothing else', () => {
    // The outer message carries these as plain bytes, so the broken varint ffff does no harm until
    // `decode(4100)` reads it.
    const snapshot = pack('GC_1001', { roleName: '沈灯', petData: bytes('ffff') });
    const { roleName, petData } = unpack('GC_1001', snapshot);
    expect(roleName).toBe('沈灯');
    expect(() => decode(4100, petData)).toThrow('GC_4100');
  });

  it('refuses a message cut short anywhere, by its name', () => {
    const unit = { unitid: '1', hp: '300', name: '沈灯' };
    const fight = pack('GC_1801', { initdata: { attack: [unit], defense: [unit, unit] }, battleId: '9', warType: 3 });
    // A cut between two fields leaves well-formed bytes, so there the check for missing required
    // fields has to throw, not the reader.
    for (let length = 0; length < fight.length; length++) {
      expect(() => decode(1801, fight.subarray(0, length)), `${length} bytes`).toThrow('GC_1801');
    }
    expect(decode(1801, fight).initdata.defense).toHaveLength(2);
  });

  // The attempts are functions so that they throw inside their case. In 0a020805 the nested record
  // is two bytes long and holds only its field 1.
  it.each([
    ['a command without a definition', () => decode(1206 as number, bytes('')), 'GC_1206'],
    ['a missing required field of a nested record', () => decode(1201, bytes('0a020805')), 'GC_1201'],
    ['a request without its required record', () => encode(1203, {}), 'CG_1203'],
    ['a value that does not fit its field', () => encode(1206, { tab: 2 ** 40 }), 'CG_1206'],
  ])('refuses %s', (_, attempt, name) => {
    expect(attempt).toThrow(name);
  });

  it('checks the fields of a command at compile time', () => {
    // @ts-expect-error the command has no such field
    expect(hex(encode(1206, { tabs: 1 }))).toBe('');
  });
});
