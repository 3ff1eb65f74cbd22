// Default shader for lit, opaque meshes.
#ifndef VERTEX
vec4 shade()
{
#ifdef TEXTURED
    return vec4(texture(picture, uv).rgb * lit.rgb + haze, unshaded);
#else
    return vec4(lit.rgb, unshaded);
#endif
}
#endif
