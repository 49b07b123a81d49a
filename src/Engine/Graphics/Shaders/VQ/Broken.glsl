// Stands in for a shader that the driver refuses: a pattern that nobody overlooks.
#include "Common"

#ifdef VERTEX
void main() { gl_Position = ViewProjection * vec4(ToScene(Position), 1.0); }
#else
void main()
{
    vec2 cell = floor(gl_FragCoord.xy / 8.0);
    Pixel = mod(cell.x + cell.y, 2.0) < 1.0 ? vec4(1.0, 0.0, 1.0, 1.0) : vec4(0.1, 0.1, 0.1, 1.0);
}
#endif
