// Temporarily translucent meshes: the tint's alpha sets the opacity.
#ifndef VERTEX
vec4 shade()
{
    return vec4(lit.rgb, 1.0) * lit.a;
}
#endif
