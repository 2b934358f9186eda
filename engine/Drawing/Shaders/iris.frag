#include "flat.glsl"

// Where it closes, and how far the farthest corner is from there, in screen units.
uniform vec4 _Round = vec4(360, 640, 735, 0);
// How wide the way from open to closed is, as a part of that reach.
uniform float _Soft = 0.9;

void main()
{
    vec2 point = gl_FragCoord.xy * pixelsToScreen.xy + pixelsToScreen.zw;
    float away = distance(point, _Round.xy) / _Round.z;
    // The paint's alpha says how far it has closed, the corners first.
    float closed = smoothstep(0.0, _Soft, away - 1.0 + paint.a * (1.0 + _Soft));
    result = vec4(paint.rgb * closed, closed) * shownPart();
}
