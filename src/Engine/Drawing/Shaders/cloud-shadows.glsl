// Cloud shadows drifting over the ground. The rows of '_FrustumCorners' are the far corners of the view in world space (top left, top right, bottom
// right, bottom left, seen from '_CameraPosition').
uniform mat4 _FrustumCorners;
uniform vec4 _CameraPosition, _Scale, _ScrollX, _ScrollZ;
uniform sampler2D _ShadowTexture;

vec4 shade()
{
    float z = texture(depth, uv).r;
    vec4 seen = texture(picture, uv);
    if (z >= 0.99998) return seen;
    vec4 across = vec4((1.0 - uv.x) * (1.0 - uv.y), uv.x * (1.0 - uv.y), uv.x * uv.y, (1.0 - uv.x) * uv.y);
    vec3 place = _CameraPosition.xyz + (across * _FrustumCorners).xyz * range.x / (range.y - z * (range.y - range.x));
    vec2 at = place.xz * _Scale.x + vec2(_ScrollX.x, _ScrollZ.x) * time;
    // A slow ripple distorts the texture's round spots into clouds; they fade with distance.
    float cloud = 1.0 - texture(_ShadowTexture, fract(at + 0.02 * sin(at.yx * 23.0))).r;
    float near = 1.0 - smoothstep(40.0, 110.0, distance(place, _CameraPosition.xyz));
    return vec4(seen.rgb * (1.0 - vec3(0.24, 0.22, 0.17) * cloud * near), seen.a);
}
