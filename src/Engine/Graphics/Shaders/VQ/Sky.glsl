// A sky made of meshes: it goes with the camera and lies behind everything, however near the far plane is.
#pragma queue 1000
#include "Surface"

uniform vec4 _SkyOffset = vec4(0.0);

#ifdef VERTEX
void main()
{
    PutCorner(ToScene(Position) + _SkyOffset.xyz + Eye.xyz);
    gl_Position.z = gl_Position.w * 0.999999;
}
#else
void main()
{
    vec4 color = SurfaceColor();
    // Fog lies on the ground: only the foot of the sky takes its colour, so that the land ends softly.
    float height = normalize(Place - Eye.xyz).y;
    float haze = (1.0 - smoothstep(0.0, 0.16, height)) * FogColor.a * _FogMul;
    Pixel = vec4(mix(color.rgb, FogColor.rgb, haze), _DstBlend == 0.0 ? 1.0 : color.a);
}
#endif
