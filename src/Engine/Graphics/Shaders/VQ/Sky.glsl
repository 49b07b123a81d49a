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
// Fog would cover all of it.
void main() { Finish(SurfaceColor()); }
#endif
