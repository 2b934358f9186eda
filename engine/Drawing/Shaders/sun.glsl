uniform vec3 sunDirection;
uniform vec3 sunWarm;
uniform vec3 sunSky;
uniform vec3 sunShade;
// Direction towards the camera. It is the same for the whole image, because it can't be calculated per triangle: a triangle may be as wide as the sea.
uniform vec3 towardsEye;

// Brightens the middle tones of a colour slightly.
vec3 developed(vec3 colour) { return colour + 0.085 * colour * max(1 - colour, 0); }

// Calculates the colour of a surface in the shade (shaded), and what direct sunlight adds to it (sunny).
void shine(vec3 normal, vec3 paint, out vec3 shaded, out vec3 sunny)
{
    float light = smoothstep(-0.05, 0.75, dot(normal, sunDirection));
    float rim = pow(1 - max(dot(normal, towardsEye), 0), 4) * 0.22;
    vec3 ambient = paint * mix(sunShade, sunSky, normal.y * 0.5 + 0.5) * 0.62;
    shaded = developed(ambient);
    sunny = developed(ambient + (paint * sunWarm * 0.72 + rim * sunSky) * light) - shaded;
}
