#include "flat.glsl"

uniform float _Bright = 1.5;

void main()
{
    vec4 colour = painted(uv);
    result = vec4(min(colour.rgb * _Bright, vec3(colour.a)), colour.a) * shownPart();
}
