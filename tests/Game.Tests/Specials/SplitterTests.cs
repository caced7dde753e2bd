using System.Numerics;
using Xunit;
using static CoreRack.RackEnums;
using static CoreRack.SplitterModifier;

namespace CoreRack.Tests;

/// <summary>Splitters that don't come from a match.</summary>
public class SplitterTests : SpecialsTest
{
    private static readonly Vector2 Place = new(1, 4);

    /// <summary>So that there is a move, and nothing is shuffled.</summary>
    private static readonly (Vector2, char) Basket = (new(6, 0), '#');

    [Theory]
    [InlineData(DirectionEnum.Horizontal, 1, false, "bgorbgy vrbgorb ....... oryvorb bgorbgo yrbgovb bgorbg#")]
    [InlineData(DirectionEnum.Horizontal, 3, false, "bgorbgy ....... ....... ....... bgorbgo yrbgovb bgorbg#")]
    [InlineData(DirectionEnum.Vertical, 3, true, "b.o.bgy v.b.orb b.o.bgo o.y.orb b.o.bgo y.b.ovb b.o.bg#")]
    [InlineData(DirectionEnum.DiagonalUpRight, 3, false, "bgo.bgy vr.gorb b.orbgo .ryvorb bgorbgo yrbgovb bgorbg#")]
    public void ABlastCanComeFromAnyPlace(DirectionEnum direction, int width, bool leavesTheMiddle, string picture)
    {
        Begin(Basket);
        var place = direction == DirectionEnum.Vertical ? new Vector2(2, 4) : Place;
        var context = new SplitterAtPosContext(place, direction, width, 1, null, leavesTheMiddle, false, 0, false);
        var before = Rack.PieceManager.RackPieceCount;
        RackActionFireASplitterAtPos.QueueAction(GameSession.Rack!, null, context, false);
        Rest();
        Assert.Equal(picture, Picture());
        Assert.Equal(before - picture.Count(static sign => sign == '.'), Rack.PieceManager.RackPieceCount);
    }

    [Theory]
    [InlineData(NewSplitterType.StandardSplitter, "bgorbgy vrbgorb b=orbgo")]
    [InlineData(NewSplitterType.SplitterOnOther, "bgorbgy vrb=orb bgorbgo")]
    [InlineData(NewSplitterType.MissleSplitter, "bgorbgy vrb=orb bgorbgo")]
    [InlineData(NewSplitterType.MissleNoSplitter, "bgorbgy vrbgorb bgorbgo")]
    public void ASplitterComesAtOnceOrFlies(NewSplitterType type, string top)
    {
        Begin(Basket);
        RackActionGenerateSplitter.QueueAction(GameSession.Rack!, null, type, Place, DirectionEnum.Horizontal, Rack.GetPiece(new(3, 5)), 0, false, 0, false);
        Rest();
        Assert.StartsWith(top, Picture(), StringComparison.Ordinal);
    }

    /// <summary>Then it chooses its direction, too.</summary>
    [Theory]
    [InlineData(NewSplitterType.OrbSplitter)]
    [InlineData(NewSplitterType.LightningSplitter)]
    public void AnOrbFindsAPlaceForItsSplitter(NewSplitterType type)
    {
        Begin(Basket, (new(3, 5), '@'));
        RackActionGenerateSplitter.QueueAction(GameSession.Rack!, null, type, Place, DirectionEnum.Cross, Rack.GetPiece(new(3, 5)), 0, false, 0, false);
        Rest();
        Assert.Single(Picture(), static sign => sign is '=' or '|');
        Assert.DoesNotContain('+', Picture());
    }
}
