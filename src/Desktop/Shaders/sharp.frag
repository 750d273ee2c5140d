uniform sampler2DArray Pages;
noperspective in vec4 texturePlace; // in pixels
flat in vec4 tint;
out vec4 color;

void main() { color = texelFetch(Pages, ivec3(texturePlace.xyz + vec3(0.0, 0.0, 0.5)), 0) * tint; }
