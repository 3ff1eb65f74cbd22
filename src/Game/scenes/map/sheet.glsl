// Unlit map tile.
#ifdef VERTEX
#define UNLIT
#else
vec4 shade()
{
    return vec4(texture(picture, uv).rgb * lit.rgb, unshaded);
}
#endif
