layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;

uniform vec4 movingArea;
uniform vec2 movingDepth;

out vec2 uv;
out float depth;

void main()
{
    uv = vertexTexCoord;
    depth = vertexPosition.z * movingDepth.x + movingDepth.y;
    gl_Position = vec4((vertexPosition.xy * movingArea.xy + movingArea.zw) * 2 - 1, 0, 1);
}
