#include "flat.glsl"

// Centre of the closing circle (xy) and its distance from the farthest corner (z), in screen units.
uniform vec4 _Round = vec4(360, 640, 735, 0);
// Width of the soft edge between open and closed, as a share of the distance to the farthest corner.
uniform float _Soft = 0.9;

void main()
{
    vec2 point = gl_FragCoord.xy * pixelsToScreen.xy + pixelsToScreen.zw;
    float away = distance(point, _Round.xy) / _Round.z;
    // The alpha of the vertex colour is the progress of closing, which begins in the corners.
    float closed = smoothstep(0.0, _Soft, away - 1.0 + paint.a * (1.0 + _Soft));
    result = vec4(paint.rgb * closed, closed) * shownPart();
}
