// Default post-processing effect: copies the frame unchanged.
vec4 shade()
{
    return texture(picture, uv);
}
