// Alpha-blended textures: smoke, decals on the ground.
#ifdef VERTEX
#define UNLIT
#else
vec4 shade()
{
#ifdef TEXTURED
    vec4 c = texture(picture, uv);
    return vec4(c.rgb * lit.rgb + c.a * haze, c.a) * lit.a;
#else
    return vec4(lit.rgb * lit.a, lit.a);
#endif
}
#endif
