// Each tile shows one slice of an array.
#include "Terrain"

uniform sampler2DArray _TileArr;

#ifdef FRAGMENT
void main() { Finish(Grained(texture(_TileArr, Coord, Forward.w).rgb, Place)); }
#endif
