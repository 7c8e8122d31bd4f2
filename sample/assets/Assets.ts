import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { SKRSContext2D } from '@napi-rs/canvas';
import { packLayouts } from '../../tools/layouts';
import { drawPicture, naturalSize, stateCount, untranslated, usePeople, usePictureWords, useTitles } from '../art/src';
import { type Atlas, atlasFile, atlasIndex, drawAtlas, menuIcons, planAtlases } from './atlases';
import { DiskCache } from './DiskCache';
import { digest, digestOfFolder } from './digest';
import { prepareDrawing } from './drawing';
import { encodePicture, PACKING } from './encodePicture';
import { FileMaker } from './FileMaker';
import { type Language, readLanguage } from './language';
import { SampleMaps } from './maps/SampleMaps';
import { drawMotion, type Motion, skeletonFile } from './motion';
import { OwnFiles, withOriginalWords } from './OwnFiles';
import { skillFile } from './skills';
import { TitleFonts } from './TitleFonts';
import { packTables, readTables, type Table } from './tables';
import { heroLooks, pictureTitles } from './titles';
import { versionedName } from './versions';

const SAMPLE = fileURLToPath(new URL('..', import.meta.url));
const DATA = 'resself/data/alltbdata.bin';
/** The sample texts are simplified, so the build that lets players choose finds the same in both. */
const LANGUAGES = ['resself/alllanguage.json', 'resself/alllanguage_jt.json'] as const;
/** Pictures for players who have chosen simplified texts. */
const SIMPLIFIED = 'resjianti/';
const DRAWN = /^res\/.*\.(?:png|jpg)$/;
const LARGE_PICTURES = 'resself/bigimageinfo.bin';
const SKILLS = 'resself/model/magic/combine/skill.bin';
const LAYOUTS = 'res/ui.json';
/** An installation's texts for those of layouts, code and pictures. */
const LANGUAGE_PACK = 'pack.json';
const ATLAS_INDEX = 'fileconfig.json';
/** Effects and the actions of figures. */
const MOVING = /^res\w+\/model\/(?:magic\/atlas\/\w+|role\/\w+\/\w+)\.(?:cfg|png)$/;
const EFFECT = /\/magic\/atlas\//;
/** What fades slowly over a long way would fade in steps: it is packed better, and not together with others. */
const FADING = /\/(?:edge|vq_listbg_02|prizelight|wheel|hd_textbg_\w+|flbiaoqian\w+|(?:door|thing)_\w+)\.png$/;
const SKELETON = /^resself\/model\/skeleton\/.+\.png$/;
const MUSIC = /\/6000\d+\.mp3$/;
const KEPT_MOTIONS = 20;
/** Effects for devices that are thought weak. */
const LIGHT = { folder: /^resselflow\//, usual: 'resself/' };
/** The pictures that a layout names. */
const PICTURES = /(?<=")res\/[^"]+\.(?:png|jpg)(?=")/g;
/** Pictures from this width on are listed for preloading. */
const LARGE = 600;

export interface AssetOptions {
  /** Where drawn pictures and rendered sounds are kept. */
  cache?: string;
  /** The folder with the installation's own files. */
  own?: string;
  /** Gives the packed layouts as JSON text; without it they are packed from the sources on every request. */
  layouts?: () => Promise<string>;
  /** Whether players ask for the files; `paths` tells later what they were shown. */
  forPlayers?: boolean;
}

type NodeCanvas = SKRSContext2D['canvas'];

/** All files of the game by their logical paths: data packed, pictures drawn and sounds rendered on the first request. */
export class Assets {
  readonly tables: readonly Table[];
  /** The same before their words were translated. */
  readonly originals: readonly Table[];
  readonly language: Language;
  private readonly pictures: DiskCache;
  private readonly sounds: DiskCache;
  readonly titleFonts: TitleFonts;
  private readonly effectMaker = new FileMaker('./soundWorker.ts');
  /** Music takes seconds, for which no effect waits. */
  private readonly musicMaker = new FileMaker('./soundWorker.ts');
  private readonly data: Map<string, Uint8Array>;
  private readonly artEdition: string;
  private readonly soundEdition = digestOfFolder(join(SAMPLE, 'sound/src'));
  private readonly knownPictures: string[];
  private readonly atlases: ReadonlyMap<string, Atlas>;
  private readonly maps: SampleMaps;
  private readonly lastMotions = new Map<string, Motion>();
  private readonly layouts: () => Promise<string>;
  private readonly own: OwnFiles;

  constructor({
    cache = join(SAMPLE, '../.cache/sample'),
    own = join(SAMPLE, '../own'),
    layouts,
    forPlayers,
  }: AssetOptions = {}) {
    prepareDrawing();
    this.own = new OwnFiles(own);
    const originals = readTables(join(SAMPLE, 'tables'));
    this.tables = this.own.tables(originals);
    this.language = this.own.language(readLanguage(join(SAMPLE, 'lang')));
    this.maps = new SampleMaps(this.tables);
    this.layouts = layouts ?? (async () => JSON.stringify(await packLayouts()));
    const titles = pictureTitles(this.tables);
    const words = this.own.read(LANGUAGE_PACK)?.toString();
    usePictureWords(JSON.parse(words ?? '{}'));
    this.originals = words ? withOriginalWords(this.tables, originals) : this.tables;
    const looks = heroLooks(this.originals);
    const known = pictureTitles(this.originals);
    useTitles(
      (path) => titles.get(path),
      (path) => known.get(path),
    );
    usePeople((id) => looks.get(id));

    this.knownPictures = readFileSync(join(SAMPLE, 'art/test/paths.txt'), 'utf8').trim().split('\n');
    const { paths } = this.own;
    const packed = new Set([...this.knownPictures, ...menuIcons(this.tables)]);
    const atlases = planAtlases([...packed].filter((path) => !paths.includes(path) && !FADING.test(path)));
    this.atlases = new Map(atlases.map((atlas) => [atlas.picture, atlas]));
    this.artEdition = digest(
      JSON.stringify(PACKING),
      digestOfFolder(join(SAMPLE, 'art/src')),
      digestOfFolder(join(SAMPLE, 'assets/maps')),
      JSON.stringify([...titles, ...known, ...looks, ...this.maps.shown]),
      words ?? '',
      ...atlases.map(atlasFile),
    );
    this.pictures = new DiskCache(join(cache, 'pictures'), this.artEdition, forPlayers);
    this.sounds = new DiskCache(join(cache, 'sounds'), this.soundEdition, forPlayers);
    this.titleFonts = new TitleFonts(join(cache, 'fonts'), this.layouts, JSON.parse(words ?? '{}'), [
      JSON.stringify(this.tables),
      JSON.stringify(this.language),
    ]);
    this.data = new Map([
      ...atlases.map((atlas) => [atlas.path, Buffer.from(atlasFile(atlas))] as const),
      [DATA, packTables(this.tables)],
      ...LANGUAGES.map((path) => [path, Buffer.from(JSON.stringify(this.language))] as const),
      [LARGE_PICTURES, Buffer.from(this.largePictures())],
      [SKILLS, skillFile()],
      [ATLAS_INDEX, Buffer.from(atlasIndex(atlases))],
    ]);
  }

  /** The file behind a logical path, or nothing when the game has none. */
  async read(path: string): Promise<Uint8Array | undefined> {
    const data = this.ready(path);
    if (data) return data;
    if (path === LAYOUTS) return Buffer.from(await this.layouts());
    const [, name, extension] =
      /^((?:res(?:self|selflow|jianti)?|comp)\/.+)\.(png|jpg|cfg|sk)(?:\.webp)?$/.exec(path) ?? [];
    if (extension === 'sk') return skeletonFile(path);
    if (extension === 'cfg')
      return MOVING.test(path) ? this.pictures.get(path, () => this.frames(name ?? '')) : undefined;
    if (extension) {
      const picture = `${name}.${extension}`;
      return this.pictures.get(picture, () => this.draw(picture));
    }
    if (/^resself\/sound\/.+\.mp3$/.test(path)) return this.sounds.get(path, () => this.makeSound(path));
    const section = /^resself\/language\/(\w+)\.txt$/.exec(path)?.[1];
    // The client asks for sections without a text too, and again until something comes.
    return section ? Buffer.from(`${(this.language[section] ?? []).join('\n')}\n`) : undefined;
  }

  /** Whether a file is drawn or rendered. It stays the same in the same `edition`. */
  isMade(path: string): boolean {
    return path !== LAYOUTS && /\.(png|jpg|cfg|mp3)$/.test(path) && !this.ready(path);
  }

  get edition(): string {
    return digest(this.artEdition, this.soundEdition);
  }

  /** The edition of every file that has one, by logical path. */
  async versions(): Promise<Record<string, string>> {
    const layouts = await this.layouts();
    const pictures = [...this.atlases.keys(), ...this.knownPictures, ...(layouts.match(PICTURES) ?? [])];
    return {
      [LAYOUTS]: digest(layouts),
      ...Object.fromEntries([...this.data].map(([path, file]) => [path, digest(file)])),
      ...Object.fromEntries(pictures.map((path) => [path, this.artEdition])),
      ...Object.fromEntries(this.copiesOf(pictures).map((path) => [path, this.artEdition])),
      ...Object.fromEntries(this.own.versions()),
    };
  }

  /** The paths of all files that are known: what has an edition, and what players of this sample world were ever shown. */
  async paths(): Promise<string[]> {
    const met = [...this.pictures.names, ...this.sounds.names].map((path) => path.replace(/\.webp$/, ''));
    const skeletons = met.filter((path) => SKELETON.test(path)).map((path) => path.replace('.png', '.sk'));
    return [...new Set([...Object.keys(await this.versions()), ...met, ...skeletons, ...this.maps.paths])];
  }

  /** Where players choose between two scripts, pictures have a second form for what is written on them. */
  copiesOf(paths: readonly string[]): string[] {
    if (!this.own.paths.includes(LANGUAGES[1])) return [];
    return paths.filter((path) => DRAWN.test(path)).map((path) => SIMPLIFIED + path);
  }

  /** The same as file names, for a client without a resource version. */
  async fileNames(): Promise<Record<string, string>> {
    const versions = Object.entries(await this.versions());
    return Object.fromEntries(versions.map(([path, edition]) => [path, versionedName(path, edition)]));
  }

  close(): Promise<void> {
    return Promise.all([this.effectMaker.close(), this.musicMaker.close(), this.titleFonts.close()]).then(
      () => undefined,
    );
  }

  private makeSound(path: string): Promise<Uint8Array> {
    return (MUSIC.test(path) ? this.musicMaker : this.effectMaker).make(path);
  }

  /** An own effect without a lighter form is shown as it is. */
  private ready(path: string): Uint8Array | undefined {
    const own = this.own.read(path) ?? this.own.read(path.replace(LIGHT.folder, LIGHT.usual));
    return own ?? this.data.get(path) ?? this.maps.file(path);
  }

  /** The picture and its frames are asked for one after the other, and drawn once. */
  private motion(name: string): Motion | undefined {
    const motion = this.lastMotions.get(name) ?? this.maps.road(name) ?? drawMotion(name);
    if (motion) this.lastMotions.set(name, motion);
    if (this.lastMotions.size > KEPT_MOTIONS) this.lastMotions.delete([...this.lastMotions.keys()][0] ?? '');
    return motion;
  }

  private async frames(name: string): Promise<Uint8Array> {
    const motion = this.motion(name);
    if (!motion) throw new Error(`${name} does not move`);
    return motion.frames;
  }

  private draw(path: string): Promise<Uint8Array> {
    if (path.startsWith(SIMPLIFIED)) return untranslated(() => this.draw(path.slice(SIMPLIFIED.length)));
    const atlas = this.atlases.get(path);
    const moving = MOVING.test(path) ? this.motion(path.replace(/\.\w+$/, ''))?.picture : undefined;
    const map = this.maps.draw(path);
    const picture = moving ?? map ?? (atlas ? drawAtlas(atlas) : drawPicture(path, { states: stateCount(path) }));
    const canvas = picture as unknown as NodeCanvas;
    if (LIGHT.folder.test(path)) return encodePicture(canvas, 'light');
    if (FADING.test(path)) return encodePicture(canvas, 'fading');
    return encodePicture(canvas, EFFECT.test(path) ? 'effect' : 'usual');
  }

  private largePictures(): string {
    const sizes = this.knownPictures.map((path) => ({ path, ...naturalSize(path) }));
    return sizes
      .filter(({ width }) => width >= LARGE)
      .map(({ path, width, height }) => `${path}=${width},${height},${width * height}`)
      .join(';');
  }
}
