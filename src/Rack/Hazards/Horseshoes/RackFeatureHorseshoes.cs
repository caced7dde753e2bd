/*
 * Reads a level's horseshoe settings, turns painted coordinates into horseshoes and has them
 * recoloured after a move. Coordinates must reach AddHorseshoe before LateSetupRack runs, since
 * that is where they become pieces. Act queues RackActionRandomizeHorseshoes, and its pieces read
 * the colours and their order back from here.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Horseshoes, and the colours that they go through.</summary>
public sealed class RackFeatureHorseshoes(RackDef rackDef) : RackFeature(rackDef)
{
    private readonly List<Vector2> paintedHorseshoes = [];

    /// <summary>Null when the level names none.</summary>
    public List<int>? HorseshoeColors { get; private set; }

    /// <summary>One colour after the other, instead of any.</summary>
    public bool HorseshoesOrdered { get; private set; }

    public override bool IsEnabled => HorseshoeColors != null;

    public override void Parse(RackScript script)
    {
        // Missing or empty text leaves the list null, and with it IsEnabled false, even when
        // coordinates have been painted.
        if (script.Env.Get("horseshoeColors") is { Length: > 0 } colors) HorseshoeColors = [.. colors.Select(RackColorSet.ConvertFruitCodeToIndex)];
        HorseshoesOrdered = bool.TryParse(script.Env.Get("horseshoesOrdered"), out var isOrdered) && isOrdered;
    }

    public void AddHorseshoe(Vector2 coord) => paintedHorseshoes.Add(coord);

    public override void LateSetupRack(Rack rack)
    {
        foreach (var coord in paintedHorseshoes) ReplaceFruit(rack, coord, RackPiece.SpecialType.Horseshoe);
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        var horseshoes = rack.PieceManager.GetPiecesOfType<RackPieceHorseshoe>(true);
        if (horseshoes.Count > 0)
        {
            RackActionRandomizeHorseshoes.QueueAction(rack, null, horseshoes);
            yield return rack.WaitWhileBusy();
            // Matches are looked for only once the rack is idle, because until then colours are
            // still changing.
            rack.QueueNewMatches();
        }

        onComplete(horseshoes.Count > 0);
    }
}
