uniform sampler2DArray picture;

in vec3 texel;
in vec4 colour;
out vec4 result;

void main()
{
    result = texture(picture, texel) * colour;
}
