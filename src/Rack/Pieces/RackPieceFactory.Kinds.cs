namespace CoreRack;

/// <summary>Which name makes which kind.</summary>
public sealed partial class RackPieceFactory
{
    /// <summary>By these names a script asks for pieces.</summary>
    public static readonly HashSet<string> Kinds =
    [
        "ash", "barrel", "bigMover", "blocker", "bomb", "boulder", "colorize", "curtain", "door", "dragger", "drop", "dropL", "energy", "epost", "flag", "frogs",
        "fruit", "generic", "growA", "hay", "horseshoe", "mail", "maker", "marzelSurprise", "mineReward", "mineRock", "movableDragger", "paint", "path", "pot",
        "prized", "rainbow", "rainbowswirls", "rock", "rockA", "rockbuster", "rover", "seeker", "slingshot", "sludge", "smBomb", "smGiantBomb", "smPlasmaCandy",
        "smSplitter", "stompel", "ticket", "tire", "torches", "twister", "whirlpool",
    ];

    /// <summary>Null for a fruit. Most kinds take the level of their goal; some only the one that was asked for.</summary>
    private static RackPiece? MakeKind(Rack rack, Vector2 coord, RackTarget? target, string className, int level, int requestedLevel, int foodIndex)
    {
        if (className.Length == 0) return null;
        var (x, y) = ((int)coord.X, (int)coord.Y);
        return className switch
        {
            "smBomb" => RackPieceSMBomb.CreatePiece(rack, x, y, target),
            "smGiantBomb" => RackPieceSMGiantBomb.CreatePiece(rack, x, y, target),
            "smSplitter" => RackPieceSMSplitter.CreatePiece(rack, x, y, target),
            "smPlasmaCandy" => RackPieceSMPlasmaCandy.CreatePiece(rack, x, y, target),
            "bomb" => RackPieceBomb.CreatePiece(rack, x, y, target),
            "barrel" => RackPieceBarrel.CreatePiece(rack, x, y, target),
            "slingshot" => RackPieceSlingShot.CreatePiece(rack, x, y, target),
            "rockbuster" => RackPieceRockBuster.CreatePiece(rack, x, y, target),
            "marzelSurprise" => RackPieceMarzelSurprise.CreatePiece(rack, x, y, target),
            "generic" => RackPieceGeneric.CreatePiece(rack, x, y, foodIndex),
            "rock" => RackPieceRock.CreatePiece(rack, x, y, level, target, true),
            "rockA" => RackPieceAdjacentRock.CreatePiece(rack, x, y, level, target),
            "mineRock" => RackPieceMineRock.CreatePiece(rack, x, y, requestedLevel, target),
            "mineReward" => RackPieceMineReward.CreatePiece(rack, x, y, requestedLevel, target),
            "epost" => RackPieceElectricPost.CreatePiece(rack, x, y, level, target),
            "ash" => RackPieceAsh.CreatePiece(rack, x, y, target, level),
            "mail" => RackPieceMail.CreatePiece(rack, x, y, requestedLevel, target),
            "maker" => RackPieceMaker.CreatePiece(rack, x, y, false),
            "rainbow" => RackPieceRainbow.CreatePiece(rack, x, y, target),
            "rainbowswirls" => RackPieceRainbowSwirl.CreatePiece(rack, x, y, requestedLevel, target),
            "twister" => RackPieceTwister.CreatePiece(rack, x, y, target),
            "whirlpool" => RackPieceWhirlpool.CreatePiece(rack, x, y, requestedLevel),
            "dragger" => RackPieceDragger.CreatePiece(rack, x, y, level, target, false),
            "movableDragger" => RackPieceMovableDragger.CreatePiece(rack, x, y, level, target),
            "bigMover" => RackPieceBigMover.CreatePiece(rack, x, y, target),
            "rover" => RackPieceRover.CreatePiece(rack, x, y, requestedLevel, target),
            "stompel" => RackPieceStompel.CreatePiece(rack, x, y, level, target),
            "boulder" => RackPieceBoulder.CreatePiece(rack, x, y, level, target, foodIndex),
            "torches" => RackPieceTorch.CreatePiece(rack, x, y, level, target, foodIndex),
            "door" => RackPieceDoor.CreatePiece(rack, x, y, level, target),
            "path" => RackPiecePath.CreatePiece(rack, x, y, level, target),
            "pot" => RackPiecePot.CreatePiece(rack, x, y),
            "sludge" => RackPieceSludge.CreatePiece(rack, x, y, target),
            "growA" => RackPieceGrowCrop.CreatePiece(rack, x, y, requestedLevel, target),
            "ticket" => RackPieceTicket.CreatePiece(rack, x, y, requestedLevel, target),
            "flag" => RackPieceFlag.CreatePiece(rack, x, y, requestedLevel, target),
            "drop" when target?.IsLegendTarget() == true => RackPieceDropMedallion.CreatePiece(rack, x, y, target),
            "drop" when target?.IsFlowBasedTarget() == true => RackPieceDropFlowBased.CreatePiece(rack, x, y, target),
            "drop" => RackPieceDrop.CreatePiece(rack, x, y, target),
            "dropL" when rack.Host.Legends is { CanSpawnCollectItems: true } => RackPieceDropLegend.CreatePiece(rack, x, y, target),
            "dropL" => MakeRandomFruit(rack, coord, 0, target, RackPiece.SpecialType.NA, 0),
            _ => null,
        };
    }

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
