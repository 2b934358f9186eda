flat in vec3 colour;

// 0 marks moving objects in an image that is blended with the previous frame.
uniform float solidAlpha;

out vec4 result;

void main()
{
    result = vec4(colour, solidAlpha);
}
