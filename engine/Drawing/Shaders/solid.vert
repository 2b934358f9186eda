layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
// Its last row would always be 0 0 0 1: it brings the owner's colour and the object's own number.
layout(location = 9) in mat4 instanceTransform;

uniform mat4 viewProjection;

out vec3 place;
out vec3 normal;
out vec3 paint;

void main()
{
    vec3 owner = vec3(instanceTransform[0].w, instanceTransform[1].w, instanceTransform[2].w);
    mat4x3 world = mat4x3(instanceTransform);
    place = world * vec4(vertexPosition, 1);
    normal = normalize(mat3(world) * vertexNormal);
    paint = vertexColor.rgb * mix(vec3(1), owner, vertexColor.a);
    gl_Position = viewProjection * vec4(place, 1);
}
