uniform vec3 sunDirection;
uniform vec3 sunWarm;
uniform vec3 sunSky;
uniform vec3 sunShade;
// Towards the camera, the same for the whole picture: a face may be as wide as the sea.
uniform vec3 towardsEye;

// Lifts the middle tones a little.
vec3 developed(vec3 colour) { return colour + 0.085 * colour * max(1 - colour, 0); }

// What a surface shows without the sun's own light, and what that adds.
void shine(vec3 normal, vec3 paint, out vec3 shaded, out vec3 sunny)
{
    float light = smoothstep(-0.05, 0.75, dot(normal, sunDirection));
    float rim = pow(1 - max(dot(normal, towardsEye), 0), 4) * 0.22;
    vec3 ambient = paint * mix(sunShade, sunSky, normal.y * 0.5 + 0.5) * 0.62;
    shaded = developed(ambient);
    sunny = developed(ambient + (paint * sunWarm * 0.72 + rim * sunSky) * light) - shaded;
}
