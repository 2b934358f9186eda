#include "flat.glsl"

void main()
{
    // Without alpha it covers nothing: it only adds light.
    result = vec4(painted(uv).rgb, 0) * shownPart();
}
