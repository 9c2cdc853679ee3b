uniform sampler2DArray _MainTex, _NewTex;
uniform float _ScaleX, _NewScaleX;  // how often the strip repeats; 0 = there is none
uniform vec4 _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ShapeAspectRatio = 1;

in vec4 colour;
in vec2 place;
out vec4 result;

// It hangs from the upper end and keeps its shape, however high the surface is.
vec4 strip(sampler2DArray tile, float repeats)
{
    vec2 size = vec2(textureSize(tile, 0));
    float height = 20 / max(repeats, 0.0001) * size.y / size.x;
    float y = 1 - (1 - place.y) * bounds.w / height;
    float end = clamp(y / fwidth(y) + 0.5, 0, 1);
    return texture(tile, vec3(along(place.x) * repeats, within(y, tile), 0)) * end * float(repeats > 0);
}

void main()
{
    vec2 way = (place - vec2(_ClickX, _ClickY)) * vec2(_ShapeAspectRatio, 1);
    vec4 look = mix(strip(_MainTex, _ScaleX), strip(_NewTex, _NewScaleX), revealed(way, _TransitionAmount));
    result = tinted(look, _OverlayColor) * colour;
}
