in vec2 uv;

uniform sampler2D picture;
uniform sampler2D before;

out vec4 result;

void main()
{
    vec4 now = texture(picture, uv), then = texture(before, uv);
    // Alpha is 1 where nothing has moved. Only these pixels are blended with the previous frame.
    result = vec4(mix(now.rgb, then.rgb, 0.5 * step(1.99, now.a + then.a)), 1);
}
