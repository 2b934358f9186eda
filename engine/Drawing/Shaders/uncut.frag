in vec2 uv;
in vec4 paint;

uniform sampler2D picture;

out vec4 result;

// Draws flat triangles without a clip region. Most have none, and testing for it in every pixel would take as long as drawing the
// texture. Software renderers have a fast path for a texture that is multiplied by a colour, and for nothing more.
void main()
{
    result = texture(picture, uv) * paint;
}
