// A map that is still partly under drifting clouds: '_Mask' tells by its red how thick they are.
#ifndef VERTEX
uniform sampler2D _Mask;

vec4 shade()
{
    vec2 drift = vec2(sin(time * 0.11 + uv.y * 9.0), cos(time * 0.13 + uv.x * 11.0)) * 0.006;
    float cloud = smoothstep(0.25, 0.75, texture(_Mask, uv + drift).r);
    float fold = texture(_Mask, uv * 1.7 + drift * 4.0).r;
    vec3 paper = mix(vec3(0.89, 0.83, 0.70), vec3(0.97, 0.93, 0.84), fold);
#ifdef TEXTURED
    vec3 land = texture(picture, uv).rgb * lit.rgb + haze;
#else
    vec3 land = lit.rgb;
#endif
    return vec4(mix(land, paper, cloud), unshaded);
}
#endif
