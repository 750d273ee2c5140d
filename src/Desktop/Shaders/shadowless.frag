#include "air.frag"
#include "packing.glsl"
flat in ivec3 colors;
out vec4 color;

void main() { color = through_air(unpack(colors.x) + unpack(colors.y), unpack(colors.z)); }
