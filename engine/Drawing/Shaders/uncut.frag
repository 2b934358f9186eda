#include "flat.glsl"

// Most flat things lie under no mask: to look for its edges in every pixel would cost as much as the picture.
void main()
{
    result = painted(uv);
}
