uniform sampler2DArray _MainTex, _NewTex;
uniform float _RepeatX = 1, _RepeatY = 1, _NewRepeatX = 1, _NewRepeatY = 1;
uniform float _Shear, _NewShear, _ScaleAtTheTop = 1;
uniform float _ObjectHeight = 13.46;  // length of the slope: the house's own, more where a tall window shows more
uniform vec4 _ShadingColor = vec4(1), _NewShadingColor = vec4(1), _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ProjectionOverY = 0.3420202;
uniform vec4 bounds;

in vec4 colour;
in vec2 place;
out vec4 result;

const float houseHeight = 13.46;

vec4 pattern(sampler2DArray tile, vec2 repeats, float shear)
{
    // The pattern hangs on the far edge, so that a longer floor only shows more of it.
    float down = (1 - place.y) * _ObjectHeight / houseHeight;
    float x = (place.x - 0.5) / mix(_ScaleAtTheTop, 1, min(down, 1)) + 0.5 - shear * down;
    return texture(tile, vec3(vec2(x, -down) * repeats, 0));
}

void main()
{
    vec4 old = pattern(_MainTex, vec2(_RepeatX, _RepeatY), _Shear) * vec4(_ShadingColor.rgb, 1);
    vec4 new = pattern(_NewTex, vec2(_NewRepeatX, _NewRepeatY), _NewShear) * vec4(_NewShadingColor.rgb, 1);
    vec2 way = vec2(place.x, 1 - place.y) * bounds.zw - vec2(_ClickX, _ClickY * _ProjectionOverY);
    result = tinted(mix(old, new, revealed(way, _TransitionAmount)), _OverlayColor) * colour;
}
