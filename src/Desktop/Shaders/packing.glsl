// A colour of up to twice white in one number. Without a graphics card all that is handed to the pixels is copied for each triangle.
int pack(vec3 color)
{
    ivec3 steps = ivec3(min(color * 510.0 + 0.5, 1023.0));
    return steps.r | steps.g << 10 | steps.b << 20;
}

vec3 unpack(int color) { return vec3(ivec3(color, color >> 10, color >> 20) & 1023) * (1.0 / 510.0); }
