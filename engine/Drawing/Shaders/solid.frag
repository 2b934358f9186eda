#include "shadow.glsl"

flat in vec3 shaded;
flat in vec3 sunny;
in vec3 sunPlace;

out vec4 result;

void main()
{
    result = vec4(shaded + sunny * sunAt(sunPlace), 1);
}
