// Additive glow that fades in fog.
#ifdef VERTEX
#define UNLIT
#else
vec4 shade()
{
    return vec4(texture(picture, uv).rgb * lit.rgb * lit.a, 0.0);
}
#endif
