in vec2 uv;
in vec4 paint;

uniform sampler2D picture;

out vec4 result;

// Most flat things lie under no mask: to look for its edges in every pixel would cost as much as the picture.
// Software renderers have a short way for a picture that is multiplied by a colour, and for nothing more.
void main()
{
    result = texture(picture, uv) * paint;
}
