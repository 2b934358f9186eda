#include "instance.glsl"
#include "sun.glsl"
#include "shadow.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;
// 1 for the moment in which somebody is hit.
uniform float _FlashLight = 0;
uniform vec4 _FlashColor = vec4(1, 1, 1, 1);

// What moves is small and there is much of it: each face looks for its shadow once, not each pixel.
vec3 colourOfFace(vec3 place, vec3 normal)
{
    vec3 shaded, sunny;
    shine(normal, paint(), shaded, sunny);
    return mix(shaded + sunny * stillSunAt((sunSpace * vec4(place, 1)).xyz), _FlashColor.rgb, _FlashLight * 0.75);
}
