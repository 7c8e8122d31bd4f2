import { use } from '../core/data/registry/helpers';

/** Puts the flags of the dungeon views back, unless a login only continues a broken connection. */
export class FuBenDataReset {
  static clear(): void {
    use('FuBenHelp')?.resetData();
  }
}
