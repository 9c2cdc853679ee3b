uniform sampler2DArray picture;

in vec3 texel;
in vec4 colour;
out vec4 result;

const float depth = 1.4;

void main()
{
    result = texture(picture, texel) * colour;
    result.rgb = pow(result.rgb / max(result.a, 0.001), vec3(depth)) * result.a;
}
