// Stalls and sleigh: oak grain on what has the colour of wood, and in a stall the light of its lanterns.
#include "Festive"

uniform sampler2D _Oak;
uniform vec4 _MarketOrigin = vec4(0.0);
uniform vec4 _MarketAxes = vec4(1.0, 0.0, 1.0, 0.0);    // cosine and sine of its yaw, one by its scale, 1 when lit

#ifdef VERTEX
void main() { PutCorner(); }
#else
void main()
{
    vec3 way = (Place - _MarketOrigin.xyz) * _MarketAxes.z;
    vec3 own = vec3(way.x * _MarketAxes.x - way.z * _MarketAxes.y, way.y, way.x * _MarketAxes.y + way.z * _MarketAxes.x);
    vec3 facing = abs(cross(dFdx(own), dFdy(own)));
    // The grain runs up the planks and along the boards.
    vec2 at = facing.y > max(facing.x, facing.z) ? own.zx : facing.x > facing.z ? own.zy : own.xy;
    float grain = texture(_Oak, at * vec2(1.0, 0.5)).r;
    float green = Tint.g / max(Tint.r, 0.01);
    float wood = step(0.45, green) * step(green, 0.72) * step(Tint.b, Tint.g) * (1.0 - Flame(Tint));

    vec3 toLantern = vec3(abs(own.x) - 1.25, own.y - 1.93, own.z + 1.38);
    vec3 toInside = own - vec3(0.0, 1.8, 0.1);
    float lamps = 0.4 / (1.0 + 3.0 * dot(toLantern, toLantern)) + 0.95 / (1.0 + 0.8 * dot(toInside, toInside));
    float underRoof = 1.0 - smoothstep(2.85, 3.0, own.y + 0.364 * abs(own.x));
    Finish(Tint * mix(1.0, 0.45 + 0.58 * grain, wood), vec3(0.9, 0.66, 0.28) * lamps * underRoof * _MarketAxes.w);
}
#endif
