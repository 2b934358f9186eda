#include "flat.glsl"

void main()
{
    result = painted(uv) * shownPart();
}
