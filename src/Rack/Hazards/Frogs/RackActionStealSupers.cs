using System.Collections;

namespace CoreRack;

/// <summary>Frogs that got away take pieces along: specials first, then fruit that the player wants, then any.</summary>
public sealed class RackActionStealSupers : RackActionBaseFruitUtil
{
    private const string SPAWN_TRIGGER = "Spawn";
    private const string GRAB_VAR = "Grab";
    private const float LongestTheft = 5;
    private const float InFront = -3;
    private const float BelowPaws = -.35f;
    private const float SizeOfLoot = .8f;

    private int frogSteal;

    public static RackActionStealSupers? QueueAction(Rack rack, RackAction? parent, int frogSteal) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionStealSupers>(parent, frogSteal);

    public override void InitParams(object?[] args) => frogSteal = (int)args[0]!;

    protected override IEnumerator DoAction()
    {
        var taken = 0;
        foreach (var piece in FindCandidates().Take(frogSteal).ToList())
        {
            rack.Notifications.RaiseAudio("MonkeyStealStart");
            yield return ShowThief(piece, taken++ % 2);
            rack.Notifications.RaiseAudio("MonkeyStealGrab");
            rack.PieceManager.RemoveAndDestroyPiece(piece, "");
        }

        OnActionComplete();
    }

    /// <summary>Two of them take turns, one from each side. Ends when it has the piece, whose picture it carries away.</summary>
    private static IEnumerator ShowThief(RackPiece piece, int side)
    {
        if (piece._rack.DisableGraphics || piece._rack.RackView.OrNull() is not { } view) yield break;
        var name = FrogTemplates.Thief + side;
        var thief = view._root.Child(name).OrNull() ?? Templates.Find(FrogTemplates.ThiefPath)!.Copy(view._root);
        var animator = thief.Get<Animator>()!;
        (thief.Name, thief.LocalPosition, thief.LocalScale) = (name, new Vector3(piece.Position, InFront), new Vector3(side == 0 ? 1 : -1, 1, 1));
        animator.SetBool(GRAB_VAR, false);
        animator.SetTrigger(SPAWN_TRIGGER);
        for (var time = 0f; animator.Exists() && !animator.GetBool(GRAB_VAR) && time < LongestTheft; time += RackTime.deltaTime) yield return null;
        if (!thief.Exists() || thief.Child(FrogTemplates.Thief) is not { } paws || piece.CloneFruitObject() is not { } loot) yield break;
        loot.SetParent(paws);
        (loot.LocalPosition, loot.LocalScale) = (new Vector3(0, BelowPaws, 0), new Vector3(SizeOfLoot));
        loot.DestroyAfter(FrogTemplates.Leaving);
    }

    private List<RackPiece> FindCandidates()
    {
        var pieces = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(static piece => piece is { FrostCount: 0 } && piece.fruit.Exists() && piece.IsOnCurrentPanel()).ToList();
        var wanted = rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Collect) == null ? []
            : (rack.Targets ?? []).Where(static target => target is { IsWinCondition: true, FoodIndex: >= 0 }).Select(static target => target.FoodIndex).ToHashSet();
        var candidates = new List<RackPiece>();
        Add(static piece => piece.HasSplitter || piece.isPiecePrizedFruit || piece.isPieceSeeker || piece.isPiecePaintFruit || piece.isPieceBarrel || piece.isPieceDrop);
        Add(piece => piece.isPieceFruitOnly && wanted.Contains(piece.FoodIndex));
        Add(static piece => piece.isPieceFruitOnly);
        return candidates;

        void Add(Predicate<RackPiece> isWanted)
        {
            if (candidates.Count >= frogSteal) return;
            var group = pieces.FindAll(piece => isWanted(piece) && !candidates.Contains(piece));
            if (group.Count > 0) rack.Shuffle(group);
            candidates.AddRange(group);
        }
    }
}
