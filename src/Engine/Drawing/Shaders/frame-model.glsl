// Shared header of all world shaders. A shader defines 'vec4 shade()', which returns a pixel's premultiplied colour. For the vertex stage it may
// define SHAPE and 'void shape(inout vec3 position, inout vec3 normal)'.
// Options: UNLIT skips lighting, BEHIND draws behind everything else, PLACED passes the world position on as 'place'.
// Light and fog are computed per vertex, because pixels are the main cost on a software renderer. Matrices multiply from the right, as in the C#
// code.
uniform float time;
uniform vec3 eye;
uniform vec4 fog;

#ifdef FLAT
#define SHARED flat
#else
#define SHARED smooth
#endif

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec2 corner;
layout(location = 4) in vec3 next;
layout(location = 5) in vec4 toX;
layout(location = 6) in vec4 toY;
layout(location = 7) in vec4 toZ;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 data;
uniform mat4 toClip;
uniform vec3 sunDirection;
uniform vec3 sunLight;
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform float shadowHeight;
uniform vec2 fogRange; // start distance, 1 / length
SHARED out vec4 lit;
#ifdef TEXTURED
SHARED out vec3 haze;
out vec2 uv;
#endif

//own

#ifdef PLACED
out vec3 place;
#endif

void main()
{
    vec3 p = position, n = normal;
#ifdef SHAPE
    shape(p, n);
#endif
    vec4 q = vec4(p, 1.0);
    vec3 world = vec3(dot(toX, q), dot(toY, q), dot(toZ, q));
#ifdef SHADOW
    world += sunDirection * ((shadowHeight - world.y) / sunDirection.y);
    gl_Position = vec4(world, 1.0) * toClip;
    return;
#endif
    gl_Position = vec4(world, 1.0) * toClip;
#ifdef PLACED
    place = world;
#endif
#ifdef UNLIT
    lit = colour * tint;
#else
    vec3 up = normalize(vec3(dot(toX.xyz, n), dot(toY.xyz, n), dot(toZ.xyz, n)));
    vec3 light = mix(groundLight, skyLight, up.y * 0.5 + 0.5) + sunLight * max(-dot(up, sunDirection), 0.0);
    lit = vec4(colour.rgb * mix(vec3(1.0), tint.rgb, colour.a) * light, tint.a);
#endif
    float far = clamp((distance(world, eye) - fogRange.x) * fogRange.y, 0.0, 1.0) * fog.a;
#ifdef BEHIND
    far = 0.0;
    gl_Position.z = gl_Position.w * 0.99999;
#endif
#ifdef TEXTURED
    lit.rgb *= 1.0 - far;
    haze = fog.rgb * far;
    uv = vec2(corner.x, 1.0 - corner.y);
#else
    lit.rgb = mix(lit.rgb, fog.rgb, far);
#endif
}
#else
uniform float unshaded; // alpha of opaque objects: the fraction of their light that remains in shadow
SHARED in vec4 lit;
#ifdef TEXTURED
uniform sampler2D picture;
SHARED in vec3 haze;
in vec2 uv;
#endif
in vec3 place;
uniform vec4 area; // the viewport in its target: left, top, width, height
out vec4 result;

// This pixel's texture coordinate in an image of the whole view.
vec2 onScreen()
{
    return (gl_FragCoord.xy - area.xy) / area.zw;
}

//own

void main()
{
#ifdef SHADOW
    result = vec4(1.0);
#else
    result = shade();
#endif
}
#endif
