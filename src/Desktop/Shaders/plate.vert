layout(location = 0) in vec3 Position; // as it lies in the picture, from -1 to 1
layout(location = 1) in vec3 TexturePlace; // in pixels, on a page
noperspective out vec4 texturePlace;
flat out vec4 tint;

void main()
{
    texturePlace = vec4(TexturePlace, 0.0);
    tint = vec4(1.0);
    gl_Position = vec4(Position, 1.0);
}
