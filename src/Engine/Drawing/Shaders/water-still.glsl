// Water that reflects only the sky.
#ifdef VERTEX
#define PLACED
#else
uniform vec4 _Alpha;

vec4 shade()
{
    float wave = sin(place.x * 0.9 + time * 1.1) + sin(place.z * 1.7 - time * 0.8) + sin((place.x + place.z) * 0.6 + time);
    float flat_ = pow(1.0 - abs(normalize(place - eye).y), 2.0);
    return vec4(mix(lit.rgb, fog.rgb, 0.3 + 0.55 * flat_) + smoothstep(2.2, 2.8, wave) * 0.12, 1.0) * _Alpha.x;
}
#endif
