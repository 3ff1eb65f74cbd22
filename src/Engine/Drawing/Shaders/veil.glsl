// Solid things that one is meant to see through for a while: the tint's opacity tells how far.
#ifndef VERTEX
vec4 shade()
{
    return vec4(lit.rgb, 1.0) * lit.a;
}
#endif
