import {
  create as createMessage,
  type DescField,
  type DescMessage,
  fromBinary,
  type Message,
  ScalarType,
  toBinary,
} from '@bufbuild/protobuf';
import { fileDesc } from '@bufbuild/protobuf/codegenv2';
import { FeatureSet_FieldPresence } from '@bufbuild/protobuf/wkt';
import { catalogue } from './gen/catalogue';
import type { Messages, Requests, Responses } from './gen/types';

/** What a sender may give for a message: any of its fields, nested records as plain objects too. */
export type Fields<T> = T extends Uint8Array
  ? T
  : T extends readonly (infer Item)[]
    ? readonly Fields<Item>[]
    : T extends object
      ? { readonly [Name in keyof T]?: Fields<T[Name]> | undefined }
      : T;

/** The message of a command in one direction; a plain object for a command known only at run time. */
type MessageOf<Direction, Command extends number> = Command extends keyof Direction
  ? Direction[Command]
  : number extends Command
    ? object
    : never;
type Values = Record<string, unknown>;

export type RequestFields<Command extends number> = Fields<MessageOf<Requests, Command>>;
export type ResponseOf<Command extends number> = MessageOf<Responses, Command>;

const fileOf = new Map<string, string>();
for (const [file, [, messages]] of Object.entries(catalogue))
  for (const name of messages.split(' ')) fileOf.set(name, file);

const files = new Map<string, ReturnType<typeof fileDesc>>();
const messages = new Map<string, DescMessage>();

/** Descriptors are built file by file on first use: all of them at once would hold up the start. */
function loadFile(name: string): ReturnType<typeof fileDesc> {
  const loaded = files.get(name);
  if (loaded) return loaded;
  const [descriptor, , imports] = catalogue[name]!;
  const file = fileDesc(descriptor, imports ? imports.split(' ').map(loadFile) : []);
  files.set(name, file);
  for (const message of file.messages) {
    messages.set(message.name, message);
    // The library turns must_tb into mustTb; the game's own names stay as they are.
    for (const field of message.fields) (field as { localName: string }).localName = field.name;
  }
  return file;
}

/**
 * Builds one more of the files that a message needs; false when all are there. For quiet moments before a message that
 * holds many others.
 */
export function prepareMessage(name: keyof Messages): boolean {
  const file = missingFile(fileOf.get(name)!);
  if (file) loadFile(file);
  return file !== undefined;
}

/** The first one whose own imports are there. */
function missingFile(name: string): string | undefined {
  if (files.has(name)) return undefined;
  const [, , imports] = catalogue[name]!;
  for (const imported of imports ? imports.split(' ') : []) {
    const missing = missingFile(imported);
    if (missing) return missing;
  }
  return name;
}

function find(name: string): DescMessage {
  const file = fileOf.get(name);
  if (!file) throw new Error(`no message ${name}`);
  loadFile(file);
  return messages.get(name)!;
}

const isRequired = (field: DescField) => field.presence === FeatureSet_FieldPresence.LEGACY_REQUIRED;

/** Decoded records answer for unset fields with the default, so only their own properties count as set. */
function givenValue(source: Values, name: string): unknown {
  const unset = '$typeName' in source && !Object.hasOwn(source, name);
  return unset ? undefined : (source[name] ?? undefined);
}

/** Builds a message from the fields that its definition names, whatever object they come in. */
function fill(definition: DescMessage, source: Values): Message {
  const message = createMessage(definition);
  const target = message as unknown as Values;
  for (const field of definition.fields) {
    const name = field.localName;
    const value = givenValue(source, name);
    if (field.fieldKind === 'list') {
      const list = [...((value ?? []) as unknown[])];
      target[name] = field.listKind === 'message' ? list.map((item) => fill(field.message, item as Values)) : list;
    } else if (field.fieldKind === 'message') {
      if (value !== undefined) target[name] = fill(field.message, value as Values);
    } else if (value !== undefined || isRequired(field)) {
      target[name] = value ?? target[name];
    }
  }
  return message;
}

const isPlain = (field: DescField) => field.fieldKind === 'scalar' && field.scalar !== ScalarType.BYTES;

/** The library asks for required fields only when it writes, and copies of a message lack the defaults that it inherits. */
function complete(definition: DescMessage, message: Values, ownsDefaults: boolean): void {
  for (const field of definition.fields) {
    const name = field.localName;
    if (!Object.hasOwn(message, name)) {
      if (isRequired(field)) throw new Error(`${definition.name}.${name} is missing`);
      const inherited = message[name];
      if (ownsDefaults && isPlain(field)) message[name] = inherited;
    } else if (field.fieldKind === 'message') {
      complete(field.message, message[name] as Values, ownsDefaults);
    } else if (field.fieldKind === 'list' && field.listKind === 'message') {
      for (const item of message[name] as Values[]) complete(field.message, item, ownsDefaults);
    }
  }
}

/** A record or message with its defaults; fields that are not given count as unset. */
export function create<Name extends keyof Messages>(name: Name, fields?: Fields<Messages[Name]>): Messages[Name] {
  return fill(find(name), (fields ?? {}) as Values) as unknown as Messages[Name];
}

/** Whether the message holds this field; an unset one reads as its default. */
export function isSet<T extends object>(message: T, name: keyof T): boolean {
  return Object.hasOwn(message, name);
}

/** Whether the server answers a command with a message of the same number. */
export const isAnswered = (command: number): boolean => fileOf.has(`GC_${command}`);

/** Encodes a message by its name, such as the envelope `CMsg`. */
export function pack<Name extends keyof Messages>(name: Name, fields: Fields<Messages[Name]>): Uint8Array<ArrayBuffer> {
  return write(name, fields);
}

/** Decodes a message by its name, such as the envelope `CMsg`. */
export function unpack<Name extends keyof Messages>(name: Name, bytes: Uint8Array): Messages[Name] {
  return read(name, bytes) as Messages[Name];
}

/** Encodes the request of a command. Fields that its definition does not name are ignored. */
export function encode<Command extends number>(
  command: Command,
  fields: RequestFields<Command>,
): Uint8Array<ArrayBuffer> {
  return write(`CG_${command}`, fields as object);
}

/** Decodes the server's message of a command. Its numbers, texts and flags are all set, so that copies have them too. */
export function decode<Command extends number>(command: Command, bytes: Uint8Array): ResponseOf<Command> {
  return read(`GC_${command}`, bytes, true) as ResponseOf<Command>;
}

function write(name: string, fields: object): Uint8Array<ArrayBuffer> {
  const definition = find(name);
  try {
    return toBinary(definition, fill(definition, fields as Values));
  } catch (cause) {
    throw new Error(`${name} does not encode: ${(cause as Error).message}`, { cause });
  }
}

function read(name: string, bytes: Uint8Array, ownsDefaults = false): object {
  const definition = find(name);
  try {
    const message = fromBinary(definition, bytes, { readUnknownFields: false });
    complete(definition, message as unknown as Values, ownsDefaults);
    return message;
  } catch (cause) {
    throw new Error(`${name} does not decode: ${(cause as Error).message}`, { cause });
  }
}
