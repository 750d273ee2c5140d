#include "air.frag"
#include "packing.glsl"
flat in ivec3 face;
out vec4 color;

void main() { color = vec4(unpack(face.x) + unpack(face.y), 1.0); }
