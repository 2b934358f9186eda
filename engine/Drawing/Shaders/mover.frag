flat in vec3 colour;

// Marks what moves in a picture that is blended with the one before.
uniform float solidAlpha;

out vec4 result;

void main()
{
    result = vec4(colour, solidAlpha);
}
