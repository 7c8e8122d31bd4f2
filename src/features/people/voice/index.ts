// Voice messages: the recorder of the page or of the phone app.
import { VexAppRecord } from './VexAppRecord';

// The phone app calls it.
Object.assign(globalThis, { VexAppRecord });
