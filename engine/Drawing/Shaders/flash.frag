#include "flat.glsl"

uniform float time;
// Seconds between two gleams (_Pause), and the width of a gleam in screen units (_Width).
uniform float _Pause = 2.4;
uniform float _Width = 46;

void main()
{
    vec4 colour = painted(uv);
    vec2 point = gl_FragCoord.xy * pixelsToScreen.xy + pixelsToScreen.zw;
    // The gleam moves from left to right across the whole screen. It is slanted, like light on a polished surface.
    float away = point.x + point.y * 0.35 - fract(time / _Pause) * 2400;
    float gleam = smoothstep(_Width, 0.0, abs(away)) * 0.65;
    result = vec4(mix(colour.rgb, vec3(colour.a), gleam), colour.a) * shownPart();
}
