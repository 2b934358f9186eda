#include "instance.glsl"

uniform mat4 viewProjection;
uniform vec3 towardsEye;

flat out vec3 colour;

// Distance by which the outline's depth is increased. It then covers objects behind its mesh, but no other part of the same figure.
const float back = 0.3;

void main()
{
    vec3 place = placeInWorld(vertexPosition) + normalInWorld(vertexNormal) * ownNumber();
    vec4 farther = viewProjection * vec4(place - towardsEye * back, 1);
    colour = paint();
    gl_Position = viewProjection * vec4(place, 1);
    gl_Position.z = farther.z / farther.w * gl_Position.w;
}
