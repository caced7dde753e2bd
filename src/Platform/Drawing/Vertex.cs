using System.Runtime.InteropServices;

namespace Stage;

/// <summary>
/// A corner as the graphics card gets it. The place is that on the screen times W (x and y from -1 to 1, upwards); W is 1 unless a camera
/// sees in perspective. A U below 0 means plain white instead of the page. The colour is premultiplied, red in the lowest byte.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public const int Size = 32;

    public float X, Y, W, U, V, U2, V2;
    public uint Color;
}
