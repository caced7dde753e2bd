/*
 * Decides whether a refill may bring another large piece, by a chance and three limits for each
 * panel. Parse must run first, and Start sets both counts to zero and ties them to the turn and
 * the panel. ShouldCreatePiece only asks; whoever creates the piece has to report it through
 * CountCreated, or the limits for turn and panel never take hold.
 */
using System.Globalization;

namespace CoreRack;

/// <summary>How many pieces of several cells a refill brings. Each limit lets one more through: at most 2 means 3.</summary>
public sealed class BigPieceRules
{
    private sealed record Limits(int PercentChance, int MaxAmountOnRack, int MaxAmountPerTurn, int MaxAmountPerPanel);

    private const int Unlimited = 9999;

    private readonly List<Limits> _panels = [];
    private int _amountThisPanel;
    private int _amountThisTurn;

    /// <summary>Chance, most on the board, in a turn, on a panel; a line for each panel.</summary>
    public void Parse(RackScript script, RackDef rackDef, string key)
    {
        for (var panel = 0; panel < rackDef.PanelCount; panel++)
        {
            var fields = script.Env.Get(script.PanelKey(key, panel)).Split(',');
            // A missing or unreadable field takes the fallback: "30,2" means 30 percent, a limit
            // of 2 on the board, and no limit for turn and panel.
            int Field(int index, int otherwise) =>
                index < fields.Length && int.TryParse(fields[index], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
            _panels.Add(new Limits(Field(0, 0), Field(1, Unlimited), Field(2, Unlimited), Field(3, Unlimited)));
        }
    }

    public bool IsAnyPanelEnabled => _panels.Exists(static panel => panel.PercentChance != 0);

    public bool IsEnabled(int panel) => panel < _panels.Count && _panels[panel].PercentChance != 0;

    public bool ShouldCreatePiece<T>(Rack rack) where T : RackPiece
    {
        if (rack.RackDef.CurrentPanel >= _panels.Count) return false;
        var limits = _panels[rack.RackDef.CurrentPanel];
        // The random number is drawn last, so a refill stopped by a limit uses none up. The board
        // is not counted when it has no limit.
        return _amountThisTurn <= limits.MaxAmountPerTurn && _amountThisPanel <= limits.MaxAmountPerPanel
            && (limits.MaxAmountOnRack == Unlimited || CountOnBoard<T>(rack) <= limits.MaxAmountOnRack)
            && rack.RandomInt(100) < limits.PercentChance;
    }

    private static int CountOnBoard<T>(Rack rack) where T : RackPiece
    {
        var count = 0;
        // Counts masters alone, so a piece of four cells is one and not four.
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is T && piece.IsPieceMaster() && piece.IsOnCurrentPanel()) count++;
        return count;
    }

    public void CountCreated()
    {
        _amountThisPanel++;
        _amountThisTurn++;
    }

    public void Start(RackNotifications notifications)
    {
        OnBeginTurn();
        OnPanelChanged();
        notifications.BeginTurn += OnBeginTurn;
        notifications.PanelChanged += OnPanelChanged;
    }

    /// <summary>
    /// Needs the same notifications object as Start, or the handlers stay on.
    /// </summary>
    public void Stop(RackNotifications notifications)
    {
        notifications.BeginTurn -= OnBeginTurn;
        notifications.PanelChanged -= OnPanelChanged;
    }

    private void OnBeginTurn() => _amountThisTurn = 0;

    private void OnPanelChanged() => _amountThisPanel = 0;
}
