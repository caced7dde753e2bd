namespace CoreRack;

/// <summary>What can't get past.</summary>
public partial class RackFeatureCellDivider
{
    /// <param name="checkDiagonals">Steps to diagonal neighbours are stopped, too: pieces slide that way.</param>
    public bool BlockedByDivider(Vector2 from, Vector2 to, bool checkDiagonals = false) =>
        IsEnabled && (checkDiagonals && BlockedByDividerDiagonally(from, to) || GetDividerDefBetween(from, to) != null);

    /// <summary>
    /// Two walls that meet at the corner on the near or on the far side stop a piece. On its way down it is also stopped by a straight wall across the
    /// corner.
    /// </summary>
    public bool BlockedByDividerDiagonally(Vector2 from, Vector2 to)
    {
        var (dx, dy) = ((int)(to.X - from.X), (int)(to.Y - from.Y));
        if (!IsEnabled || Math.Abs(dx) != 1 || Math.Abs(dy) != 1) return false;
        var (beside, across) = (from + new Vector2(dx, 0), from + new Vector2(0, dy));
        var (nearLevel, nearUpright) = (Stands(from, across), Stands(from, beside));
        var (farLevel, farUpright) = (Stands(beside, to), Stands(across, to));
        return nearLevel && nearUpright || farLevel && farUpright || dy < 0 && (nearLevel && farLevel || nearUpright && farUpright);

        bool Stands(Vector2 one, Vector2 other) => GetDividerDefBetween(one, other) != null;
    }
}
