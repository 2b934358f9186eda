#include "instance.glsl"
#include "sun.glsl"
#include "shadow.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;

// What moves is small and there is much of it: each face looks for its shadow once, not each pixel.
flat out vec3 colour;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    vec3 shaded, sunny;
    shine(place, normalInWorld(), paint(), shaded, sunny);
    colour = shaded + sunny * stillSunAt((sunSpace * vec4(place, 1)).xyz);
    gl_Position = viewProjection * vec4(place, 1);
}
