// Water that mirrors: '_ReflectionTex' holds the mirrored view of the same camera, '_Alpha' how far the ground is hidden.
// Where the mirror is empty (opacity 0) the sky's light is taken.
#ifdef VERTEX
#define PLACED
#else
uniform sampler2D _ReflectionTex;
uniform vec4 _Alpha;

vec4 shade()
{
    vec2 wave = vec2(
        sin(place.x * 0.9 + time * 1.1) + sin(place.z * 1.7 - time * 0.8),
        cos(place.z * 1.1 + time * 0.9) + sin((place.x + place.z) * 0.6 + time));
    vec3 look = normalize(place - eye);
    float flat_ = pow(1.0 - abs(look.y), 2.0);
    vec4 mirror = texture(_ReflectionTex, onScreen() + wave * 0.004);
    vec3 seen = mix(fog.rgb, mirror.rgb, mirror.a);
    float glint = smoothstep(1.9, 2.3, wave.x * 0.7 + wave.y * 0.5) * 0.12;
    return vec4(mix(lit.rgb, seen, 0.3 + 0.6 * flat_) + glint, 1.0) * _Alpha.x;
}
#endif
