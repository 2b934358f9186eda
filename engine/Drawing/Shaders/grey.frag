#include "flat.glsl"

// Share of grey in the colour (_Grey), and the brightness of that grey (_Bright).
uniform float _Grey = 1;
uniform float _Bright = 0.92;

void main()
{
    vec4 colour = painted(uv);
    vec3 grey = vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114)));
    result = vec4(mix(colour.rgb, grey * _Bright, _Grey), colour.a) * shownPart();
}
