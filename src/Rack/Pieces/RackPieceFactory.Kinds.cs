namespace CoreRack;

/// <summary>Which name makes which kind.</summary>
public sealed partial class RackPieceFactory
{
    /// <summary>What a piece is made from. Most kinds take the level of their goal; some only the one that was asked for.</summary>
    private readonly record struct Request(Rack Rack, int X, int Y, RackTarget? Target, int Level, int RequestedLevel, int FoodIndex);

    private static readonly Dictionary<string, Func<Request, RackPiece>> _makers = new()
    {
        ["smBomb"] = static r => RackPieceSMBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smGiantBomb"] = static r => RackPieceSMGiantBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smSplitter"] = static r => RackPieceSMSplitter.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smPlasmaCandy"] = static r => RackPieceSMPlasmaCandy.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["bomb"] = static r => RackPieceBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["barrel"] = static r => RackPieceBarrel.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["slingshot"] = static r => RackPieceSlingShot.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["rockbuster"] = static r => RackPieceRockBuster.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["marzelSurprise"] = static r => RackPieceMarzelSurprise.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["generic"] = static r => RackPieceGeneric.CreatePiece(r.Rack, r.X, r.Y, r.FoodIndex),
        ["rock"] = static r => RackPieceRock.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, true),
        ["rockA"] = static r => RackPieceAdjacentRock.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["mineRock"] = static r => RackPieceMineRock.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["mineReward"] = static r => RackPieceMineReward.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["epost"] = static r => RackPieceElectricPost.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["ash"] = static r => RackPieceAsh.CreatePiece(r.Rack, r.X, r.Y, r.Target, r.Level),
        ["mail"] = static r => RackPieceMail.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["maker"] = static r => RackPieceMaker.CreatePiece(r.Rack, r.X, r.Y, false),
        ["rainbow"] = static r => RackPieceRainbow.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["rainbowswirls"] = static r => RackPieceRainbowSwirl.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["twister"] = static r => RackPieceTwister.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["whirlpool"] = static r => RackPieceWhirlpool.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel),
        ["dragger"] = static r => RackPieceDragger.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, false),
        ["movableDragger"] = static r => RackPieceMovableDragger.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["bigMover"] = static r => RackPieceBigMover.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["rover"] = static r => RackPieceRover.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["stompel"] = static r => RackPieceStompel.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["boulder"] = static r => RackPieceBoulder.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, r.FoodIndex),
        ["torches"] = static r => RackPieceTorch.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, r.FoodIndex),
        ["door"] = static r => RackPieceDoor.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["path"] = static r => RackPiecePath.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target),
        ["pot"] = static r => RackPiecePot.CreatePiece(r.Rack, r.X, r.Y),
        ["sludge"] = static r => RackPieceSludge.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["growA"] = static r => RackPieceGrowCrop.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["ticket"] = static r => RackPieceTicket.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["flag"] = static r => RackPieceFlag.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["drop"] = MakeDrop,
        ["dropL"] = MakeLegendDrop,
    };

    private static HashSet<string>? _kinds;

    /// <summary>By these names a script asks for pieces.</summary>
    public static HashSet<string> Kinds => _kinds ??= ["fruit", .. _makers.Keys, .. RackPiece.NamesOfSpecialTypes];

    /// <summary>Null for a fruit, also for one that is special.</summary>
    private static RackPiece? MakeKind(Rack rack, Vector2 coord, RackTarget? target, string className, int level, int requestedLevel, int foodIndex) =>
        _makers.GetValueOrDefault(className)?.Invoke(new Request(rack, (int)coord.X, (int)coord.Y, target, level, requestedLevel, foodIndex));

    private static RackPiece MakeDrop(Request r) => r.Target?.IsLegendTarget() == true ? RackPieceDropMedallion.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : r.Target?.IsFlowBasedTarget() == true ? RackPieceDropFlowBased.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : RackPieceDrop.CreatePiece(r.Rack, r.X, r.Y, r.Target);

    private static RackPiece MakeLegendDrop(Request r) => r.Rack.Host.Legends is { CanSpawnCollectItems: true }
        ? RackPieceDropLegend.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : MakeRandomFruit(r.Rack, new Vector2(r.X, r.Y), 0, r.Target, RackPiece.SpecialType.NA, 0);

    private static RackPiece? MakeSpecial(Rack rack, int x, int y, int level, RackTarget? target, RackPiece.SpecialType specialType)
    {
        switch (specialType)
        {
            case RackPiece.SpecialType.PrizedFruit: return RackPiecePrizedFruit.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.PaintFruit: return RackPiecePaintFruit.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Seeker: return RackPieceSeeker.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Frog: return RackPieceFrog.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Hay: return RackPieceHay.CreatePiece(rack, x, y, target, false);
            case RackPiece.SpecialType.Tire: return RackPieceHay.CreatePiece(rack, x, y, target, true);
            case RackPiece.SpecialType.Ash: return RackPieceAsh.CreatePiece(rack, x, y, target, 0);
            case RackPiece.SpecialType.Energy: return RackPieceEnergy.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Horseshoe: return RackPieceHorseshoe.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Blocker: return RackPieceBlocker.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Mail: return RackPieceMail.CreatePiece(rack, x, y, -1, target);
            case RackPiece.SpecialType.MarzelSurprise: return RackPieceMarzelSurprise.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Colorize: return RackPieceColorize.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Curtain: return RackPieceCurtain.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Flag: return RackPieceFlag.CreatePiece(rack, x, y, -1, target);
            case RackPiece.SpecialType.Ticket: return RackPieceTicket.CreatePiece(rack, x, y, -1, target);
            default: return null;
        }
    }
}
