// The ground of the night arena: moonlit tiles, and a river that moves.
#include "Terrain"
#include "Noise"

uniform sampler2DArray _TileArr;
uniform vec4 _Color = vec4(1.0);
uniform float _Water = -1.0;    // slice of the river
uniform float _Sand = -1.0;     // slice of its banks

#ifdef FRAGMENT
void main()
{
    vec3 color = texture(_TileArr, Coord, Forward.w).rgb;
    if (abs(Coord.z - _Water) < 0.5)
    {
        vec2 drift = vec2(Eye.w * 0.35, Eye.w * 0.2);
        float ripple = Hills(Place.xz * 1.7 + drift) * Hills(Place.xz * 2.9 - drift.yx);
        vec3 bed = textureLod(_TileArr, vec3(Coord.xy, _Sand), 3.0).rgb;
        color = mix(color, bed, 0.15 * step(0.0, _Sand)) + vec3(0.35, 0.45, 0.55) * ripple * ripple;
    }
    Finish(color * _Color.rgb);
}
#endif
