import { lggfiles } from '../../defs/LangSections';
import type { SectionName, TextKey } from '../../defs/Texts';
import { loader, type Method } from '../../engine';
import { ResLoader } from '../data/ResLoader';
import { LangFile } from './LangFile';

/** A section that every language has. */
const KNOWN = 'common';

/** All texts that don't stand in a layout, by section and key. */
export class Lang {
  /** The sections to load one by one. */
  static files: readonly string[] = lggfiles;
  /** One file holds all sections. */
  static loadSumFile = false;
  static sumFileName = 'resself/alllanguage.json';

  private static readonly lggFile = new Map<string, LangFile>();
  private static readonly ownTexts = new Map<string, LangFile>();

  static LoadAll(caller: object, callback: Method): void {
    ResLoader.loadSuc(Lang.loadSumFile ? Lang.sumFileName : Lang.files.map(sectionPath), caller, callback);
  }

  /** Whether the file holds the known sections; an error page doesn't. */
  static isSound(sections: unknown): boolean {
    return sections instanceof Object && KNOWN in sections;
  }

  /** Takes over what the loader holds; sections of the same name are replaced. */
  static StoreToLgg(): void {
    for (const [section, entries] of Lang.loaded()) Lang.lggFile.set(section, new LangFile(section, entries));
  }

  /** The client's own texts stand in for keys that are newer than an installation's files. */
  static fallBackOn(sections: Readonly<Record<string, readonly string[]>>): void {
    for (const [section, entries] of Object.entries(sections)) {
      Lang.ownTexts.set(section, new LangFile(section, entries));
    }
  }

  /** The text, with a warning when the installation's files lack it; "" when the client has none either. */
  static v<Section extends string, Key extends string>(
    section: SectionName<Section>,
    key: TextKey<Section, Key>,
  ): string {
    const file = Lang.lggFile.get(section);
    if (!file) console.warn(`语言文件(${section}不存在!)`);
    return file?.v(key) ?? Lang.ownTexts.get(section)?.v(key) ?? '';
  }

  private static loaded(): [section: string, entries: readonly string[]][] {
    if (Lang.loadSumFile) return Object.entries(loader.get(Lang.sumFileName) as Record<string, string[]>);
    return Lang.files.map((section) => [
      section,
      (loader.get(sectionPath(section)) as string).split(/\n\r|\r\n|\r|\n/),
    ]);
  }
}

function sectionPath(section: string): string {
  return `resself/language/${section}.txt`;
}
