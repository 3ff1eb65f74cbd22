// Shadows cut from a sheet and laid on the ground: '_Intensity' tells how dark, '_Blur' how far their edges run.
#ifdef VERTEX
#define UNLIT
#else
uniform vec4 _Intensity;
uniform vec4 _Blur;

vec4 shade()
{
    vec2 side = vec2(_Blur.x, 0.0);
    float dark = texture(picture, uv).a * 2.0 + texture(picture, uv + side).a + texture(picture, uv - side).a
        + texture(picture, uv + side.yx).a + texture(picture, uv - side.yx).a;
    return vec4(0.0, 0.0, 0.0, dark / 6.0 * _Intensity.x);
}
#endif
