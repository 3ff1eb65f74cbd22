// Alpha-tested textures that need no sorting: far soldiers, leaves.
#ifdef VERTEX
#define UNLIT
#else
vec4 shade()
{
    vec4 c = texture(picture, uv);
    if (c.a < 0.5) discard;
    return vec4(c.rgb / c.a * lit.rgb + haze, unshaded);
}
#endif
