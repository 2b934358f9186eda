#include "instance.glsl"

uniform mat4 sunSpace;
uniform vec4 stillArea;
uniform vec2 stillDepth;

out float depth;

void main()
{
    vec3 place = (sunSpace * vec4(placeInWorld(vertexPosition), 1)).xyz;
    depth = place.z * stillDepth.x + stillDepth.y;
    gl_Position = vec4(vec3(place.xy * stillArea.xy + stillArea.zw, depth) * 2 - 1, 1);
}
