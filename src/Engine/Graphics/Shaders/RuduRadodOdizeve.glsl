// The ground of the night arena: moonlit tiles, pools of lamplight, and a river that moves.
#include "Terrain"
#include "Noise"
#include "Moonlight"

uniform sampler2DArray _TileArr;
uniform sampler2D _MoonOcclusion;   // over the whole map: dark where the moon is hidden
uniform sampler2D _GroundRelief;    // repeats every 16 m: dark on the side away from the moon
uniform vec4 _Color = vec4(1.0);
uniform float _Water = -1.0;        // slice of the river
uniform float _Sand = -1.0;         // slice of its banks

#ifdef FRAGMENT
void main()
{
    vec3 color = texture(_TileArr, Coord, Forward.w).rgb;
    // Tiles of the bank are wet where they are painted as blue as the river.
    float wet = abs(Coord.z - _Water) < 0.5 ? 1.0 : smoothstep(0.06, 0.2, color.b - color.r);
    vec2 drift = vec2(Eye.w * 0.35, Eye.w * 0.2);
    float ripple = Hills(Place.xz * vec2(1.1, 2.3) + drift) * Hills(Place.xz * 2.9 - drift.yx);
    vec3 bed = textureLod(_TileArr, vec3(Coord.xy, _Sand), 3.0).rgb;
    color = mix(color, mix(color, bed, 0.15 * step(0.0, _Sand)) + vec3(0.5, 0.55, 0.6) * ripple * ripple * ripple, wet);
    float relief = mix(texture(_GroundRelief, Place.xz / 16.0).r, 1.0, wet);
    Finish(color * (_Color.rgb * texture(_MoonOcclusion, OnArena(Place)).r * relief + PoolLight(Place)));
}
#endif
