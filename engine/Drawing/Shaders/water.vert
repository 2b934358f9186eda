#include "instance.glsl"
#include "sun.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;

flat out vec3 deep;
out vec3 sunPlace;
out vec2 ground;
// Height above the object's origin. Only ponds have one.
out float height;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    vec3 shaded, sunny;
    shine(vec3(0, 1, 0), paint(), shaded, sunny);
    deep = shaded + sunny;
    ground = place.xz;
    height = vertexPosition.y;
    sunPlace = (sunSpace * vec4(place, 1)).xyz;
    gl_Position = viewProjection * vec4(place, 1);
}
