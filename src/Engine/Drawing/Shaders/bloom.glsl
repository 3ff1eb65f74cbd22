// Bloom composite: adds the blurred highlights to the frame.
uniform sampler2D light;
uniform vec4 intensity;

vec4 shade()
{
    vec4 seen = texture(picture, uv);
    return vec4(seen.rgb + texture(light, uv).rgb * intensity.x, seen.a);
}
