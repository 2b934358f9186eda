#include "flat.glsl"

uniform float time;
// Scale and offset of the texture along the band (_Tex), and its speed in repeats per second (_Vspeed).
uniform vec4 _Tex = vec4(1, 1, 0, 0);
uniform float _Vspeed = 0;
uniform vec4 _color = vec4(1, 1, 1, 1);
uniform vec4 _TintColor = vec4(1, 1, 1, 1);

void main()
{
    vec4 tint = _color * _TintColor;
    vec2 place = uv * _Tex.xy + _Tex.zw - vec2(fract(time * _Vspeed), 0);
    result = painted(place) * vec4(tint.rgb * tint.a, tint.a) * shownPart();
}
