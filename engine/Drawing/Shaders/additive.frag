#include "flat.glsl"

void main()
{
    // With alpha 0, the colour doesn't cover anything: it only adds light.
    result = vec4(painted(uv).rgb, 0) * shownPart();
}
