/*
 * Registers a factory under 'FuncScene' that builds a new scene per call.
 */
import { registerScene } from '../framework/SceneMng';
import { FuncScene } from './FuncScene';

registerScene('FuncScene', () => new FuncScene());
