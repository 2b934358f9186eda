#include "flat.glsl"

// Lower and upper corner of the sprite in the texture. The drawn rectangle is larger than the sprite, to make room for the outline.
in vec4 frame;

uniform vec4 _OutlineColor = vec4(1, 1, 1, 1);
uniform float _OutlineWidth = 4;

vec4 own(vec2 at)
{
    bool isInside = all(greaterThanEqual(at, frame.xy)) && all(lessThanEqual(at, frame.zw));
    return isInside ? painted(at) : vec4(0);
}

void main()
{
    vec2 unit = vec2(length(vec2(dFdx(uv.x), dFdy(uv.x))), length(vec2(dFdx(uv.y), dFdy(uv.y)))) / pixelsToScreen.x;
    float near = 0;
    for (int i = 0; i < 24; i++)
    {
        float angle = float(i) * 0.5236;
        near = max(near, own(uv + vec2(cos(angle), sin(angle)) * unit * _OutlineWidth * (i < 12 ? 1.0 : 0.5)).a);
    }
    vec4 colour = own(uv);
    vec4 edge = vec4(_OutlineColor.rgb, 1) * _OutlineColor.a * near;
    result = (colour + edge * (1 - colour.a)) * shownPart();
}
