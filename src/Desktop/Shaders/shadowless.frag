#include "air.frag"
#include "packing.glsl"
flat in ivec4 face;
out vec4 color;

void main() { color = through_air(unpack(face.x) + unpack(face.y), unpack(face.z)); }
