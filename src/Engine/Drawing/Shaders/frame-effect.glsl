// Goes over a finished picture: the shader's own part writes 'vec4 shade()' for the point 'uv' of 'picture'.
// 'depth' holds how far each point is, 0 to 1.
uniform float time;
uniform int turned; // the screen's first row is its lowest, a texture's its highest

#ifdef VERTEX
layout(location = 0) in vec3 position;
out vec2 uv;

void main()
{
    uv = turned == 1 ? vec2(position.x, 1.0 - position.y) : position.xy;
    gl_Position = vec4(position.xy * 2.0 - 1.0, 0.0, 1.0);
}
#else
uniform sampler2D picture;
uniform sampler2D depth;
uniform vec4 range; // the camera's near and far edge
in vec2 uv;
out vec4 result;

//own

void main()
{
    result = shade();
}
#endif
