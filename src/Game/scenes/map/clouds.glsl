// Clouds drifting over the locked parts of the map. 'picture' is a tiling cloud texture and the red channel of '_Mask' is the coverage; at the edge
// the bright parts fade last.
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
