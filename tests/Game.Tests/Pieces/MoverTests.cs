using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What moves by itself after a move. The move clears a line in the top row; below it, all that changes is the mover's doing.</summary>
public class MoverTests : PlayTest
{
    [Theory]
    [InlineData(">>>>>", "rbgov")] // from the end back to the beginning
    [InlineData("<<<..", "gobvr")]
    [InlineData("....>", "bgovr")]
    public void ABeltCarriesWhatLiesOnIt(string belt, string expected)
    {
        Play("rrgbv bvrgo ovbgr bgovr", $"conveyor = .....\nconveyor = .....\nconveyor = .....\nconveyor = {belt}\nlose = Moves 20");
        Swap(new(2, 3), new(2, 2));
        Assert.Equal($"***bv bvggo ovbgr {expected}", Draw());
    }
}
