// Each tile shows one slice of an array.
#include "Terrain"

uniform sampler2DArray _TileArr;

#ifdef FRAGMENT
void main() { Finish(texture(_TileArr, Coord, Forward.w).rgb); }
#endif
