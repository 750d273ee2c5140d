#ifdef X_one
uniform sampler2D World;
#else
uniform sampler2DMS World;
#endif
flat in vec4 tint;
out vec4 color;

void main()
{
    ivec2 at = ivec2(gl_FragCoord.xy);
#ifdef X_one
#ifdef X_aa
    vec4 c=texelFetch(World, at, 0), n=texelFetchOffset(World, at, 0, ivec2(0,1)), s=texelFetchOffset(World, at, 0, ivec2(0,-1)), e=texelFetchOffset(World, at, 0, ivec2(1,0)), w=texelFetchOffset(World, at, 0, ivec2(-1,0));
    float gx=dot(abs(e-w),vec4(1)), gy=dot(abs(n-s),vec4(1));
    color = mix(c,(n+s+e+w)*0.25,0.6*min(gx,gy)/(max(gx,gy)+0.01))*tint;
#else
    color = texelFetch(World, at, 0)*tint;
#endif
#else
    color = (texelFetch(World, at, 0) + texelFetch(World, at, 1) + texelFetch(World, at, 2) + texelFetch(World, at, 3)) * 0.25 * tint;
#endif
}
