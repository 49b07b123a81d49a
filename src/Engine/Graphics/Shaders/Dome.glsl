// A sky without a mesh: one triangle over the whole view, which knows where each pixel looks.
#include "Common"

VARYING vec3 Direction;

#ifdef VERTEX
void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    Direction = Forward.xyz + Right.xyz * Right.w * corner.x + Up.xyz * Up.w * corner.y;
    gl_Position = vec4(corner, 0.999999, 1.0);
}
#endif
