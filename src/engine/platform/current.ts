import { browserPlatform } from './browser';
import { headlessPlatform } from './headless';
import type { Device, Platform, TextStorage } from './Platform';

/** The surroundings in use: the browser's, or those for runs without one. */
export const platform: Platform = typeof document === 'undefined' ? headlessPlatform() : browserPlatform();

/** Facts about the device; the same record for the whole run. */
export const device: Device = platform.device;

/** Replaces members of the surroundings; device facts are merged into the present ones. */
export function usePlatform(members: Partial<Platform>): void {
  Object.assign(device, members.device);
  Object.assign(platform, members, { device });
}

/** The device's memory for texts. Where it is blocked or full, texts are forgotten and nothing else happens. */
export const storage: TextStorage = {
  getItem(key) {
    try {
      return platform.storage.getItem(key);
    } catch {
      return null;
    }
  },
  setItem(key, value) {
    try {
      platform.storage.setItem(key, value);
    } catch {
      console.warn(`storage: "${key}" not kept`);
    }
  },
  removeItem(key) {
    try {
      platform.storage.removeItem(key);
    } catch {
      // Nothing was kept in a blocked storage.
    }
  },
};
