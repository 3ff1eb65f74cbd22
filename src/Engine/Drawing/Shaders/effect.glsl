// The picture as it is.
vec4 shade()
{
    return texture(picture, uv);
}
