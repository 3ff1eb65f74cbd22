// Shared header of post-processing effects. The effect defines 'vec4 shade()' for the pixel 'uv' of 'picture'. 'depth' is the depth buffer, 0 to 1.
uniform float time;
uniform int turned; // the screen's rows run bottom-up, a texture's top-down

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
uniform vec4 range; // the camera's near and far planes
in vec2 uv;
out vec4 result;

//own

void main()
{
    result = shade();
}
#endif
