/*
 * Answers the CurtainOpened sign by moving the curtain's sorting offset and switching its
 * CurtainRevealEffect to revealed; a curtain without that effect is left alone.
 */
namespace CoreRack;

/// <summary>Draws curtains back, before what comes from behind them.</summary>
[ShownOnBoard]
public sealed class OpeningCurtains : RackPicture
{
    private const float InFront = -1;

    protected override void OnCreated() => rack.Signs.CurtainOpened += Open;

    private static void Open(RackPieceCurtain curtain)
    {
        if (curtain._fruitObject.OrNull()?.GetBelow<CurtainRevealEffect>(true) is not { } look) return;
        curtain.SetSortingOffset(InFront);
        look.SetRevealState(true);
    }
}
