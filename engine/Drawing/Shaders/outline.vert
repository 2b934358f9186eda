layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec4 vertexTexCoord12;

uniform mat4 viewProjection;

out vec2 uv;
out vec4 paint;
out vec4 frame;

void main()
{
    uv = vertexTexCoord;
    paint = vertexColor;
    frame = vertexTexCoord12;
    gl_Position = viewProjection * vec4(vertexPosition, 1);
}
