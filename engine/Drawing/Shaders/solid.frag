in vec3 place;
in vec3 normal;
in vec3 paint;

uniform vec3 eye;
uniform vec3 sunDirection;

out vec4 result;

void main()
{
    vec3 n = normalize(normal);
    float light = smoothstep(-0.05, 0.75, dot(n, sunDirection));
    vec3 sky = vec3(0.62, 0.72, 1.0);
    vec3 ambient = mix(vec3(0.42, 0.36, 0.55), sky, n.y * 0.5 + 0.5) * 0.62;
    float rim = pow(1 - max(dot(n, normalize(eye - place)), 0), 4) * 0.22;
    result = vec4(paint * (ambient + vec3(1.0, 0.94, 0.8) * light * 0.72) + rim * sky * light, 1);
}
