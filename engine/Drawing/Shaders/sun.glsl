// Towards the sun; the zero vector where there is none.
uniform vec3 sunDirection;
uniform vec3 sunWarm;
uniform vec3 sunSky;
uniform vec3 sunShade;
uniform vec3 eye;

// What a surface shows without the sun's own light, and what that adds.
void shine(vec3 place, vec3 normal, vec3 paint, out vec3 shaded, out vec3 sunny)
{
    float light = smoothstep(-0.05, 0.75, dot(normal, sunDirection));
    float rim = pow(1 - max(dot(normal, normalize(eye - place)), 0), 4) * 0.22;
    shaded = paint * mix(sunShade, sunSky, normal.y * 0.5 + 0.5) * 0.65;
    sunny = (paint * sunWarm * 0.75 + rim * sunSky) * light;
}
