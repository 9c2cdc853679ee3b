uniform sampler2DArray picture;
uniform float _ShinePos = -0.4;  // -0.4 and 0.4: the band is outside the picture

in vec3 texel;
in vec4 colour;
in vec2 corner;
out vec4 result;

const float halfWidth = 0.13, slant = 0.3, fullWay = 0.4;

void main()
{
    result = texture(picture, texel) * colour;
    float middle = 0.5 + _ShinePos / fullWay * (0.5 + halfWidth + slant / 2);
    float way = abs(corner.x + slant * (corner.y - 0.5) - middle);
    float light = 0.55 * (1 - smoothstep(halfWidth * 0.6, halfWidth, way)) * smoothstep(0.5, 1.0, result.a);  // not on the shadow
    result.rgb = mix(result.rgb, vec3(result.a), light);
}
