/// <summary>One way on the hill: a stone for each level, boxes beside some of them, and its pin at the foot.</summary>
public sealed class AdventurePathView : Component
{
    private const float Stone = 27;
    private const float NextStone = 36;
    private const float Box = 46;
    private const float NextBox = 58;
    private const float Pin = 38;
    private const float Faded = .55f;

    public AdventurePath Path { get; set; } = null!;

    public event Action? Touched;

    /// <summary>As it is now. While he is on another way, this one waits.</summary>
    public void Refresh()
    {
        Object.DestroyChildren();
        var manager = AdventureEventFeatureManager.Instance;
        var (steps, isActive) = (Path.TotalLevels, Path.IsActiveAdventure);
        var alpha = isActive || manager.OrNull() is not { HasSelectedAPath: true } || Path.IsComplete ? 1 : Faded;
        for (var step = steps - 1; step >= 0; step--)
        {
            var place = PlaceOf(step);
            var size = LookoutHill.SizeAt(place);
            var isNext = isActive && step == Path.CurrentLevelIndex;
            Put(
                "Stone", step < Path.CurrentLevelIndex ? "way-stone-walked" : isNext ? "way-stone-next" : "way-stone", place,
                (isNext ? NextStone : Stone) * size, alpha);
            if (Path.GetMilestoneRewardsAtLevel(step) is { Count: > 0 } rewards) PutBox(step, rewards, place, size, alpha);
        }

        var foot = PlaceOf(0);
        var pin = Put("Pin", $"way-pin-{Path.Id}{(Path.IsComplete ? "-done" : "")}", foot - new Vector2(0, 26), Pin * LookoutHill.SizeAt(foot), alpha);
        if (manager.OrNull() is { HasSelectedAPath: false } && !Path.IsComplete) MakeTouchable(pin, () => Touched?.Invoke());
    }

    /// <summary>Where the box of a step stands, for what flies out of it.</summary>
    public SceneObject? BoxOf(int step) => Object.Child("Box" + step);

    private Vector2 PlaceOf(int step) => LookoutHill.PlaceOf(Path.Data?.PathLayout ?? EPathLayout.NONE, step, Path.TotalLevels);

    private void PutBox(int step, List<AdventureEventReward> rewards, Vector2 place, float size, float alpha)
    {
        var waits = AdventureEventFeatureManager.GetWaitingRewards().Exists(reward => reward.PathId == Path.Id && reward.LevelIndex == step);
        var isOpen = !waits && (step <= Path.CurrentLevelIndex && step < Path.TotalLevels - 1 || Path.IsComplete);
        Path.GetNextRewards(Path.CurrentLevelIndex + 1, out var nextBox);
        var isNext = !isOpen && Path.IsActiveAdventure && step == nextBox;
        var side = Path.Data?.PathLayout is EPathLayout.BOTTOM ? 1 : -1;
        var box = Put(
            "Box" + step, isOpen ? "way-box-open" : "way-box", place + new Vector2(side * 34 * size, -10 * size), (isNext ? NextBox : Box) * size, alpha);
        if (isOpen) return;
        MakeTouchable(box, () => AdventureEventFeatureManager.LogDialogStats("cya_manager", "click_milestonereward", Path.Id));
        GiftTip.AddTo(box, () => RewardCards.Row(rewards, 34, 12));
    }

    private static void MakeTouchable(SceneObject thing, Action touched)
    {
        var picture = thing.Get<PictureWidget>()!;
        thing.Add<HitArea>(area => area.Size = new(picture.Width + 16, picture.Height + 16, 0));
        thing.Add<Button>(button => button.Clicked += touched);
    }

    private SceneObject Put(string name, string picture, Vector2 place, float width, float alpha) => Object.AddChild(name, thing =>
    {
        thing.LocalPosition = LookoutHill.ToLocal(place);
        thing.Add<PictureWidget>(widget =>
        {
            widget.PictureName = picture;
            widget.MakePixelPerfect();
            (widget.Height, widget.Width, widget.Alpha) = (widget.Height * width / Math.Max(1, widget.Width), width, alpha);
        });
    });
}
