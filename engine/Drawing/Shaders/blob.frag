in vec2 uv;
in float depth;

out vec4 result;

void main()
{
    float darkness = smoothstep(1.0, 0.45, length(uv));
    result = vec4(darkness, darkness > 0 ? depth : 0, 0, 1);
}
