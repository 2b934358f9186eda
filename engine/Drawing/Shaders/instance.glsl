layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
// World matrix of the object. Its last row would always be 0 0 0 1, so it contains the owner's colour and the object's own number instead.
layout(location = 9) in mat4 instanceTransform;

uniform vec4 materialColour;

vec3 placeInWorld(vec3 point) { return mat4x3(instanceTransform) * vec4(point, 1); }

vec3 normalInWorld(vec3 normal) { return normalize(mat3(instanceTransform) * normal); }

vec3 paint()
{
    vec3 owner = vec3(instanceTransform[0].w, instanceTransform[1].w, instanceTransform[2].w);
    return vertexColor.rgb * mix(vec3(1), owner, vertexColor.a) * materialColour.rgb;
}

float ownNumber() { return instanceTransform[3].w; }
