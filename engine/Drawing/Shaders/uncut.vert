layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 3) in vec4 vertexColor;

uniform mat4 viewProjection;
uniform vec4 materialColour;

out vec2 uv;
out vec4 paint;

void main()
{
    vec4 colour = vertexColor * materialColour;
    uv = vertexTexCoord;
    paint = vec4(colour.rgb * colour.a, colour.a);
    gl_Position = viewProjection * vec4(vertexPosition, 1);
}
