// A boot's print in snow, the toes at +y; or the soft shadow under something that stands.
#pragma queue 2600
#include "Blended"

uniform float _SoftShadow = 0.0;

#ifdef VERTEX
void main() { PutCorner(ToScene(Position)); }
#else
void main()
{
    float sole = length((Coord - vec2(0.0, 0.32)) / vec2(0.82, 0.62));
    float heel = length((Coord + vec2(0.0, 0.62)) / vec2(0.62, 0.33));
    float away = min(sole, heel);
    float print = (1.0 - smoothstep(0.75, 1.05, away)) * (0.36 + 0.16 * smoothstep(0.3, 0.85, away));
    vec2 square = Coord * Coord;
    float shadow = (1.0 - smoothstep(0.0, 1.0, length(square))) * 0.5;
    Pixel = Covering(vec3(0.09, 0.11, 0.24), mix(print, shadow, _SoftShadow) * Clearness());
}
#endif
