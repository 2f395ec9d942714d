using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>What the graphics card gets for each corner: 28 bytes. Colours as <see cref="Felt.Color.Premultiplied"/> writes them.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public readonly record struct Vertex(Vector3 Position, Vector2 Uv, uint Color, uint Glow);
