// Dimming overlay with two holes, each given by its lower left and upper right corner as fractions of the image. The image must show a whole texture
// or none (TextureImage).
uniform vec4 _HoleUVs;
uniform vec4 _Hole2UVs;

// 0 inside, 1 outside, with a soft edge of a few pixels.
float outside(vec4 hole, vec2 at, vec2 soft)
{
    vec2 away = max(hole.xy - at, at - hole.zw) / soft;
    return clamp(max(away.x, away.y), 0.0, 1.0);
}

vec4 shade()
{
    vec2 at = vec2(uv.x, 1.0 - uv.y), soft = max(fwidth(at) * 6.0, vec2(1e-5));
    return texture(picture, uv) * tint * min(outside(_HoleUVs, at, soft), outside(_Hole2UVs, at, soft));
}
