// Blurred depth of static objects and its square. From these follows how likely an object is between a point and the sun.
uniform sampler2D stillShadows;
uniform vec4 stillArea;
uniform vec2 stillDepth;
// Shadows of moving objects: their darkness, and the depth at which they begin.
uniform sampler2D movingShadows;
uniform vec4 movingArea;
uniform vec2 movingDepth;

const float deepestShade = 0.12;

float stillLightAt(vec3 place)
{
    vec2 depth = textureLod(stillShadows, place.xy * stillArea.xy + stillArea.zw, 0).rg;
    // Empty parts of the texture have the maximum depth 1. Limit the point's depth to 1, too, so that it isn't behind them and in their shadow.
    float behind = max(min(place.z * stillDepth.x + stillDepth.y, 1) - depth.x, 0);
    float spread = max(depth.y - depth.x * depth.x, 2e-5);
    // Cut off small values, because remaining light deep inside shadows would shine through where two shadows meet.
    return smoothstep(0.2, 1.0, spread / (spread + behind * behind));
}

// Returns the share of sunlight that reaches a point past all static objects.
float stillSunAt(vec3 place) { return mix(deepestShade, 1.0, stillLightAt(place)); }

// Returns the share of sunlight that reaches a point past all static and moving objects.
float sunAt(vec3 place)
{
    vec2 moving = textureLod(movingShadows, place.xy * movingArea.xy + movingArea.zw, 0).rg;
    return mix(deepestShade, 1.0, min(stillLightAt(place), 1 - moving.x * step(moving.y, place.z * movingDepth.x + movingDepth.y)));
}
