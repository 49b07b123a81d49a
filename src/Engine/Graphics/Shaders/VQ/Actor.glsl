// Whoever walks the map: lit by one sun, softened by the sky.
#include "Surface"

uniform float _Cull = 2.0;
uniform float _Lit = 1.0;
uniform float _TwoSidedLight = 0.0;
uniform vec4 _VQActorLightDir = vec4(-0.352, 0.755, -0.553, 0.0);
uniform vec4 _VQActorAmbient = vec4(0.62);
uniform vec4 _VQActorLight = vec4(0.5);
uniform vec4 _Slope = vec4(0.0);    // of the ground along x and z, less what it has risen at the model; the model's height

VARYING vec3 Facing;

#ifdef VERTEX
void main()
{
    Facing = TurnToScene(Normal);
    vec3 place = ToScene(Position);
    // What lies on the ground follows it, what rises from it stands upright.
    place.y += (dot(place.xz, _Slope.xy) + _Slope.z) * (1.0 - smoothstep(0.35, 0.65, place.y - _Slope.w));
    PutCorner(place);
}
#else
void main()
{
    vec4 color = SurfaceColor();
    float sun = dot(normalize(Facing), _VQActorLightDir.xyz);
    sun = _TwoSidedLight > 0.5 ? abs(sun) : max(0.0, sun);
    color.rgb *= mix(vec3(1.0), _VQActorAmbient.rgb + _VQActorLight.rgb * sun, _Lit) + LampLight(Place);
    Finish(color);
}
#endif
