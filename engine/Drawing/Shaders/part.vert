#include "mover.glsl"

flat out vec3 colour;
out vec3 ownPlace;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    ownPlace = vertexPosition;
    colour = colourOfFace(place, normalInWorld(vertexNormal));
    gl_Position = viewProjection * vec4(place, 1);
}
