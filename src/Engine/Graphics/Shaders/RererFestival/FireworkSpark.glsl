// One spark of a firework: high above the fog.
#pragma queue 3050
#include "Blended"

#ifdef VERTEX
void main() { PutCorner(ToScene(Position)); }
#else
void main() { Pixel = Glow(Tint.rgb, length(Coord * 2.0 - 1.0), 0.42) * Tint.a; }
#endif
