/*
 * Chooses the praise for a turn and passes the end of a turn or board update on to pieces and cell
 * modifiers. PraiseTurn returns a routine to run, or null when there is nothing to wait for; on a
 * wizard level it raises a sign instead. It reads FruitCreatedThisTurn, so it must run before that
 * count is reset.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>Praise for a good turn, and what every piece and cell does when one ends.</summary>
public partial class Rack
{
    private const float ImpactTextSize = 2.1f;

    /// <summary>
    /// Scratch list for EndOfTurnForCells, empty between calls.
    /// </summary>
    private readonly List<RackCellModifier> _endedModifiers = [];

    private IEnumerator? PraiseTurn()
    {
        if (!RackDef.IsWizardLevel) return GetPositiveFeedBackImpactText() is { } text ? ShowEndOfTurnImpactText(text) : null;
        if (_numPiecesWizardVO < FruitCreatedThisTurn) Signs.RaiseManyCame();
        return null;
    }

    private static IEnumerator NoWait()
    {
        yield break;
    }

    /// <summary>The word for as many new pieces as the turn brought; the greatest one that it has earned.</summary>
    private ProtoImpactText? GetPositiveFeedBackImpactText()
    {
        if (FruitCreatedThisTurn < 1 || JXProtoDatabase.GetDataByType<ProtoImpactText>(true) is not { } texts) return null;
        // A name that isn't a number leaves level at 0, so only texts whose range includes 0 can
        // fit.
        _ = int.TryParse(RackDef.LevelName, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level);
        ProtoImpactText? best = null;
        foreach (var text in texts.Values)
        {
            if (level < text.minLevel || level > text.maxLevel || FruitCreatedThisTurn < text.count) continue;
            // With counts 5, 10 and 20 and 12 new pieces, 10 wins; on equal counts the first one
            // met stays.
            if (best == null || text.count > best.count) best = text;
        }

        return best;
    }

    private IEnumerator ShowEndOfTurnImpactText(ProtoImpactText text)
    {
        // Runs only once the iterator is advanced, so calling the method alone says nothing.
        if (!IsInVersusLevel) Signs.RaiseWordsSaid("Impact_EOT_" + text.locKey, ImpactTextSize, false, text.audio ?? "");
        yield break;
    }

    private void EndOfTurnForPieces(bool usedAMove)
    {
        var pieces = PieceManager.RackPiecesList;
        // Plain fruit is passed over, so a piece that reports IsPlainFruit never gets this call.
        foreach (var i in PieceManager.PieceArray.Taken)
            if (pieces[i] is { IsPlainFruit: false } piece) piece.EndOfTurn(usedAMove);
    }

    private void EndOfRackUpdateForPieces()
    {
        var pieces = PieceManager.RackPiecesList;
        foreach (var i in PieceManager.PieceArray.Taken)
            if (pieces[i] is { IsPlainFruit: false } piece) piece.EndOfRackUpdate();
        // Cleared after the loop, so the flags still stand while pieces update.
        PieceManager.ClearTriggeredFlags();
    }

    private void EndOfTurnForCells(bool usedAMove)
    {
        foreach (var modifiers in RackModifiers.Values)
        {
            // True means that the modifier is done; it is removed after the loop because the
            // collection is still being enumerated here.
            foreach (var modifier in modifiers)
                if (modifier.EndOfTurn(usedAMove)) _endedModifiers.Add(modifier);
            foreach (var ended in _endedModifiers) modifiers.Remove(ended);
            _endedModifiers.Clear();
        }
    }
}
