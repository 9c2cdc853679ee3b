uniform vec4 _BottomColor, _TopColor;

in vec4 colour;
in vec2 place;
out vec4 result;

void main()
{
    result = mix(_BottomColor, _TopColor, place.y) * colour;
}
