#include "instance.glsl"
#include "sun.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;

// Each triangle has a single colour, so interpolating between its corners ("flat" prevents that) would only take time.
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
