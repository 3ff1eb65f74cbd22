// Shadows cut from a sheet and laid on the ground: '_Intensity' tells how dark.
#ifdef VERTEX
#define UNLIT
#else
uniform vec4 _Intensity;

vec4 shade()
{
    return vec4(0.0, 0.0, 0.0, texture(picture, uv).a * _Intensity.x);
}
#endif
