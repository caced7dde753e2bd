using System.Globalization;
using static Stage.Ui;

/// <summary>Who presses beside the offer looks at his board; the next press brings the offer back.</summary>
public class DesperateBuyv2viewmodel : ViewModelBase, IHardwareBackButtonHandler
{
    private const float Everywhere = 4000;

    /// <summary>In a narrower window there is no room for words beside the offer.</summary>
    private const float LeastWidth = 1100;

    /// <summary>The offer, with the player's purse.</summary>
    public SceneObject[] ActualScreen = [];

    /// <summary>What the offer and the board say about the way to each other.</summary>
    public SceneObject textObject = null!;
    public SceneObject ReturnToGameBoardText = null!;

    private Button _beside = null!;
    private bool rackReviewState;

    /// <summary>The level that is about to be lost.</summary>
    public static string LevelName => GameSession.Rack.OrNull()?.RackDef is { } rackDef ? LevelTitle.Of(rackDef) : "";

    public static bool HardLevel => GameSession.Rack.OrNull()?.RackDef.IsHardLevel == true;

    public static bool IsRackReviewEnabled => string.Equals(JXProtoDatabase.GetSetting("board_review_enabled"), "ON", StringComparison.OrdinalIgnoreCase);

    private static bool HasRoomBeside => UiRoot.ScreenSize.X >= LeastWidth;

    /// <summary>Adds the room beside the offer to the dialog.</summary>
    public void Surround(SceneObject dialog)
    {
        ActualScreen = [.. dialog.Children];
        dialog.AddChild("Beside", beside =>
        {
            beside.SiblingIndex = 0;
            beside.Add<HitArea>(static area => area.Size = new(Everywhere, Everywhere, 0));
            _beside = beside.Add<Button>();
            _beside.Clicked += OnScrimClick;
        });
        textObject = Place("SeeBoard", new(1, 0), new(-112, 150));
        ReturnToGameBoardText = Place("ComeBack", new(1, 0), new(-112, 150));
        ReturnToGameBoardText.IsActive = false;
        ShowWayToBoard();

        SceneObject Place(string name, System.Numerics.Vector2 corner, System.Numerics.Vector2 offset) => dialog.AddChild(name, place =>
        {
            place.Add<ScreenCorner>(at => (at.Corner, at.Offset) = (corner, offset));
            Tip(QLoc.T2("Dialogs", "DesperateBuy_" + name), 190).Build(place);
        });
    }

    /// <summary>What is explained for the first time is heard to its end.</summary>
    public void OnScrimClick()
    {
        if (rackReviewState) OnDummyColliderClick();
        else if (Object.GetBelow<DBSuperBlastViewModel>() is not { IsExplaining: true }) Review(true);
    }

    public void OnDummyColliderClick() => Review(false);

    /// <summary>Who looks at his board wants to come back to the offer, not to give up the level.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = !rackReviewState;
        OnDummyColliderClick();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Screen.Resized += ShowWayToBoard;
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= ShowWayToBoard;
        base.OnDisabled();
    }

    private void ShowWayToBoard() => textObject.IsActive = IsRackReviewEnabled && !rackReviewState && HasRoomBeside;

    private void Review(bool isReviewed)
    {
        if (!IsRackReviewEnabled || rackReviewState == isReviewed) return;
        rackReviewState = isReviewed;
        var level = GameSession.Rack.OrNull()?.RackDef.LevelName ?? "";
        StatManager.TrackCount("game_board_review", isReviewed ? "click_view" : "click_close", "", level,
            (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0).ToString(CultureInfo.InvariantCulture),
            "", "",
            DesperateBuyManager.Instance.OrNull()?.GetCurrentContext().SurfaceCountForCurrentLevelAttempt ?? 0);
        foreach (var part in ActualScreen) part.IsActive = !isReviewed;
        _beside.IsDefault = isReviewed;
        ShowWayToBoard();
        ReturnToGameBoardText.IsActive = isReviewed;
        DepthOfField.Set(isReviewed ? 0 : 1);
        if (JXUIManager.Instance.OrNull() is not { } screens) return;
        screens.EnableModalDimmer(!isReviewed);
        screens.EnableInputBlocker(false);
    }
}
