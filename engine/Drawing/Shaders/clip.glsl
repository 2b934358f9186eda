// Clip rectangles consist of centre (xy) and half size (zw), in logical screen units.
uniform vec4 pixelsToScreen;
uniform vec4 clipInside;
uniform vec4 clipOutside;
uniform vec2 clipRadius;

float distanceToRectangle(vec2 point, vec4 rectangle, float radius)
{
    vec2 beyond = abs(point - rectangle.xy) - rectangle.zw + radius;
    return length(max(beyond, 0)) + min(max(beyond.x, beyond.y), 0) - radius;
}

// Returns how much of this pixel is visible according to the clip rectangles, from 0 to 1.
float shownPart()
{
    vec2 point = gl_FragCoord.xy * pixelsToScreen.xy + pixelsToScreen.zw;
    float beyond = max(distanceToRectangle(point, clipInside, clipRadius.x), -distanceToRectangle(point, clipOutside, clipRadius.y));
    return clamp(0.5 - beyond / pixelsToScreen.x, 0, 1);
}
