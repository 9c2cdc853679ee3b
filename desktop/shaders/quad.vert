#version 330 core

layout (location = 0) in vec2 position;
layout (location = 1) in vec2 texturePoint;
layout (location = 2) in vec4 vertexColour;
layout (location = 3) in float page;

uniform vec4 view;    // scale and offset that take x and y to the window
uniform vec4 bounds;  // lower left corner and size of all that is drawn with this material

out vec3 texel;       // point in the texture, and its page
out vec4 colour;
out vec2 place;       // 0 to 1 within the bounds
out vec2 window;      // 0 to 1 within the window
out vec2 corner;      // 0 to 1 within the quad

void main()
{
    gl_Position = vec4(position * view.xy + view.zw, 0, 1);
    texel = vec3(texturePoint, page);
    colour = vertexColour;
    window = gl_Position.xy / 2 + 0.5;
    place = (position - bounds.xy) / bounds.zw;
    int number = gl_VertexID & 3;
    corner = vec2(number == 1 || number == 2, number >= 2);
}
