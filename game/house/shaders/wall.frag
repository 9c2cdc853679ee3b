uniform sampler2DArray _MainTex, _NewTex;
uniform float _RepeatX = 1, _RepeatY = 1, _NewRepeatX = 1, _NewRepeatY = 1;
uniform vec4 _ShadingColor = vec4(1), _NewShadingColor = vec4(1), _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ShapeAspectRatio = 1;

in vec4 colour;
in vec2 place;
out vec4 result;

// Where a tall window makes the wall higher, its pattern becomes larger, not longer.
vec4 paper(sampler2DArray tile, vec2 repeats)
{
    vec2 shown = bounds.zw / repeats, own = vec2(textureSize(tile, 0));
    repeats.x /= max(1, shown.y / shown.x * own.x / own.y);
    return texture(tile, vec3(place * repeats, 0));
}

void main()
{
    vec4 old = paper(_MainTex, vec2(_RepeatX, _RepeatY)) * vec4(_ShadingColor.rgb, 1);
    vec4 new = paper(_NewTex, vec2(_NewRepeatX, _NewRepeatY)) * vec4(_NewShadingColor.rgb, 1);
    vec2 way = (place - vec2(_ClickX, _ClickY)) * vec2(_ShapeAspectRatio, 1);
    result = tinted(mix(old, new, revealed(way, _TransitionAmount)), _OverlayColor) * colour;
}
