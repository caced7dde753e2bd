using Orvane.Core.Util;
using Orvane.Qkit.Services.Guilds;
using static Stage.Ui;

/// <summary>For whoever is in no squad: the ones that suit him, and one of his own.</summary>
public sealed class CreateJoinSquadsDialog(CreateJoinSquadsDialog.Tab? tabToOpen = null, SquadForm? begun = null)
    : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float Width = 960;
    private const float Height = 500;

    private readonly SquadForm _form = begun ?? new SquadForm();
    private SquadSearch? _list;
    private Button _create = null!;
    private bool _isCreating;

    public enum Tab
    {
        Join = 0,
        Create = 1,
    }

    public static CreateJoinSquadsDialog Example => new(Tab.Create);

    public Element Layout() => SheetTabs.Layout(
        Width, Height, (int)(tabToOpen ?? (Tab)SquadsManager.CreateJobDefaultTab), ("JoinTab", Say("Squads_Join_Tab"), JoinView),
        ("CreateTab", Say("Squads_Create_Tab"), CreateView))
        .CanClose().WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SquadsManager.OnSquadsGuildCreated += OnGuildCreated;
    }

    protected override void OnDestroyed()
    {
        SquadsManager.OnSquadsGuildCreated -= OnGuildCreated;
        if (_isCreating) LoadingSpinner.Hide();
    }

    /// <summary>Who founds a squad stays until he knows what became of it.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = !_isCreating;

    private Element JoinView(Vector2 room)
    {
        var reward = SquadsManager.Instance.OrNull()?.CollectedJoinReward == true ? Space(0)
            : Row(8, Icon("coin", 34),
                Text(Say("Squads_FirstReward", "amount", SquadsManager.GetJoinPayoutCoin)).With<Label>(static label => label.MaxLines = 1));
        return SquadSearch.Layout(room, Row(14, reward, HelpButton.Layout("help-squads")))
            .With<SquadSearch>(list => _list = list)
            .Do(_ => SquadsManager.GetRecommendedGuilds(OnGetRecommendation));
    }

    private void OnGetRecommendation(IReadOnlyList<GuildBlob?>? squads)
    {
        if (!this.Exists() || !_list.Exists()) return;
        if (squads == null)
        {
            _list.ShowFailed();
            return;
        }

        List<SquadFace> faces = [.. squads.Select(SquadFace.Of).OfType<SquadFace>()];
        _list.Show(faces);
        foreach (var face in faces) StatManager.TrackCount("squad", "join_main_ui", "view", $"{face.Id}", "", "", 1);
    }

    private Element CreateView(Vector2 _) => Column(
        18,
        _form.Layout(true),
        Button("green", Say("Squads_Create_Go"), 260, 72, "coin", LocaleFormatter.formatNumber(SquadsManager.GetCreateCost)).Named("Start").OnClick(CreateSquad)
            .With<Button>(button => _create = button));

    private void CreateSquad()
    {
        _form.Read();
        if (_isCreating || !SquadsManager.OnlineCheck()) return;
        ErrorMessage.Hide();
        if (_form.IsNameTooShort)
        {
            ErrorMessage.ShowWithKey("SS_Error_7");
            return;
        }

        if (SquadsManager.GetCreateCost - InventoryHelper.GetHardCurrencyOwned() is > 0 and var missing)
        {
            StatManager.TrackCount("squad", "create_squad_ui", "click_create", "not_enough_coins", "", "", 1);
            var form = _form;
            Dialogs.Close(this);
            var shop = InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName(), missing);
            if (shop.Exists()) shop.OnStateExitCB = () => Dialogs.OpenOnce(new CreateJoinSquadsDialog(Tab.Create, form)); // as he has left it
            return;
        }

        if (SquadsManager.Instance.OrNull()?.CreateGuild(_form.Name, _form.About, _form.RequiredLevel, _form.Badge) == true) SetCreating(true);
        else ErrorMessage.ShowWithKey("SS_Error_Again");
    }

    private void OnGuildCreated(long guildId, ErrorInfo? error)
    {
        if (!_isCreating) return;
        SetCreating(false);
        if (guildId > 0)
        {
            StatManager.TrackCount("squad", "create_squad_ui", "click_create", _form.Name, _form.About, $"{_form.Badge}", _form.RequiredLevel);
            SquadsManager.Instance.OrNull()?.ShowOwnSquad();
            return;
        }

        StatManager.TrackCount(
            "squad", "create_squad_ui", "click_create",
            error?.Error is GuildError.GuildNameInUse ? "squad_name_already_exist" : error?.Message ?? "", "", "", 1);
        SquadForm.ShowError(error);
    }

    private void SetCreating(bool isCreating)
    {
        _isCreating = isCreating;
        _create.IsUsable = !isCreating;
        if (isCreating) LoadingSpinner.Show();
        else LoadingSpinner.Hide();
    }
}
