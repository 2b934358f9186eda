#include "clip.glsl"

in vec2 uv;
in vec4 paint;

uniform sampler2D picture;

out vec4 result;

void main()
{
    result = texture(picture, uv) * vec4(paint.rgb * paint.a, paint.a) * shownPart();
}
