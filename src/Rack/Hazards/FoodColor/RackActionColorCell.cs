/*
 * Lets the visible puddles work on the fruit standing in them, all at the same time. DoAction
 * first dries up puddles whose goal is met, then starts one ConvertPiece for each visible one and
 * waits for them all. ConvertPiece awards a multiplier where the colour already fits, or else
 * shrinks the fruit, dyes it and lets the result grow.
 */
using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>Each puddle dyes what stands in it. What has its colour already grows plumper instead.</summary>
public sealed class RackActionColorCell : RackActionBaseFruitUtil
{
    private const string CONVERT_COLOR = "FoodColoringSwap";
    private const float HalfTime = 0.5f;
    private const float Rest = 0.1f;

    /// <summary>Milliseconds. Several puddles that dye together make one sound.</summary>
    private const int convertSoundCooldownTime = 250;

    private DateTime lastConvertSoundTime = DateTime.MinValue;

    public static RackActionColorCell? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionColorCell>(parent);

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeatureColorCell>() is { } puddles)
        {
            // Has to come before the loop: it removes entries from the same dictionary, and a
            // puddle with its goal met must not dye again.
            puddles.RemoveCompletedGoals();
            var conversions = new List<CustomRoutine?>();
            foreach (var (cell, color) in puddles.FoodIndicies)
                if (rack.IsCoordVisible((int)cell.X, (int)cell.Y)) conversions.Add(StartRoutine(ConvertPiece(cell, color)));
            // All routines are already running here, so the wait lasts as long as the slowest, not
            // as long as their sum.
            foreach (var conversion in conversions) yield return conversion;
        }

        OnActionComplete();
    }

    private IEnumerator ConvertPiece(Vector2 cell, int color)
    {
        if (rack.GetPiece(cell) is not { isPieceFruit: true, FrostCount: 0 } old) yield break;
        if (old.FoodIndex == color)
        {
            if (!old.isPieceFruitOnly && !old.isPiecePrizedFruit) yield break;
            rack.Bonuses.AwardMultiplier(old, 1, false, false, true);
            // Keeps the new multiplier from being lowered in the turn that awards it.
            if (old.GetModifier<PlumperModifier>() is { } awarded) awarded.DecrementThisTurn = false;
            yield break;
        }

        if (CoreRackUtilityLibrary.GetCurrentCoordColorSet(rack, cell) is not { } colors || colors.GetInfo(color) == null) yield break;
        var type = RackPiece.GetSpecialTypeForID(old.GetID());
        // Here the colour stands for a piece of a special type. Fruit that is already special is
        // left alone; plain fruit takes that type. Without an override the fruit keeps its own
        // type and changes only its colour.
        if (colors.GetPieceIDOverride(color) is { Length: > 0 } id)
        {
            if (type != RackPiece.SpecialType.NA) yield break;
            type = RackPiece.GetSpecialTypeForID(id);
        }

        rack.Signs.RaisePuddleDyes(cell);
        yield return CoreRackUtilityLibrary.ScaleFruit(old, Vector2.One, Vector2.Zero, HalfTime, 1);
        // Time has passed while it shrank, and another piece may stand here by now.
        if (rack.GetPiece(cell) != old) yield break;
        if (rack.Dye(old, color, type) is not { } made) yield break;
        yield return CoreRackUtilityLibrary.ScaleFruit(made, Vector2.Zero, Vector2.One, HalfTime, 1);
        TriggerConvertAudio();
        yield return new WaitForSeconds(Rest);
    }

    private void TriggerConvertAudio()
    {
        // Dyeings at 0, 100 and 300 ms sound at 0 and 300.
        if ((DateTime.UtcNow - lastConvertSoundTime).TotalMilliseconds < convertSoundCooldownTime) return;
        lastConvertSoundTime = DateTime.UtcNow;
        rack.Notifications.RaiseAudio(CONVERT_COLOR);
    }
}
