// Depth and its square, blurred: tells how likely something stands between a point and the sun.
uniform sampler2D stillShadows;
uniform vec4 stillArea;
uniform vec2 stillDepth;
// Darkness, and the depth from which it falls.
uniform sampler2D movingShadows;
uniform vec4 movingArea;
uniform vec2 movingDepth;

const float deepestShade = 0.12;

float stillLightAt(vec3 place)
{
    vec2 depth = textureLod(stillShadows, place.xy * stillArea.xy + stillArea.zw, 0).rg;
    // Nothing is farther than the picture's end, which means that nothing stands in the light.
    float behind = max(min(place.z * stillDepth.x + stillDepth.y, 1) - depth.x, 0);
    float spread = max(depth.y - depth.x * depth.x, 2e-5);
    // What is left of the light deep inside a shadow would shine through where two shadows meet.
    return smoothstep(0.2, 1.0, spread / (spread + behind * behind));
}

// How much of the sun's light arrives past what never moves.
float stillSunAt(vec3 place) { return mix(deepestShade, 1.0, stillLightAt(place)); }

// How much of it arrives past everything.
float sunAt(vec3 place)
{
    vec2 moving = textureLod(movingShadows, place.xy * movingArea.xy + movingArea.zw, 0).rg;
    return mix(deepestShade, 1.0, min(stillLightAt(place), 1 - moving.x * step(moving.y, place.z * movingDepth.x + movingDepth.y)));
}
