in vec2 uv;

uniform sampler2D picture;
uniform vec2 blurStep;

out vec4 result;

void main()
{
    // A sample between two pixels returns a mix of both, so five samples cover nine pixels.
    vec4 sum = texture(picture, uv) * 0.227027;
    sum += (texture(picture, uv + blurStep * 1.384615) + texture(picture, uv - blurStep * 1.384615)) * 0.316216;
    sum += (texture(picture, uv + blurStep * 3.230769) + texture(picture, uv - blurStep * 3.230769)) * 0.070270;
    result = sum;
}
