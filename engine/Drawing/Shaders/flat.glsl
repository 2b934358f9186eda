#include "clip.glsl"

in vec2 uv;
in vec4 paint;

uniform sampler2D picture;
uniform vec4 materialColour;

out vec4 result;

// Returns the tinted colour of the texture at a position. It is premultiplied by alpha, as blending requires.
vec4 painted(vec2 place)
{
    vec4 colour = paint * materialColour;
    return texture(picture, place) * vec4(colour.rgb * colour.a, colour.a);
}
