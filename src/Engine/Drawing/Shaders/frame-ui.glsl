// Shared header of all UI shaders. A shader defines 'vec4 shade()', which returns a pixel's premultiplied colour. Matrices multiply from the right,
// as in the C# code.
uniform float time;

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 colour;
uniform mat4 toClip;
out vec2 uv;
out vec2 place;
out vec4 tint;

void main()
{
    uv = corner;
    tint = colour;
    place = position.xy;
    gl_Position = vec4(position, 1.0) * toClip;
}
#else
uniform sampler2D picture;
in vec2 uv;
in vec2 place; // in canvas units
in vec4 tint;
out vec4 result;

//own

#ifdef MASKED
uniform sampler2D mask;
uniform vec4 toMask;
#endif

void main()
{
    result = shade();
#ifdef MASKED
    result *= texture(mask, place * toMask.xy + toMask.zw).a;
#endif
}
#endif
