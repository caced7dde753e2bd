/*
 * Shows the cake with its newest layer cut and hands over what was in it. Layout draws the scene
 * with the present hidden; Unwrap, called by the Cut button, reveals it and puts the reward cards
 * and a Take button in place of Cut. Grant gives the rewards, lets the context open the next quest
 * and may queue the main dialog for it. It reads the rewards from the context and not from the
 * cards, so it doesn't depend on Unwrap having run.
 */
using static Stage.Ui;

/// <summary>
/// The day's jobs are done: the knife has been at work, and something shines in the cake. It is the player's when he sees it, and also when he leaves
/// without looking.
/// </summary>
public sealed class FudgeFrenzyLayerDialog(FudgeFrenzyContext cake) : PrizeDialog, IHasLayout
{
    private const float SceneWidth = 760;
    private const float SceneHeight = 400;
    private const float PrizeHeight = 62;

    /// <summary>Each day somebody else has smelled it, and stands at the other end of the table.</summary>
    private static readonly (
        string Who, float Height,
        string Move)[] _guests =
            [("marzel", 330, "wave"), ("strawick", 350, "cheer"), ("prunella", 370, "point"), ("pipkin", 230, "cheer"), ("marzel", 330, "cheer")];

    /// <summary>
    /// Noted when the dialog is made, so that Grant can tell whether a further quest has opened.
    /// </summary>
    private readonly int _quest = cake.CurrentQuestNum;
    private SceneObject _below = null!;
    private SceneObject _present = null!;

    public static FudgeFrenzyLayerDialog Example => new(new());

    public Element Layout()
    {
        // Kept within 1 to 5 because it also picks the guest and the text; a new context with 0
        // layers shows layer 1.
        var layer = Math.Clamp(cake.EventItemAmount, 1, Cake.Layers);
        return Dialog("rose", Say($"FudgeFrenzy_Layer{layer}"),
            Column(14, Space(0, 16), EventView.Layout("mill-kitchen", SceneWidth, SceneHeight, .5f, kitchen =>
                {
                    var (guest, height, move) = _guests[layer - 1];
                    Stand("maneth", 350, 480, "cheer");
                    Cake.Build(kitchen, Across(690), 640, 1.42f, layer, true);
                    EventView.Part(kitchen, "cake-knife", Across(960), 664, 1.1f, 3);
                    Stand(guest, 1070, height, move);
                    if (layer == Cake.Layers) Stand("quince", 900, 150, "idle");

                    // Even layers are mirrored about the middle, so the sides change from one
                    // layer to the next. Stand turns whoever ends up right of the middle to the
                    // left.
                    float Across(float x) => layer % 2 == 0 ? 2 * EventView.Middle.X - x : x;
                    void Stand(string who, float x, float height, string move) =>
                        EventView.Figure(kitchen, who, Across(x), 746, height, move, 4)!.FacesLeft = Across(x) > EventView.Middle.X;
                }, 1).InFront(.5f, .4f, Icon("cake-present-open", 150).Named("Present").Do(present => (_present = present).IsActive = false)),
                Column(8, Button("green", Say("FudgeFrenzy_Cut"), 330, 72).Named("Cut").OnEnter().OnClick(Unwrap))
                    .Shape(static box => box.Least = new(0, 130))
                    .Do(below => _below = below)),
            900)
            .CanClose();
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        // Copied before the grant, since these are returned after it.
        GameReward[] prizes = [.. cake.PendingRewards];
        if (prizes.Length > 0)
        {
            cake.Track("layer", "complete");
            cake.Track("reward", "collected");
        }

        cake.ResetInLevelEventItemAmount();
        // Must come before UpdateCurrentQuestNumber, which does nothing while rewards are pending.
        cake.GrantPendingRewards();
        cake.UpdateCurrentQuestNumber();
        if (cake.CurrentQuestNum > _quest && GlobalHelper.IsInRoomState(true)) Dialogs.Queue(new FudgeFrenzyMainDialog(cake)); // there is more to do at once
        return prizes;
    }

    private void Unwrap()
    {
        JXEngineNotifications.RaiseAudio("CakeCut");
        _present.IsActive = true;
        _present.Punch(.4f, .6f);
        // Clears the Cut button, so that the cards and Take get its room.
        _below.DestroyChildren();
        Prizes = [.. RewardCards.Row(cake.PendingRewards, PrizeHeight, PrizeHeight / 2).Build(_below).Children];
        Button("green", Say("Event_TakeThem"), 260, 66).Named("Take").OnEnter().Answers("Take").Build(_below);
    }
}
