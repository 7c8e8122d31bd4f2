// What players have to do with each other.
import './mail';
import './rank';
