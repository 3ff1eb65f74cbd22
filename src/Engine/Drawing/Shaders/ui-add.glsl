// Light upon what is there.
vec4 shade()
{
    return vec4((texture(picture, uv) * tint).rgb, 0.0);
}
