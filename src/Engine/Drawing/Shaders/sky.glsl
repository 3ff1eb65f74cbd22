// Skybox: unlit colours without fog, behind everything.
#ifdef VERTEX
#define UNLIT
#define BEHIND
#else
vec4 shade()
{
    return vec4(lit.rgb, 1.0);
}
#endif
