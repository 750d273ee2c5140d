uniform sampler2DShadow ShadowMap;
noperspective in vec4 air;

float sunlight() { return texture(ShadowMap, air.xyz); }

vec4 through_air(vec3 seen, vec3 fog) { return vec4(mix(seen, fog, clamp(air.w, 0.0, 0.55)), 1.0); }
