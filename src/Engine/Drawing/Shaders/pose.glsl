// Lit meshes that blend between two poses, by the instance's first parameter.
#ifdef VERTEX
#define SHAPE
void shape(inout vec3 position, inout vec3 normal)
{
    position = mix(position, next, data.x);
}
#else
vec4 shade()
{
#ifdef TEXTURED
    return vec4(texture(picture, uv).rgb * lit.rgb + haze, unshaded);
#else
    return vec4(lit.rgb, unshaded);
#endif
}
#endif
