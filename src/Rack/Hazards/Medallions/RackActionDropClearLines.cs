using System.Collections;

namespace CoreRack;

/// <summary>Friends who clear a band of three lines for each medal that was brought down, where it helps most.</summary>
public abstract class RackActionDropClearLines : RackActionDrop
{
    private const int GoalWeight = 3;
    private const int HazardWeight = 2;
    private const float GoodEnough = 0.8f;

    protected RackFeatureBalloonDrops.DropInfo Info { get; private set; } = null!;

    public override void InitParams(object?[] args)
    {
        Info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        _target = Info.target;
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        yield return Open(opened => isOpen = opened);
        for (var pass = 0; isOpen && pass < Info.count; pass++) yield return Clear(pass);
        OnActionComplete();
    }

    protected abstract IEnumerator Clear(int pass);

    /// <summary>The middle line of the band: by chance, among those that hold nearly as much of what is in the way as the best.</summary>
    protected int ChooseMiddle(int length, Func<Vector2, float> line)
    {
        if (length < 3) return 0;
        var weights = new int[length];
        foreach (var piece in rack.PanelPieceList)
        {
            if (piece is not { IsVisibleFruit: true }) continue;
            var weight = piece.IsAnIncompleteWinCondition() ? GoalWeight : piece.IsHazard() ? HazardWeight : 0;
            var at = (int)line(piece.Position);
            if (weight > 0 && at >= 0 && at < length) weights[at] += weight;
        }

        var sums = Enumerable.Range(1, length - 2)
            .Select(middle => (Middle: middle, Sum: weights[middle - 1] + weights[middle] + weights[middle + 1]))
            .ToList();
        var least = (int)(GoodEnough * sums.Max(static band => band.Sum));
        var candidates = sums.FindAll(band => band.Sum >= least);
        return candidates[rack.RandomInt(candidates.Count)].Middle;
    }

    /// <summary>The friend's own show, for as long as it takes.</summary>
    protected IEnumerator Show(string template, Vector2 place) => rack.Signs.Play(new FriendVisit(template, place, this, 0));

    protected IEnumerator Fire(Vector2 place, SplitterModifier.DirectionEnum direction, float popDelay, float matchEnd)
    {
        var blast = RackActionFireASplitterAtPos.QueueAction(
            rack, this, new SplitterAtPosContext(place, direction, 3, -1, null, false, true, popDelay, true), true);
        RackActionMatchEndDelay.QueueAction(rack, blast, matchEnd);
        yield return WaitForActionToComplete(blast);
    }
}
