flat in vec3 colour;
in vec3 ownPlace;

// Share of the object that is still visible: 1 is all of it, 0 nothing.
uniform float _Progress = 1;
// The size of the crumbs into which the object dissolves, and the colour at their edges.
uniform float _Crumbs = 0.06;
uniform vec4 _Edge = vec4(1, 0.85, 0.4, 1);

uniform float solidAlpha;

out vec4 result;

float chance(vec3 cell) { return fract(sin(dot(cell, vec3(12.99, 78.23, 37.72))) * 43758.55); }

void main()
{
    float left = _Progress * 1.1 - chance(floor(ownPlace / _Crumbs));
    if (left <= 0) discard;
    result = vec4(left < 0.1 && _Progress < 1 ? _Edge.rgb : colour, solidAlpha);
}
