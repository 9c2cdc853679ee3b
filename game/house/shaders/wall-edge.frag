uniform sampler2DArray _MainTex, _NewTex;
uniform float _ScaleX, _NewScaleX;  // how often the strip repeats; 0 = there is none
uniform vec4 _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ShapeAspectRatio = 1;

in vec4 colour;
in vec2 place;
out vec4 result;

vec4 strip(sampler2DArray tile, float repeats)
{
    return texture(tile, vec3(place.x * repeats, within(place.y, tile), 0)) * float(repeats > 0);
}

void main()
{
    vec2 way = (place - vec2(_ClickX, _ClickY)) * vec2(_ShapeAspectRatio, 1);
    vec4 look = mix(strip(_MainTex, _ScaleX), strip(_NewTex, _NewScaleX), revealed(way, _TransitionAmount));
    result = tinted(look, _OverlayColor) * colour;
}
