layout(location = 0) in vec3 vertexPosition;

out vec2 uv;

void main()
{
    uv = vertexPosition.xy;
    gl_Position = vec4(vertexPosition.xy * 2 - 1, 0, 1);
}
