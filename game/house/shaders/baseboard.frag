uniform sampler2DArray _MainTex, _NewTex;
uniform float _RepeatX = 1, _NewRepeatX = 1;
uniform float _Height, _NewHeight;  // share of the surface that the board covers, from its foot; 0 = there is none
uniform vec4 _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ShapeAspectRatio = 1;

in vec4 colour;
in vec2 place;
out vec4 result;

vec4 board(sampler2DArray tile, float repeats, float height)
{
    float edge = clamp((height - place.y) / fwidth(place.y) + 0.5, 0, 1);
    return texture(tile, vec3(along(place.x) * repeats, within(place.y / max(height, 0.0001), tile), 0)) * edge * float(height > 0);
}

void main()
{
    vec2 way = (place - vec2(_ClickX, _ClickY)) * vec2(_ShapeAspectRatio, 1);
    vec4 look = mix(board(_MainTex, _RepeatX, _Height), board(_NewTex, _NewRepeatX, _NewHeight), revealed(way, _TransitionAmount));
    result = tinted(look, _OverlayColor) * colour;
}
