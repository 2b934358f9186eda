#include "mover.glsl"

uniform float time;
// Distance by which the flag's free end swings, in the flag's local units.
uniform float _Swing = 0.07;

flat out vec3 colour;

void main()
{
    // The flag's pole is at x = 0. The flag's position shifts its wave, so that no two flags wave in unison. The object's own number
    // makes the flag swing farther.
    float along = max(vertexPosition.x, 0);
    float wave = along * 14 - time * 7 + instanceTransform[3].x * 3 + instanceTransform[3].z * 2;
    float swing = _Swing * (1 + ownNumber()) * min(along * 5, 1);
    float slope = cos(wave) * swing * 14;
    vec3 place = placeInWorld(vertexPosition + vec3(0, sin(wave * 0.7) * swing * 0.25, sin(wave) * swing));
    colour = colourOfFace(place, normalInWorld(normalize(vec3(-slope, 0, 1)) * sign(vertexNormal.z)));
    gl_Position = viewProjection * vec4(place, 1);
}
