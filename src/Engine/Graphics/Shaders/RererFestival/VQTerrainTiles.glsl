// The ground of a winter town.
#include "Terrain"
#include "Winter"

uniform sampler2DArray _TileArr;

#ifdef FRAGMENT
void main() { Pixel = vec4(LitGround(texture(_TileArr, Coord, Forward.w).rgb, Tint, Place), 1.0); }
#endif
