uniform sampler2DArray _MainTex, _NewTex;
uniform float _RepeatX = 1, _RepeatY = 1, _NewRepeatX = 1, _NewRepeatY = 1;
uniform float _Shear, _NewShear, _ScaleAtTheTop = 1;
uniform float _ObjectHeight = 13.46;  // length of the slope: the house's own, more where a tall window shows more
uniform vec4 _ShadingColor = vec4(1), _NewShadingColor = vec4(1), _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ProjectionOverY = 0.3420202;

in vec4 colour;
in vec2 place;
out vec4 result;

const float houseHeight = 13.46;

// The floor darkens under the wall, and a little at its front, towards its own shading colour: no other suits every floor.
vec4 pattern(sampler2DArray tile, vec2 repeats, float shear, vec4 shading)
{
    // The pattern hangs on the far edge, so that a longer floor only shows more of it.
    float down = (1 - place.y) * _ObjectHeight / houseHeight;
    float inside = min(down, 1);
    float shade = 0.6 * max(1 - inside / 0.12, 0) + 1.6 * (inside - 0.5) * (inside - 0.5);
    float x = along((place.x - 0.5) / mix(_ScaleAtTheTop, 1, inside) + 0.5) - shear * down;
    return texture(tile, vec3(vec2(x, -down) * repeats, 0)) * vec4(mix(vec3(1), shading.rgb, shade), 1);
}

void main()
{
    vec4 old = pattern(_MainTex, vec2(_RepeatX, _RepeatY), _Shear, _ShadingColor);
    vec4 new = pattern(_NewTex, vec2(_NewRepeatX, _NewRepeatY), _NewShear, _NewShadingColor);
    vec2 way = vec2(place.x, 1 - place.y) * bounds.zw - vec2(_ClickX, _ClickY * _ProjectionOverY);
    result = tinted(mix(old, new, revealed(way, _TransitionAmount)), _OverlayColor) * colour;
}
