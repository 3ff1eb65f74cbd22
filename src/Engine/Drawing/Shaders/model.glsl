// Solid things in the light.
#ifndef VERTEX
vec4 shade()
{
#ifdef TEXTURED
    return vec4(texture(picture, uv).rgb * lit.rgb + haze, 1.0);
#else
    return vec4(lit.rgb, 1.0);
#endif
}
#endif
