// Bloom bright pass: downsamples the frame and keeps what is brighter than the threshold.
uniform vec4 threshold;

vec4 shade()
{
    vec2 spot = 0.25 * fwidth(uv);
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec3 c = texture(picture, uv + spot * vec2(i % 2 * 2 - 1, i / 2 * 2 - 1)).rgb;
        float bright = dot(c, vec3(0.299, 0.587, 0.114));
        sum += c * clamp((bright - threshold.x) / max(1.0 - threshold.x, 0.05), 0.0, 1.0);
    }
    return vec4(sum / 4.0, 1.0);
}
