// The ground of a winter town.
#include "Terrain"
#include "Winter"

uniform sampler2DArray _TileArr;

#ifdef FRAGMENT
void main() { Finish(Snowed(texture(_TileArr, Coord, Forward.w).rgb, Place, _CitySnow * 0.6) * (1.0 + EaveLight(Place))); }
#endif
