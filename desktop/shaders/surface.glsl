// Stands before every fragment shader.

uniform vec4 bounds;

// Floors, edges and baseboards count their tiles on a room 20 units wide, so that they are as large in every room.
float along(float x)
{
    return x * bounds.z / 20;
}

// How far the new look shows at a point: fully where the squared way from the click is below the amount, softly over the
// one pixel on its edge.
float revealed(vec2 wayFromClick, float amount)
{
    float way = length(wayFromClick);
    float pixel = max(fwidth(way), 0.000001);
    return amount > 0 ? clamp((sqrt(amount) - way) / pixel + 0.5, 0, 1) : 0.0;
}

// The overlay's alpha says how much of its colour lies over the look.
vec4 tinted(vec4 look, vec4 overlay)
{
    return vec4(mix(look.rgb, overlay.rgb * look.a, overlay.a), look.a);
}

// Keeps a strip that repeats only sideways from showing its other edge, also where it is drawn small.
float within(float y, sampler2DArray tile)
{
    float margin = 2 / float(textureSize(tile, 0).y);
    return clamp(y, margin, 1 - margin);
}
