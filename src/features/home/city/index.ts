/*
 * Registers the city scene together with the preparation that can run ahead of it.
 */
import { feature } from '../../../framework/feature';
import { prepareCity } from './ahead';
import { FuncScene } from './FuncScene';

feature({ ahead: prepareCity, scenes: { FuncScene: () => new FuncScene() } });
