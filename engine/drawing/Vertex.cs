using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a quad, as the graphics card reads it.</summary>
/// <param name="Colour">Multiplied by alpha, a byte each, red lowest.</param>
/// <param name="Page">Layer of the atlas array; unused for textures of their own.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(float X, float Y, float U, float V, uint Colour, float Page);
