import { storage } from '../engine';

/** What the device remembers for the player. Where nothing can be stored, it lasts as long as the page. */
export class LocalData {
  private static readonly datas = new Map<string, string>();

  static setItem(key: string, value: string): void {
    LocalData.datas.set(key, value);
    storage.setItem(key, value);
  }

  /** The text; "" when there is none. */
  static getItem(key: string): string {
    return storage.getItem(key) || (LocalData.datas.get(key) ?? '');
  }
}
