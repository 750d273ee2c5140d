// The corners hand on all that a pixel needs. Without a graphics card a uniform would be fetched anew for each pixel, number by number.
uniform mat4 View;
uniform mat4 ShadowPlace; // from the world to the shadow map
uniform vec2 Fog; // how it grows with the depth, and where it starts
uniform vec3 FogColor;
noperspective out vec4 air; // the place on the shadow map, and how thick the fog is

void show(vec3 world)
{
    gl_Position = vec4(mat4x3(View) * vec4(world, 1.0), 1.0); // the camera knows no perspective
    air = vec4(mat4x3(ShadowPlace) * vec4(world, 1.0), gl_Position.z * Fog.x + Fog.y);
}
