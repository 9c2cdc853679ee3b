uniform sampler2DArray _MainTex, _NewTex;
uniform float _RepeatX = 1, _RepeatY = 1, _NewRepeatX = 1, _NewRepeatY = 1;
uniform vec4 _ShadingColor = vec4(1), _NewShadingColor = vec4(1), _OverlayColor;
uniform float _TransitionAmount, _ClickX, _ClickY, _ShapeAspectRatio = 1;

in vec4 colour;
in vec2 place;
out vec4 result;

void main()
{
    vec4 old = texture(_MainTex, vec3(place * vec2(_RepeatX, _RepeatY), 0)) * vec4(_ShadingColor.rgb, 1);
    vec4 new = texture(_NewTex, vec3(place * vec2(_NewRepeatX, _NewRepeatY), 0)) * vec4(_NewShadingColor.rgb, 1);
    vec2 way = (place - vec2(_ClickX, _ClickY)) * vec2(_ShapeAspectRatio, 1);
    result = tinted(mix(old, new, revealed(way, _TransitionAmount)), _OverlayColor) * colour;
}
