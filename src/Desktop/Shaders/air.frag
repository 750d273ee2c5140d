uniform sampler2DShadow ShadowMap;
noperspective in vec4 air;

float sunlight(float nearer) { return texture(ShadowMap, air.xyz - vec3(0.0, 0.0, nearer)); }

vec4 through_air(vec3 seen, vec3 fog) { return vec4(mix(seen, fog, clamp(air.w, 0.0, 0.55)), 1.0); }
