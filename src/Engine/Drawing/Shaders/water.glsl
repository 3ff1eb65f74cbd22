// Water. With '_Level' 200 or more it reflects '_ReflectionTex', the camera's mirrored view, projected by '_ProjMatrix'. Otherwise, and where the
// reflection is empty (alpha 0), it uses the sky colour. '_Alpha' is the opacity. The mesh's first texture coordinate is 1 at the shore, where the
// foam is.
#ifdef VERTEX
#define PLACED
#define SHAPE
out float shore;

void shape(inout vec3 p, inout vec3 n)
{
    shore = corner.x;
}
#else
uniform sampler2D _ReflectionTex;
uniform mat4 _ProjMatrix;
uniform vec4 _Level, _Alpha, _WorldScale, _ReflectionIntensity, _ShoreLineIntensity;
in float shore;

vec4 shade()
{
    vec2 wave = vec2(
        sin(place.x * 0.9 + time * 1.1) + sin(place.z * 3.7 - time * 1.3),
        cos(place.z * 2.1 + time * 0.9) + sin((place.x + place.z) * 0.6 + time));
    vec3 seen = fog.rgb;
    if (_Level.x >= 200.0)
    {
        vec4 at = vec4(place * _WorldScale.xyz, 1.0) * _ProjMatrix;
        vec4 mirror = texture(_ReflectionTex, vec2(at.x, at.w - at.y) / at.w + wave * 0.003);
        seen = mix(seen, mirror.rgb, mirror.a);
    }
    float grazing = pow(1.0 - abs(normalize(place - eye).y), 2.0);
    float glint = smoothstep(1.9, 2.3, wave.x * 0.7 + wave.y * 0.5) * 0.1;
    float foam = smoothstep(0.84, 1.0, shore + wave.x * 0.02) * _ShoreLineIntensity.x * 0.1;
    float share = min(_ReflectionIntensity.x * (0.7 + 1.3 * grazing), 1.0);
    return vec4(mix(lit.rgb, seen, share) + (glint + foam) * fog.rgb, 1.0) * _Alpha.x;
}
#endif
