uniform sampler2DArray picture;
uniform vec4 _BottomColor, _TopColor;

in vec3 texel;
in vec4 colour;
in vec2 window;
out vec4 result;

void main()
{
    result = mix(_BottomColor, _TopColor, window.y) * texture(picture, texel) * colour;
}
