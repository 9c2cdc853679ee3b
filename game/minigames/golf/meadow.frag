uniform sampler2DArray _MainTex;
uniform float _RepeatX = 1;
uniform float _Way;  // how many pictures it has moved to the side

in vec4 colour;
in vec2 place;
out vec4 result;

void main()
{
    result = texture(_MainTex, vec3(place.x * _RepeatX + _Way, within(place.y, _MainTex), 0)) * colour;
}
