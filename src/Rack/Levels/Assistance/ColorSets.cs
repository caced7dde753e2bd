/*
 * Wraps a vector so that generic code written for bitwise operators works on several trials at
 * once, each operator acting on all lanes alike.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>A set of colours for each of several trials, each colour a bit.</summary>
internal readonly struct ColorSets(Vector256<uint> sets) : IBitwiseOperators<ColorSets, ColorSets, ColorSets>
{
    /// <summary>
    /// One 32-bit lane for each trial, so 256 / 32 = 8.
    /// </summary>
    public static int Trials => Vector256<uint>.Count;

    public readonly Vector256<uint> Sets = sets;

    public static ColorSets operator &(ColorSets left, ColorSets right) => new(left.Sets & right.Sets);
    public static ColorSets operator |(ColorSets left, ColorSets right) => new(left.Sets | right.Sets);
    public static ColorSets operator ^(ColorSets left, ColorSets right) => new(left.Sets ^ right.Sets);
    public static ColorSets operator ~(ColorSets value) => new(~value.Sets);
}
