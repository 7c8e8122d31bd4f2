import { device } from '../../engine';
import { VexGlobal } from '../host/VexGlobal';

const PVR_FOLDERS = ['resself/model/magic/', 'resself/model/role/'];
const PNG_FOLDERS = ['resself/model/skeleton/'];
const EFFECT_ATLASES = 'resself/model/magic/atlas';

export function checkUsePvr(path: string): boolean {
  return PVR_FOLDERS.some((folder) => path.includes(folder));
}

export function justUsePng(path: string): boolean {
  if (!VexGlobal.PART_USE_PNG) return false;
  return (
    PNG_FOLDERS.some((folder) => path.includes(folder)) || (device.android && path.includes('resself/model/role/'))
  );
}

/** Where two paths have the same content, the entry of one is the file name of the other. */
const SHARED = /^(.+\/.+)_v(\w+)(\.\w+)$/;

/** The file that an entry of the version map stands for: path, "_v" and hash, with the picture format of the device. */
export function versionedName(path: string, version: string | number): string {
  const text = String(version);
  const [, name, shared = '', ending] = SHARED.exec(text) ?? [];
  if (name) return versionedName(`${name}${ending}`, shared);
  if (text === '' || text === '0') return path;
  const hash = text.split('_')[0];
  const extension = /\.\w+$/.exec(path)?.[0] ?? '';
  const base = path.slice(0, path.length - extension.length);
  const file = `${base}_v${hash}${pictureExtension(path, extension)}`;
  const isLowQuality = !VexGlobal.PVR_SUPPORT && !VexGlobal.isHighQuality && VexGlobal.IsIos();
  return isLowQuality && file.includes(EFFECT_ATLASES) ? file.replace('resself/', 'resselflow/') : file;
}

function pictureExtension(path: string, extension: string): string {
  if (extension.toLowerCase() !== '.png') return extension;
  if (VexGlobal.KTX_SUPPORT) return justUsePng(path) ? extension : '.ktx';
  if (VexGlobal.PVR_SUPPORT && checkUsePvr(path)) return '.pvr';
  return VexGlobal.WEBP_SUPPORT ? `${extension}.webp` : extension;
}
