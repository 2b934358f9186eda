#include "instance.glsl"
#include "sun.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;

// One face has one colour: the corners' own would only cost time.
flat out vec3 shaded;
flat out vec3 sunny;
out vec3 sunPlace;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    shine(normalInWorld(vertexNormal), paint(), shaded, sunny);
    sunPlace = (sunSpace * vec4(place, 1)).xyz;
    gl_Position = viewProjection * vec4(place, 1);
}
