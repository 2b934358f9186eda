flat in vec3 colour;
in vec3 ownPlace;

// Share of the mesh that is visible (_Progress), from its lower end to its upper end along the x axis (_Range).
uniform float _Progress = 1;
uniform vec4 _Range = vec4(-0.5, 0.5, 0, 0);

uniform float solidAlpha;

out vec4 result;

void main()
{
    if (ownPlace.x > mix(_Range.x, _Range.y, _Progress)) discard;
    result = vec4(colour, solidAlpha);
}
