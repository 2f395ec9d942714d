using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>A vertex as the GPU gets it: 28 bytes. Colors are packed by <see cref="Felt.Color.Premultiplied"/>.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public readonly record struct Vertex(Vector3 Position, Vector2 Uv, uint Color, uint Glow);
