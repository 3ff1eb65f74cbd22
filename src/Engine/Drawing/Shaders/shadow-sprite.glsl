// Shadow sprites on the ground; '_Intensity' sets their darkness.
#ifdef VERTEX
#define UNLIT
#else
uniform vec4 _Intensity;

vec4 shade()
{
    return vec4(0.0, 0.0, 0.0, texture(picture, uv).a * _Intensity.x);
}
#endif
