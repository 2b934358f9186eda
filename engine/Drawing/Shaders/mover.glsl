#include "instance.glsl"
#include "sun.glsl"
#include "shadow.glsl"

uniform mat4 viewProjection;
uniform mat4 sunSpace;
// Strength of the flash that shows that a figure was hit, from 0 to 1.
uniform float _FlashLight = 0;
uniform vec4 _FlashColor = vec4(1, 1, 1, 1);

// Returns the lit colour of a whole triangle. Moving objects are small and numerous, so their shadows are calculated once per
// triangle instead of for every pixel.
vec3 colourOfFace(vec3 place, vec3 normal)
{
    vec3 shaded, sunny;
    shine(normal, paint(), shaded, sunny);
    return mix(shaded + sunny * stillSunAt((sunSpace * vec4(place, 1)).xyz), _FlashColor.rgb, _FlashLight * 0.75);
}
