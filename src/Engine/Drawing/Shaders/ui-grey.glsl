// Greyscale, for what is locked or unaffordable.
vec4 shade()
{
    vec4 c = texture(picture, uv) * tint;
    return vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114)) * 0.92), c.a);
}
