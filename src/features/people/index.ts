// What players have to do with each other.
import './brothers';
import './chat';
import './friends';
import './mail';
import './rank';
import './relations';
import './voice';
