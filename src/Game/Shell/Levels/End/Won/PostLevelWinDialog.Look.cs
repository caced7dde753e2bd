using static Stage.Ui;
using Reward = PostLevelWinRewardCellViewModel.Reward;

/// <summary>Three stars over a sheet with a golden ribbon; the purses wait in the corner.</summary>
public partial class PostLevelWinDialog
{
    private const float SideStar = 112;
    private const float MiddleStar = 146;
    private const float SoftGlow = 900;

    /// <summary>Long enough to look at one's flowers; nobody has to wait for it.</summary>
    private const float TimeToLook = 12;

    private static readonly Color _light = Color.Hex("FFE9A0").Fade(.5f);

    private readonly PictureWidget[] _stars = new PictureWidget[3];
    private Label _title = null!;
    private SceneObject _score = null!;

    public Element Layout()
    {
        RewardsLingerDuration = TimeToLook;
        var sheet = LeaderboardController.AddTo(Frame("panel-large", 52, 36, Column(10,
                Space(440, 40),
                Text(DuelWords.Won ?? Say("PostLevelWin_Title"), TextStyle.Headline), GameSession.Rack.OrNull()?.RackDef.Kind.AfterWin?.Invoke() ?? Space(0),
                Column(10, Text("0", TextStyle.BigFigure).Named("Score"), Bar("gold", 0, 340).Named("Way")).Do(score => _score = score),
                Row(44).Named("Rewards").Shape(static box => box.Least = new(0, 96)).Do(grid => _rewardCellGrid = grid),
                Button("green", Say("PostLevelWin_Next"), 260, 76).Named("Next").OnClick(OnCloseButton).OnEnter()))
            .Named("Sheet").Add<HitArea>()
            .Over(1, 1, RateLevel.Layout(), -88, -74)
            .Over(.5f, 0, Star(0, 12, SideStar), -138, -46).Over(.5f, 0, Star(2, -12, SideStar), 138, -46).Over(.5f, 0, Star(1, 0, MiddleStar), 0, -78)
            .Over(.5f, 0, Ribbon("gold", "").Named("Title").With<Label>(label => _title = label), 0, 34)).WithEvents();
        return new Element("Won").Loose().Do(o =>
        {
            Icon("SoftLight")
                .Loose()
                .Named("Light")
                .With<PictureWidget>(static light => (light.Width, light.Height, light.Color) = (SoftGlow, SoftGlow, _light))
                .Build(o);
            sheet.Do(static built => built.LocalPosition = new(0, -56, 0)).Build(o);
            _barUpdater = o.Add<GradualProgressBarUpdater>(bar =>
                (bar._bar, bar._label, bar.UpdateTime) = (o.Find("Way")!.Get<ProgressBar>(), o.Find("Score")!.Get<Label>(), .9f));
            _events = o.Find("Events")!.Add<EventWinCards>();
            _model = o.Parent!.Get<PostLevelWinViewModel>()!;
            _model._anim = o.Parent!.Add<Animator>(static animator => animator.Table = PostLevelWinMotion.Table);
            Purse<RewardPurse>(o.Parent!, Reward.SoftCurrency, GameProtoDatabase.GetSoftCostCurrencyName(), "star", 0);
            Purse<RewardPurse>(o.Parent!, Reward.HardCurrency, GameProtoDatabase.GetHardCostCurrencyName(), "coin", 1);
        });
    }

    private Element Star(int number, float turn, float size) => Icon("blossom-empty", size).Named("Star" + (number + 1))
        .With<PictureWidget>(star => _stars[number] = star).Do(o => o.LocalAngles = new(0, 0, turn));

    private void ShowStars(Rack rack)
    {
        if (!rack.RackDef.Kind.ShowsScore)
        {
            (_stars[0].Object.IsActive, _stars[1].PictureName, _stars[2].Object.IsActive) = (false, LevelTitle.EmblemOf(rack.RackDef), false);
            _score.IsActive = false;
            return;
        }

        for (var i = 0; i < _stars.Length; i++) _stars[i].PictureName = i < (int)rack.Stars ? "blossom" : "blossom-empty";
    }

    /// <param name="place">From the window's corner to its middle.</param>
    private static T Purse<T>(SceneObject root, Reward reward, string currency, string icon, int place, int row = 0) where T : RewardPurse, new() =>
        root.AddChild("Purse" + reward, corner =>
        {
            corner.Add<ScreenCorner>(at => (at.Corner, at.Offset) = (new(1, 1), new(-110 - place * 165, -48 - row * 62)));
            CurrencyWidget.Purse<T>(currency, icon, 140).Build(corner);
        }).GetBelow<T>(true)!;

    /// <summary>What only some levels pay is counted below the others.</summary>
    private void AddPurses()
    {
        var place = 0;
        if (_cells.ContainsKey(Reward.Sugar)) Purse<RewardPurse>(Object, Reward.Sugar, SugarMachineManager.InventoryId, "sugar", place++, 1);
        if (_cells.ContainsKey(Reward.SquadCrown))
            Purse<CrownPurse>(Object, Reward.SquadCrown, "squads_crown_points", "crown", place, 1).New = AmountOf(Reward.SquadCrown);
    }

    private RewardPurse? PurseOf(Reward reward) =>
        Object.Child("Purse" + (reward == Reward.HighScore ? Reward.HardCurrency : reward)).OrNull()?.GetBelow<RewardPurse>();
}
