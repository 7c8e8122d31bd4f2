import { registerScene } from '../../../ui/framework/SceneMng';
import { FuncScene } from './FuncScene';

registerScene('FuncScene', () => new FuncScene());
