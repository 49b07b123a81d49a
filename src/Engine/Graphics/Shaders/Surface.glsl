// A textured, tinted surface that may be cut out or blended. Each shader says where its corners go and how it is lit.
#include "Common"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);
uniform float _SrcBlend = 1.0;
uniform float _DstBlend = 0.0;
uniform float _ZWrite = 1.0;
uniform float _Cutoff = 0.3;
uniform float _FogMul = 1.0;

VARYING vec3 Place;
VARYING vec3 Coord;
VARYING vec4 Tint;

#ifdef VERTEX

void PutCorner(vec3 place)
{
    Place = place;
    Coord = Uv;
    Tint = VertexColor;
    gl_Position = ViewProjection * vec4(place, 1.0);
}

#else

vec4 SurfaceColor()
{
    vec4 color = texture(_MainTex, Coord.xy, Forward.w) * Tint;
#ifdef VQ_CUTOUT
    // Before the tint: what fades out keeps its shape.
    if (color.a < _Cutoff) discard;
#endif
    return color * _Color;
}

void Finish(vec4 color)
{
    Pixel = vec4(Fogged(color.rgb, Place, _FogMul), _DstBlend == 0.0 ? 1.0 : color.a);
}

#endif
