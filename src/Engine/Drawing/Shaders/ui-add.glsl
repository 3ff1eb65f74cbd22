// Additive UI shader.
vec4 shade()
{
    return vec4((texture(picture, uv) * tint).rgb, 0.0);
}
