// Arenas and challenges, and the screen that lists them all.
import './hub';
import './ring';
import './seats';
import './summit';
import './tower';
