#include "shadow.glsl"

flat in vec3 deep;
in vec3 sunPlace;
in vec2 ground;
in float height;

uniform float time;
uniform vec4 background;
// Nearness of land: 1 on land, 0.5 at the shoreline and 0 far out.
uniform sampler2D shores;
uniform vec4 shoreArea;
uniform vec4 _Shallow = vec4(0.52, 0.91, 1, 1);
uniform vec4 _Bright = vec4(0.74, 0.97, 1, 1);
uniform vec4 _Foam = vec4(1, 1, 1, 1);
uniform float _Glitter = 1;
// Colour of the water's far end. With alpha 0, it gets the colour of the sky.
uniform vec4 _Haze = vec4(0);

out vec4 result;

// Height of a pond's water at its shore, and how much higher it is where the water is deep.
const float pondShore = 0.01, pondRise = 0.0066;
// Waves on ponds are smaller.
const float pondWaves = 3.2;

void main()
{
    bool isPond = height > 0;
    vec2 place = isPond ? ground * pondWaves : ground;
    // Two slow waves that cross each other. They bend all lines on the water.
    vec2 wave = sin(place * vec2(2.1, 1.7) + place.yx * vec2(1.3, -1.9) + time * vec2(0.7, -0.9));
    float shore = isPond ? 0.5 - 0.5 * (height - pondShore) / pondRise : texture(shores, ground * shoreArea.xy + shoreArea.zw).r;
    shore += (wave.x + wave.y) * 0.012;

    vec3 colour = mix(deep, _Shallow.rgb, smoothstep(0.035, 0.055, shore));
    colour = mix(colour, _Bright.rgb, smoothstep(0.19, 0.22, shore));

    // A line of foam moves towards the beach, becomes thinner and disappears. A second line follows half a period later.
    vec2 beat = fract(time * 0.16 + vec2(0, 0.5));
    vec2 line = abs(shore - mix(vec2(0.2), vec2(0.47), beat)) / (0.022 * (1 - beat * beat));
    vec2 foam = smoothstep(1.0, 0.55, line) * smoothstep(0.0, 0.25, beat) * (1 - beat);
    colour = mix(colour, _Foam.rgb, min(foam.x + foam.y + smoothstep(0.45, 0.47, shore), 1) * 0.85);

    // Glitter consists of short strokes where three waves meet.
    vec2 at = place * vec2(4.3, 13.0) + wave * 0.9;
    float glint = sin(at.x + time * 0.8) * sin(at.y - time * 0.5) * sin(at.x * 0.37 - at.y * 0.21 + time * 0.6);
    colour += _Glitter * smoothstep(0.74, 0.9, glint) * 0.4;

    // Only static objects cast shadows on the sea, because everything that moves is on land. Soldiers may walk past a pond.
    colour *= mix(vec3(0.62, 0.66, 0.82), vec3(1), isPond ? sunAt(sunPlace) : stillSunAt(sunPlace));
    // Fade the far end of the water into the sky, so that it has no hard edge.
    vec3 far = mix(background.rgb, _Haze.rgb, _Haze.a);
    result = vec4(mix(colour, far, smoothstep(18.0, 46.0, 1 / gl_FragCoord.w)), 1);
}
