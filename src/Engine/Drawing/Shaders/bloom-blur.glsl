// Bloom blur along one direction.
uniform vec4 direction;

vec4 shade()
{
    vec2 step = direction.xy / vec2(textureSize(picture, 0));
    vec3 sum = texture(picture, uv).rgb * 0.227;
    sum += (texture(picture, uv + step * 1.385).rgb + texture(picture, uv - step * 1.385).rgb) * 0.316;
    sum += (texture(picture, uv + step * 3.231).rgb + texture(picture, uv - step * 3.231).rgb) * 0.0705;
    return vec4(sum, 1.0);
}
