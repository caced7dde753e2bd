/*
 * A mail bundle that loses one layer each time it is triggered. Trigger lowers Level and shows
 * what is left, and hands over to the base class only when no layer remains.
 */
namespace CoreRack;

/// <summary>Bundled letters: two layers, which may both go in one step.</summary>
public sealed class RackPieceMail : RackPieceHay
{
    public const int DEFAULT_LEVEL = 2;

    private static Template? _template;

    public static RackPieceMail CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var mail = new RackPieceMail { _rack = rack };
        mail.Init(x, y, target);
        // A level below 1 stands for the default of two layers.
        mail.Level = level < 1 ? DEFAULT_LEVEL : level;
        return mail;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "mail";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "mail";
        LoadLook("Mail", ref _template);
    }

    /// <summary>
    /// States count from zero: two layers show state 1, one layer shows state 0.
    /// </summary>
    public override void AddCustomFruitParts() => ShowState(Level - 1);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (Level < 0) return;
        Level = Math.Max(Level - 1, 0);
        ShowState(Level - 1);
        // From level 2, the first hit leaves 1 and stops here; the second leaves 0 and goes on to
        // the base class.
        if (Level < 1) base.Trigger(parentAction, isDragChain);
    }
}
