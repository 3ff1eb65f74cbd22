// Clouds that drift over what is still hidden. 'picture' is a sheet of them that repeats, '_Mask' tells by its red where
// they lie; at their edge the bright crests stay longest.
#ifdef VERTEX
#define UNLIT
#else
uniform sampler2D _Mask;

vec4 shade()
{
    vec3 cloud = texture(picture, fract(uv * 4.0 + vec2(time * 0.004, sin(time * 0.05) * 0.01))).rgb;
    float cover = texture(_Mask, uv).r;
    float opacity = smoothstep(0.0, 0.3, cover * 1.9 - 0.5 - (1.0 - cloud.r) * 1.6) * 0.97;
    return vec4(cloud, 1.0) * opacity * lit.a;
}
#endif
