#include "mover.glsl"

flat out vec3 colour;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    colour = colourOfFace(place, normalInWorld(vertexNormal));
    gl_Position = viewProjection * vec4(place, 1);
}
