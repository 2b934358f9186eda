#include "instance.glsl"

uniform vec4 shoreArea;

void main()
{
    vec3 place = placeInWorld(vertexPosition);
    gl_Position = vec4((place.xz * shoreArea.xy + shoreArea.zw) * 2 - 1, 0, 1);
}
